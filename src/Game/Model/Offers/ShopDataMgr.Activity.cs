using Engine;
using Protocol;

namespace Game;

// The activity event: packs, tasks, and what its score buys.
public partial class ShopDataMgr
{
    /// <summary>How far one task of the event is.</summary>
    public sealed class ActivityTaskData
    {
        /// <summary>Its row in the table, and how much of it is done.</summary>
        public int taskId,
            curValue;

        /// <summary>Its <see cref="ClaimState"/>.</summary>
        public int state;
    }

    /// <summary>One of the goods that the event's tokens buy.</summary>
    public sealed class ActivitySecoreData
    {
        /// <summary>Its row in the table, and how often it was bought.</summary>
        public int index,
            buyNum;

        public int state; // a ClaimState: claimed means sold out
    }

    public List<int> activityGiftList => Save.activityGiftDataList; // packs bought
    int activitySeconds = Save.activityCD; // left, as received with the packs

    /// <summary>The seconds that the event had left when its packs were loaded.</summary>
    public int GetActivitySeconds => activitySeconds;

    int? activityTaskSeconds; // null until the tasks are loaded

    /// <summary>The seconds that the event had left when its tasks were loaded.</summary>
    public int GetActivityTaskTimes() => activityTaskSeconds ?? 0;

    /// <summary>Whether the tasks were loaded after the event's end.</summary>
    public bool AreActivityTasksOver => activityTaskSeconds <= 0;

    int activitySecoreExchangeTimes;

    /// <summary>The seconds that the event had left when its exchange was loaded.</summary>
    public int GetActivitySecoreExchangeTime() => activitySecoreExchangeTimes;

    int activitySecore;

    /// <summary>The balance of the event's tokens.</summary>
    public int GetActivitySecoreNum() => activitySecore;

    public OrderedDictionary<int, ActivityTaskData> acTaskDic { get; private set; } = [];
    public OrderedDictionary<int, ActivitySecoreData> acSecoreDic { get; private set; } = [];

    /// <summary>Raised when a page of the event was loaded, or something on it was claimed or bought.</summary>
    public readonly Signal OnActivityRefreshAction = new();

    /// <summary>Takes the bought packs and the event's time from the server.</summary>
    public void LoadingActivityGiftData(Json reply)
    {
        var gifts = reply.As<ActivityGiftDataReply>();
        Save.activityGiftDataList = gifts.buyList;
        Save.activityCD = gifts.continueSeconds;
        activitySeconds = Save.activityCD;
        Save.SaveData();
        OnActivityRefreshAction.Raise();
    }

    /// <summary>Whether that pack is bought.</summary>
    public bool IsCheckActivityGiftBuy(int payId) => activityGiftList.Contains(payId);

    /// <summary>Books a bought pack.</summary>
    public void BuyActivityGift(int payId)
    {
        if (!IsCheckActivityGiftBuy(payId))
            activityGiftList.Add(payId);
        Save.SaveData();
        OnActivityRefreshAction.Raise();
    }

    /// <summary>
    /// Whether the event runs and still has a pack to sell. Its dialog then opens by itself at the sign-in.
    /// </summary>
    public bool IsCheckActivityGiftShow() => activitySeconds > 0 && IsActivityGiftRedPoint();

    /// <summary>Whether any of the event's three pages has something to take or to buy.</summary>
    public bool CheckActivityRedPoint() =>
        IsCheckActivityGiftShow() || IsActivityTaskRedPoint() || IsActivityExchangeRedPoint();

    /// <summary>Whether some pack of the event has not been bought.</summary>
    public bool IsActivityGiftRedPoint() =>
        _activityGiftConfig.GetInfoList().Exists(pack => !IsCheckActivityGiftBuy(pack.id));

    /// <summary>Takes the tasks, the tokens and the event's time from the server.</summary>
    public void LoadingActivityData(Json reply)
    {
        var activity = reply.As<ActivityTaskDataReply>();
        acTaskDic = activity
            .tasks.Select(task => new ActivityTaskData
            {
                taskId = task.taskId,
                state = task.state,
                curValue = task.currentValue,
            })
            .ById(task => task.taskId);
        activityTaskSeconds = activity.continueSeconds;
        activitySecore = activity.activeTaskRate;
        OnActivityRefreshAction.Raise();
    }

    /// <summary>The task of that row; an empty one before the tasks are loaded.</summary>
    public ActivityTaskData GetActivityTaskData(int index) => acTaskDic.GetValueOrDefault(index) ?? new();

    /// <summary>Marks a task's reward as taken. Its tokens come with the reply's items.</summary>
    /// <param name="secore">Not read.</param>
    public void GetActivityTaskAward(int index, int secore)
    {
        if (acTaskDic.TryGetValue(index, out var task))
            task.state = ClaimState.Claimed;
        OnActivityRefreshAction.Raise();
    }

    /// <summary>Changes the balance of tokens, up or down.</summary>
    public void AddActivitySecore(int num) => activitySecore = Add(activitySecore, num);

    /// <summary>Whether a task can be claimed.</summary>
    public bool IsActivityTaskRedPoint() => acTaskDic.Values.Any(task => task.state == ClaimState.Done);

    /// <summary>Takes the exchange, the tokens and the event's time from the server.</summary>
    public void LoadingActivitySecoreData(Json reply)
    {
        var activity = reply.As<ActivityExchangeDataReply>();
        acSecoreDic = activity
            .exchangeList.Select(goods => new ActivitySecoreData
            {
                index = goods.index,
                buyNum = goods.buyCnt,
                state = goods.state,
            })
            .ById(goods => goods.index);
        activitySecoreExchangeTimes = activity.continueSeconds;
        activitySecore = activity.activeTaskRate;
        OnActivityRefreshAction.Raise();
    }

    /// <summary>The goods of that row; empty ones before the exchange is loaded.</summary>
    public ActivitySecoreData GetActivitySecoreExchangeData(int index) => acSecoreDic.GetValueOrDefault(index) ?? new();

    /// <summary>Books one exchange and its price in tokens.</summary>
    public void ToActivitySecoreExchange(int index, int secore)
    {
        if (!acSecoreDic.TryGetValue(index, out var goods))
            return;
        goods.buyNum++;
        activitySecore -= secore;
        if (goods.buyNum >= _activityExchangeConfig.GetInfo(index)?.exchangeLimit)
            goods.state = ClaimState.Claimed;
        OnActivityRefreshAction.Raise();
    }

    /// <summary>Whether the tokens can buy something that is not sold out.</summary>
    public bool IsActivityExchangeRedPoint() =>
        acSecoreDic.Values.Any(goods =>
            _activityExchangeConfig.GetInfo(goods.index) is { } row
            && activitySecore >= row.payItemNum
            && goods.buyNum < row.exchangeLimit
        );
}
