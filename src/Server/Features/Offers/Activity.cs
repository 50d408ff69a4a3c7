using Protocol;
using Tables;

namespace Server;

/// <summary>The player's tokens, packs, claimed tasks and exchanges in the running event.</summary>
public sealed class ActivityState
{
    public int Score;
    public SortedSet<int> Packs = [],
        Tasks = [];
    public Dictionary<int, int> Exchanged = [];
}

/// <summary>An event with packs, tasks for tokens, and an exchange that takes them.</summary>
public sealed class Activity(Player player) : Feature(player), ISells
{
    Period Event => player.Events.Activity;
    ActivityState State => player.Get<ActivityState>(Event);

    /// <summary>Adds tokens.</summary>
    internal void AddScore(int number) => State.Score += number;

    bool IsBeginner => player.Get<StagesState>().MaxStage < OpenFrom.Events;

    // A running event greets whoever signs in: a beginner, who has no button for it yet, is told of none.
    public ActivityGiftDataReply ActivityGiftData() =>
        new([.. State.Packs], IsBeginner ? 0 : player.Seconds(Event.End));

    int StateOf(ActivityTaskInfo task) =>
        Progress.State((TaskKind)task.taskType, task.value, Event, State.Tasks.Contains(task.id));

    public ActivityTaskDataReply ActivityTaskData() =>
        new(
            Tables._activityTaskConfig.Rows.ConvertAll(task => new TaskState(
                task.id,
                StateOf(task),
                Progress.Of((TaskKind)task.taskType, Event)
            )),
            continueSeconds: player.Seconds(Event.End),
            activeTaskRate: State.Score
        );

    public ItemsReply GetActivityTaskAward(int taskId)
    {
        var task = Known(Tables._activityTaskConfig.GetInfo(taskId));
        RequireDone(StateOf(task));
        State.Tasks.Add(taskId);
        return new(Bag.Gain(task.awardItemId, task.awardItemNum));
    }

    public ActivityExchangeDataReply ActivityExchangeData() =>
        new(
            Tables._activityExchangeConfig.Rows.ConvertAll(row =>
            {
                var bought = State.Exchanged.GetValueOrDefault(row.id);
                return new ActivityGoods(
                    row.id,
                    bought,
                    bought >= row.exchangeLimit ? ClaimState.Claimed : ClaimState.Open
                );
            }),
            continueSeconds: player.Seconds(Event.End),
            activeTaskRate: State.Score
        );

    public ItemsReply BuyActivityExchangeAward(int index)
    {
        var row = Known(Tables._activityExchangeConfig.GetInfo(index));
        var bought = State.Exchanged.GetValueOrDefault(index);
        Require(bought < row.exchangeLimit, ServerError.Limit);
        Require(State.Score >= row.payItemNum, ServerError.Balance);
        State.Score -= row.payItemNum;
        State.Exchanged[index] = bought + 1;
        return new(Bag.Gain(row.targetItemId, row.targetItemNum));
    }

    /// <summary>The unspent tokens and unclaimed tasks of the event that ran on that day, once it is over.</summary>
    internal List<IdNum> Leftovers(DateOnly lastSeen)
    {
        if (lastSeen == default || player.Events.ActivityOn(lastSeen) is var past && past == Event)
            return [];
        var state = player.Ended<ActivityState>(Event);
        // Tasks count for beginners too, who have no way to the event yet.
        if (state == null && IsBeginner)
            return [];
        state ??= new();
        return
        [
            .. Tables
                ._activityTaskConfig.Rows.Where(task =>
                    !state.Tasks.Contains(task.id) && Progress.Of((TaskKind)task.taskType, past) >= task.value
                )
                .Select(task => new IdNum(task.awardItemId, task.awardItemNum))
                .Append(new IdNum(Item.ActivityScore, state.Score))
                .Sum()
                .Where(item => item.num > 0),
        ];
    }

    Offer? ISells.Offer(int payId)
    {
        if (Tables._activityGiftConfig.GetInfo(payId) is not { } pack)
            return null;
        return new Offer(
            pack.awardList.ToItems(),
            SoldOutIf(State.Packs.Contains(payId)),
            Paid: () => State.Packs.Add(payId)
        );
    }
}
