using Engine;
using Tables;

namespace Game;

// The activity event: packs, tasks, and what its score buys.
public partial class ShopDataMgr
{
    public sealed class ActivityTaskData
    {
        public int taskId,
            curValue;
        public int state; // a ClaimState
    }

    public sealed class ActivitySecoreData
    {
        public int index,
            buyNum;
        public int state; // a ClaimState: claimed means sold out
    }

    public List<int> activityGiftList => Save.activityGiftDataList; // packs bought
    int activitySeconds = Save.activityCD; // left, as received with the packs
    public int GetActivitySeconds => activitySeconds;
    int activityTaskSeconds;

    public int GetActivityTaskTimes() => activityTaskSeconds;

    int activitySecoreExchangeTimes; // the same with the tasks and the exchange

    public int GetActivitySecoreExchangeTime() => activitySecoreExchangeTimes;

    int activitySecore;

    public int GetActivitySecoreNum() => activitySecore;

    public OrderedDictionary<int, ActivityTaskData> acTaskDic { get; private set; } = [];
    public OrderedDictionary<int, ActivitySecoreData> acSecoreDic { get; private set; } = [];

    /// <summary>Raised when a page of the event was loaded, or something on it was claimed or bought.</summary>
    public readonly Signal OnActivityRefreshAction = new();

    public void LoadingActivityGiftData(Json reply)
    {
        var bought = reply["buyList"].Ints;
        var seconds = reply["continueSeconds"].Int;

        Save.activityGiftDataList = bought;
        Save.activityCD = seconds;
        activitySeconds = Save.activityCD;
        Save.SaveData();
        OnActivityRefreshAction.Raise();
    }

    public bool IsCheckActivityGiftBuy(int payId) => activityGiftList.Contains(payId);

    public void BuyActivityGift(int payId)
    {
        if (!IsCheckActivityGiftBuy(payId))
            activityGiftList.Add(payId);
        Save.SaveData();
        OnActivityRefreshAction.Raise();
    }

    /// <summary>Whether the event runs and still has a pack to sell. Its dialog then opens by itself at the sign-in.</summary>
    public bool IsCheckActivityGiftShow() => activitySeconds > 0 && IsActivityGiftRedPoint();

    /// <summary>Whether any of the event's three pages has something to take or to buy.</summary>
    public bool CheckActivityRedPoint() =>
        IsCheckActivityGiftShow() || IsActivityTaskRedPoint() || IsActivityExchangeRedPoint();

    /// <summary>Whether some pack of the event has not been bought.</summary>
    public bool IsActivityGiftRedPoint() =>
        _activityGiftConfig.GetInfoList().Exists(pack => !IsCheckActivityGiftBuy(pack.id));

    public void LoadingActivityData(Json reply)
    {
        var tasks = reply["tasks"]
            .ById(
                task => task.taskId,
                task => new ActivityTaskData
                {
                    taskId = task["taskId"].Int,
                    state = task["state"].Int,
                    curValue = task["currentValue"].Int,
                }
            );
        var seconds = reply["continueSeconds"].Int;
        var score = reply["activeTaskRate"].Int;

        acTaskDic = tasks;
        activityTaskSeconds = seconds;
        activitySecore = score;
        OnActivityRefreshAction.Raise();
    }

    public ActivityTaskData GetActivityTaskData(int index) => acTaskDic.GetValueOrDefault(index) ?? new();

    /// <summary>Marks a task's reward as taken. Its tokens come with the reply's items.</summary>
    public void GetActivityTaskAward(int index, int secore)
    {
        if (acTaskDic.TryGetValue(index, out var task))
            task.state = ClaimState.Claimed;
        OnActivityRefreshAction.Raise();
    }

    public void AddActivitySecore(int num) => activitySecore = Add(activitySecore, num);

    public bool IsActivityTaskRedPoint() => acTaskDic.Values.Any(task => task.state == ClaimState.Done);

    public void LoadingActivitySecoreData(Json reply)
    {
        var exchanges = reply["exchangeList"]
            .ById(
                goods => goods.index,
                goods => new ActivitySecoreData
                {
                    index = goods["index"].Int,
                    buyNum = goods["buyCnt"].Int,
                    state = goods["state"].Int,
                }
            );
        var seconds = reply["continueSeconds"].Int;
        var score = reply["activeTaskRate"].Int;

        acSecoreDic = exchanges;
        activitySecoreExchangeTimes = seconds;
        activitySecore = score;
        OnActivityRefreshAction.Raise();
    }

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

    public bool IsActivityExchangeRedPoint() =>
        acSecoreDic.Values.Any(goods =>
            _activityExchangeConfig.GetInfo(goods.index) is { } row
            && activitySecore >= row.payItemNum
            && goods.buyNum < row.exchangeLimit
        );
}
