using Engine;
using Tables;

namespace Game;

/// <summary>The daily raffle: one draw by video and any number for diamonds, until all prizes are won.</summary>
public sealed partial class RaffleDataMgr : Model<RaffleDataMgr>
{
    /// <summary>The daily raffle, as the server last told of it.</summary>
    public sealed class RaffleRecord
    {
        /// <summary>The seconds that it had left then; -1 when it is closed.</summary>
        public int cdTime;

        /// <summary>When that was, in the device's time.</summary>
        public DateTime dateTime = Now;

        /// <summary>The prizes that are won, as rows of RaffleConfig.tsv.</summary>
        public List<int> getList = [];

        /// <summary>Whether today's draw for a video is used.</summary>
        public bool isVideoGet;

        /// <summary>The price of the next draw in diamonds.</summary>
        public int diamondNum = 50;
    }

    RaffleRecord raRecord = new() { cdTime = SecondsOpen() };

    /// <summary>The daily raffle.</summary>
    public RaffleRecord GetRaffleRecord() => raRecord;

    /// <summary>Whether every prize of the daily raffle is won. Nothing comes after that.</summary>
    public bool IsAllWon => raRecord.getList.Count >= Config._RaffleConfig.Rows.Count;

    /// <summary>Raised when the daily raffle was loaded or closed, and when a prize is won.</summary>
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

    /// <summary>Replaces the daily raffle with the server's.</summary>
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
        OnRaffleRefreshAction.Raise();
    }
}
