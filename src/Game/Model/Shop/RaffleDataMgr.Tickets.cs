using Engine;
using Protocol;
using Tables;

namespace Game;

// The ticket raffle: a board a round, until its jackpot is drawn.
public partial class RaffleDataMgr
{
    /// <summary>The ticket raffle of this event.</summary>
    public sealed class NewRaffleRecord
    {
        /// <summary>When it ends, in the device's time.</summary>
        public DateTime endTime = Now;

        /// <summary>The balance of tickets.</summary>
        public int ticketNum;

        /// <summary>How many draws were made in the whole event.</summary>
        public int totalRaffleNum;

        /// <summary>The board that is played, from 1.</summary>
        public int curRoundId = 1;

        public Dictionary<int, int> getDic = []; // hits of each field in this round

        /// <summary>Whether the last board's jackpot is drawn.</summary>
        public bool isFinish;
    }

    /// <summary>How far one task of the ticket raffle is.</summary>
    public sealed class RaffleTaskRecord
    {
        /// <summary>What the task counts, and how much of that is done.</summary>
        public int taskId,
            curValue;

        /// <summary>Its rows whose reward was taken.</summary>
        public List<int> pickedList = [];
    }

    NewRaffleRecord newRafRecord = new();

    /// <summary>The ticket raffle.</summary>
    public NewRaffleRecord GetNewRaffleRecord() => newRafRecord;

    public Dictionary<int, RaffleTaskRecord> rtrDic { get; private set; } = [];
    public Dictionary<int, int> buyDic { get; private set; } = []; // packs bought

    /// <summary>Raised after every change of the ticket raffle, its tasks or its packs.</summary>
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

    /// <summary>Replaces board and tickets with the server's.</summary>
    public void LoadingNewRaffleData(Json reply)
    {
        var board = reply.As<GetNewRaffleDataReply>().item;
        newRafRecord = new()
        {
            endTime = Now + (board.endTime - board.nowTime),
            ticketNum = board.curTicketNum,
            totalRaffleNum = board.pickedTimes,
            curRoundId = board.page,
            isFinish = board.finish == 1,
            getDic = Board(board.page, board.picked.Of),
        };
        OnNewRaffleRefreshAction.Raise();
    }

    /// <summary>Changes the balance of tickets, up or down.</summary>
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

    /// <summary>How often a field of the present board was hit. The fields count from 1.</summary>
    public int GetCurRaffleTimes(int unitIndex) => newRafRecord.getDic.GetValueOrDefault(unitIndex);

    public int GetCurRoundRaffleNum() => newRafRecord.getDic.Values.Sum();

    /// <summary>Takes from the server how often each pack was bought.</summary>
    public void LaodingNewRaffleBuyData(Json reply)
    {
        buyDic = reply.As<GetNewRaffleGiftDataReply>().items;
        OnNewRaffleRefreshAction.Raise();
    }

    /// <summary>How often that pack was bought.</summary>
    public int GetBuyGiftTimes(int payId) => buyDic.GetValueOrDefault(payId);

    /// <summary>Counts a bought pack.</summary>
    public void BuyRaffleGift(int payId)
    {
        buyDic[payId] = GetBuyGiftTimes(payId) + 1;
        OnNewRaffleRefreshAction.Raise();
    }

    /// <summary>Takes one class of tasks; those of the other class stay.</summary>
    public void LaodingNewRaffleTaskData(Json reply)
    {
        foreach (var task in reply.As<GetNewRaffleTaskDataReply>().items)
            rtrDic[task.taskType] = new()
            {
                taskId = task.taskType,
                curValue = task.currentValue,
                pickedList = task.picked,
            };
        OnNewRaffleRefreshAction.Raise();
    }

    /// <summary>The record of a task; an empty one before it is loaded.</summary>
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

    /// <summary>Whether there is a ticket and something left to draw.</summary>
    public bool CheckRaffleTicketRedPoint() => newRafRecord is { ticketNum: > 0, isFinish: false };

    /// <summary>Whether a task of that class can be claimed.</summary>
    public bool CheckRaffleTaskRedPoint(int taskType) =>
        _NewRaffleTaskConfig
            .GetInfoListByType(taskType)
            .Exists(row =>
                GetRaffleTaskRecord(row.taskId) is var task
                && task.curValue >= row.value
                && !task.pickedList.Contains(row.index)
            );

    /// <summary>Whether the ticket raffle has a draw or a task's reward to offer.</summary>
    public bool CheckRaffleRedPoint() =>
        CheckRaffleTicketRedPoint()
        || CheckRaffleTaskRedPoint(TicketRaffleRules.ChainTasks)
        || CheckRaffleTaskRedPoint(TicketRaffleRules.SingleTasks);
}
