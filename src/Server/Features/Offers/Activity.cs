using Protocol;
using Tables;

namespace Server;

public sealed class ActivityState
{
    public int Score;
    public SortedSet<int> Packs = [],
        Tasks = [];
    public Dictionary<int, int> Exchanged = [];
}

// An event with packs, tasks for tokens, and an exchange that takes them.
public sealed class Activity(Player player) : Feature(player), ISells
{
    Period Event => player.Events.Activity;
    ActivityState State => player.Get<ActivityState>(Event);

    internal void AddScore(int number) => State.Score += number;

    public object ActivityGiftData() => new { buyList = State.Packs, continueSeconds = player.Seconds(Event.End) };

    int TaskState(ActivityTaskInfo task) =>
        Progress.State((TaskKind)task.taskType, task.value, Event, State.Tasks.Contains(task.id));

    public object ActivityTaskData() =>
        new
        {
            tasks = Tables._activityTaskConfig.Rows.ConvertAll(task => new
            {
                taskId = task.id,
                state = TaskState(task),
                currentValue = Progress.Of((TaskKind)task.taskType, Event),
            }),
            continueSeconds = player.Seconds(Event.End),
            activeTaskRate = State.Score,
        };

    public object GetActivityTaskAward(int taskId)
    {
        var task = Known(Tables._activityTaskConfig.GetInfo(taskId));
        RequireDone(TaskState(task));
        State.Tasks.Add(taskId);
        return new { items = Bag.Gain(task.awardItemId, task.awardItemNum) };
    }

    public object ActivityExchangeData() =>
        new
        {
            exchangeList = Tables._activityExchangeConfig.Rows.ConvertAll(row => new
            {
                index = row.id,
                buyCnt = State.Exchanged.GetValueOrDefault(row.id),
                state = State.Exchanged.GetValueOrDefault(row.id) >= row.exchangeLimit ? 2 : 0,
            }),
            continueSeconds = player.Seconds(Event.End),
            activeTaskRate = State.Score,
        };

    public object BuyActivityExchangeAward(int index)
    {
        var row = Known(Tables._activityExchangeConfig.GetInfo(index));
        var bought = State.Exchanged.GetValueOrDefault(index);
        Require(bought < row.exchangeLimit, ServerError.Limit);
        Require(State.Score >= row.payItemNum, ServerError.Balance);
        State.Score -= row.payItemNum;
        State.Exchanged[index] = bought + 1;
        return new { items = Bag.Gain(row.targetItemId, row.targetItemNum) };
    }

    Offer? ISells.Offer(int payId) =>
        Tables._activityGiftConfig.GetInfo(payId) is not { } pack
            ? null
            : new Offer(
                IdNum.Of(pack.awardList),
                State.Packs.Contains(payId) ? ServerError.Limit : 0,
                Paid: () => State.Packs.Add(payId)
            );
}
