using Engine;
using Tables;

namespace Game;

// The ticket raffle: a board a round, until its jackpot is drawn.
public partial class RaffleDataMgr
{
    public sealed class NewRaffleRecord
    {
        public DateTime endTime = Now;
        public int ticketNum;
        public int totalRaffleNum; // draws in the whole event
        public int curRoundId = 1;
        public Dictionary<int, int> getDic = []; // hits of each field in this round
        public bool isFinish; // the last jackpot was drawn
    }

    public sealed class RaffleTaskRecord
    {
        public int taskId,
            curValue;
        public List<int> pickedList = []; // rows whose reward was taken
    }

    NewRaffleRecord newRafRecord = new();

    public NewRaffleRecord GetNewRaffleRecord() => newRafRecord;

    public Dictionary<int, RaffleTaskRecord> rtrDic { get; private set; } = [];
    public Dictionary<int, int> buyDic { get; private set; } = []; // packs bought

    public readonly Signal OnNewRaffleRefreshAction = new();

    /// <summary>Whether the player wants the draws without the running light.</summary>
    public bool GetIsJumpRaffleAnimation
    {
        get => Save.isJumpRaffleAnimation;
        set
        {
            Save.isJumpRaffleAnimation = value;
            Save.SaveData();
        }
    }

    Dictionary<int, int> Board(int round, Func<int, int> hits) =>
        Enumerable.Range(1, _NewRaffleConfig.GetInfoList(round).Count).ToDictionary(unit => unit, hits);

    public void LoadingNewRaffleData(Json reply)
    {
        var item = reply["item"];
        var picked = item["picked"];
        newRafRecord = new()
        {
            endTime = Now + Common.GetTwoTimeSpan(item["nowTime"].Text, item["endTime"].Text),
            ticketNum = item["curTicketNum"].Int,
            totalRaffleNum = item["pickedTimes"].Int,
            curRoundId = item["page"].Int,
            isFinish = item["finish"].Int == 1,
            getDic = Board(item["page"].Int, unit => picked[unit.ToString()].Int),
        };
        OnNewRaffleRefreshAction.Raise();
    }

    public void AddTicket(int num)
    {
        newRafRecord.ticketNum = Add(newRafRecord.ticketNum, num);
        OnNewRaffleRefreshAction.Raise();
    }

    /// <summary>
    /// Books the fields that a draw hit, in their order. A jackpot ends the round, and later hits count for no round.
    /// </summary>
    public void ClickRaffle_Ticket(List<int> fList)
    {
        var raffle = newRafRecord;
        raffle.totalRaffleNum += fList.Count;
        raffle.ticketNum -= fList.Count;
        foreach (var unit in fList)
        {
            if (_NewRaffleConfig.GetInfo(raffle.curRoundId, unit) is { IsJackpot: true })
            {
                if (raffle.curRoundId >= _NewRaffleConfig.GetMaxRoundIndex())
                    raffle.isFinish = true;
                else
                    raffle.getDic = Board(++raffle.curRoundId, _ => 0);
                break;
            }
            raffle.getDic[unit] = GetCurRaffleTimes(unit) + 1;
        }
        OnNewRaffleRefreshAction.Raise();
    }

    public int GetCurRaffleTimes(int unitIndex) => newRafRecord.getDic.GetValueOrDefault(unitIndex);

    public int GetCurRoundRaffleNum() => newRafRecord.getDic.Values.Sum();

    public void LaodingNewRaffleBuyData(Json reply)
    {
        buyDic = reply["items"].ByNumber().ToDictionary(pack => pack.Key, pack => pack.Value.Int);
        OnNewRaffleRefreshAction.Raise();
    }

    public int GetBuyGiftTimes(int payId) => buyDic.GetValueOrDefault(payId);

    public void BuyRaffleGift(int payId)
    {
        buyDic[payId] = GetBuyGiftTimes(payId) + 1;
        OnNewRaffleRefreshAction.Raise();
    }

    /// <summary>Takes one class of tasks; those of the other class stay.</summary>
    public void LaodingNewRaffleTaskData(Json reply)
    {
        List<RaffleTaskRecord> tasks =
        [
            .. reply["items"]
                .Select(task => new RaffleTaskRecord
                {
                    taskId = task["taskType"].Int,
                    curValue = task["currentValue"].Int,
                    pickedList = task["picked"].Ints,
                }),
        ];
        foreach (var task in tasks)
            rtrDic[task.taskId] = task;
        OnNewRaffleRefreshAction.Raise();
    }

    public RaffleTaskRecord GetRaffleTaskRecord(int taskId) =>
        rtrDic.GetValueOrDefault(taskId) ?? new() { taskId = taskId };

    /// <summary>Marks a task's reward as taken.</summary>
    public void GetRaffleReward(int taskId, int index)
    {
        if (!rtrDic.TryGetValue(taskId, out var task) || task.pickedList.Contains(index))
            return;
        task.pickedList.Add(index);
        RefreshRedPoints();
        OnNewRaffleRefreshAction.Raise();
    }

    public bool CheckRaffleTicketRedPoint() => newRafRecord is { ticketNum: > 0, isFinish: false };

    public bool CheckRaffleTaskRedPoint(int taskType) =>
        _NewRaffleTaskConfig
            .GetInfoListByType(taskType)
            .Exists(row =>
                GetRaffleTaskRecord(row.taskId) is var task
                && task.curValue >= row.value
                && !task.pickedList.Contains(row.index)
            );

    public bool CheckRaffleRedPoint() =>
        CheckRaffleTicketRedPoint()
        || CheckRaffleTaskRedPoint(TicketRaffleRules.ChainTasks)
        || CheckRaffleTaskRedPoint(TicketRaffleRules.SingleTasks);
}
