using Engine;
using Tables;

namespace Game;

/// <summary>The daily raffle: one draw by video and any number for diamonds, until all prizes are won.</summary>
public sealed partial class RaffleDataMgr : Model<RaffleDataMgr>
{
    public sealed class RaffleRecord
    {
        public int cdTime; // seconds until it closes, when it was received; -1 closed
        public DateTime dateTime = Now; // when it was received
        public List<int> getList = []; // prizes won
        public bool isVideoGet; // today's draw by video was used
        public int diamondNum = 50; // price of the next draw
    }

    RaffleRecord raRecord = new() { cdTime = SecondsOpen() };

    public RaffleRecord GetRaffleRecord() => raRecord;

    public readonly Signal OnRaffleRefreshAction = new();

    NewRaffleConfig _NewRaffleConfig = null!;
    NewRaffleTaskConfig _NewRaffleTaskConfig = null!;

    public RaffleDataMgr() => LoadingConfigData();

    /// <summary>Takes the tables from their holder: at creation, and again whenever they have been replaced.</summary>
    public void LoadingConfigData()
    {
        _NewRaffleConfig = Config._NewRaffleConfig;
        _NewRaffleTaskConfig = Config._NewRaffleTaskConfig;
    }

    static int SecondsOpen() =>
        Now.IsBetween(Settings.RaffleStartTime, Settings.RaffleEndTime)
            ? (int)(SavedDate.Read(Settings.RaffleEndTime)!.Value - Now).TotalSeconds
            : -1;

    public void LoadingData(Json reply)
    {
        raRecord = new()
        {
            getList = reply["pickedIds"].Ints,
            isVideoGet = reply["dailyPickup"].Bool,
            diamondNum = reply["nextPickupCost"].Int,
            cdTime = reply["verbTime"].Int,
        };
        OnRaffleRefreshAction.Raise();
    }

    /// <summary>Closes the raffle when the server accepted the request but sent no data.</summary>
    public void LoadingDataResult(ServerResult result)
    {
        if (result.Code != ServerResult.Done || !result.IsAccepted)
            return;
        raRecord.cdTime = -1;
        OnRaffleRefreshAction.Raise();
    }

    public void ClickRaffle_Video(int addId)
    {
        raRecord.isVideoGet = true;
        Win(addId);
    }

    public void ClickRaffle_Diamond(int addId, int diamondNum)
    {
        raRecord.diamondNum = diamondNum;
        Win(addId);
    }

    void Win(int id)
    {
        if (!raRecord.getList.Contains(id))
            raRecord.getList.Add(id);
    }
}
