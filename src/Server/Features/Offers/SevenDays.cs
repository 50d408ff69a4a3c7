using System.Globalization;
using Protocol;
using Tables;

namespace Server;

/// <summary>What was claimed, spent and bought in the first seven days.</summary>
public sealed class SevenDaysState
{
    public SortedSet<int> Tasks = [],
        Scores = [],
        Logins = [],
        Payments = []; // taken rewards
    public decimal Paid;
    public Dictionary<int, int> Packs = [];
}

/// <summary>The event of an account's first seven days: tasks day by day, targets and packs.</summary>
public sealed class SevenDays(Player player) : Feature(player), ISells
{
    const int Days = 7;

    Period Event => player.Events.SevenDays;
    SevenDaysState State => player.Get<SevenDaysState>();
    bool IsRunning => player.Events.IsRunning(Event);
    int Day => Math.Clamp(player.Today.DayNumber - Clock.DayOf(Event.Start).DayNumber + 1, 1, Days);

    IEnumerable<SevenTaskInfo> Missions => Enumerable.Range(1, Days).SelectMany(Tables._sevenTaskConfig.GetInfoList);

    int MissionState(SevenTaskInfo task) =>
        Progress.State((TaskKind)task.taskId, task.targetNumber, Event, State.Tasks.Contains(task.index));

    /// <summary>Counts a purchase, in dollars, while the week runs.</summary>
    internal void Spend(decimal price)
    {
        if (IsRunning)
            State.Paid += price;
    }

    public SevenDayDataReply SevenDayData() =>
        new(
            active7RateReward: [.. State.Scores],
            taskList:
            [
                .. Missions.Select(task => new SevenDayMission(
                    task.day,
                    task.missionId,
                    Progress.Of((TaskKind)task.taskId, Event),
                    MissionState(task)
                )),
            ],
            active7DayRate: Bag.Have(Item.SevenScore),
            dayNum: Day,
            remainTime: player.Seconds(Event.End)
        );

    public ItemsReply GetSevenDayAward(int index)
    {
        var task = Known(Tables._sevenTaskConfig.GetInfo(index));
        Require(IsRunning, ServerError.EventClosed);
        RequireDone(MissionState(task));
        Require(task.day <= Day, ServerError.WrongState);
        State.Tasks.Add(index);
        return new(Bag.Gain([new(task.itemId, task.itemNum), new IdNum(Item.SevenScore, task.scoreNum)]));
    }

    public ItemsReply GetScoreAward(int index)
    {
        var reward = Known(Tables._sevenRewardConfig.GetInfo(index));
        Require(Bag.Have(Item.SevenScore) >= reward.scoreNum, ServerError.WrongState);
        Require(State.Scores.Add(index), ServerError.NothingToDo);
        return new(Bag.Gain(reward.awardList));
    }

    public GetSevenDayTargetDataReply GetSevenDayTargetData(int type) =>
        type switch
        {
            SevenTargetType.Logins => new SevenDayLoginsReply(Progress.Of(TaskKind.SignIns, Event), [.. State.Logins]),
            SevenTargetType.MoneySpent => new SevenDayMoneyReply(
                State.Paid.ToString("0.00", CultureInfo.InvariantCulture),
                [.. State.Payments]
            ),
            SevenTargetType.Packs => new SevenDayPacksReply(
                FixedPayIds.SevenDayPacks.ToDictionary(pack => pack, pack => State.Packs.GetValueOrDefault(pack))
            ),
            _ => throw new Refusal(ServerError.Unreadable),
        };

    public ItemsReply GetSevenDayTargetReward(int item, int type)
    {
        var target = Known(Tables._SevenTargetConfig.GetInfo(type, item));
        Require(
            type == SevenTargetType.Logins
                ? Progress.Of(TaskKind.SignIns, Event) >= target.value
                : State.Paid >= target.value,
            ServerError.WrongState
        );
        Require((type == SevenTargetType.Logins ? State.Logins : State.Payments).Add(item), ServerError.NothingToDo);
        return new(Bag.Gain(target.awardList));
    }

    Offer? ISells.Offer(int payId)
    {
        if (!FixedPayIds.SevenDayPacks.Contains(payId))
            return null;
        var isSoldOut = State.Packs.GetValueOrDefault(payId) >= Common.SevenGiftNum;
        return new Offer(
            AwardsOf(payId),
            (IsRunning, isSoldOut) switch
            {
                (false, _) => ServerError.EventClosed,
                (_, true) => ServerError.Limit,
                _ => 0,
            },
            Paid: () => State.Packs[payId] = State.Packs.GetValueOrDefault(payId) + 1
        );
    }
}
