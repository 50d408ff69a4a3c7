using Protocol;
using Tables;

namespace Server;

/// <summary>Today's claimed tasks and boxes, and its points.</summary>
public sealed class TasksToday
{
    public SortedSet<int> Taken = [],
        Rewards = [];
    public int Points;
}

/// <summary>The steps of goals that are claimed.</summary>
public sealed class AchievementsState
{
    public SortedSet<int> Taken = [];
}

/// <summary>The tasks of the day with their points, and achievements for ever.</summary>
public sealed class Tasks(Player player) : Feature(player)
{
    TasksToday Today => player.Daily<TasksToday>();
    SortedSet<int> Achieved => player.Get<AchievementsState>().Taken;

    public AchievementDataReply AchievementData() =>
        new([
            .. from chain in Enumerable.Range(1, Tables._achievementConfig.GetTaskIndexNum())
            let steps = Tables._achievementConfig.GetInfoList(chain)
            select new AchievementChain(
                chain,
                Progress.Of((TaskKind)chain),
                [.. steps.Select(step => step.id).Where(Achieved.Contains)]
            ),
        ]);

    public ItemsReply GetAchievemeAward(int taskId)
    {
        var step = Known(Tables._achievementConfig.GetInfo(taskId));
        Require(Progress.Of((TaskKind)step.taskType) >= step.value, ServerError.WrongState);
        Require(Achieved.Add(taskId), ServerError.NothingToDo);
        return new(Bag.Gain([step.award]));
    }

    int StateOf(DailyTaskInfo task) =>
        Progress.State((TaskKind)task.taskType, task.value, player.Events.Day, Today.Taken.Contains(task.id));

    public DailyTaskDataReply DailyTaskData() =>
        new(
            Tables._dailyTaskConfig.Rows.ConvertAll(task => new TaskState(
                task.id,
                StateOf(task),
                Progress.Of((TaskKind)task.taskType, player.Events.Day)
            )),
            offsetSecond: player.Seconds(player.Events.Day.End),
            activeRate: Today.Points,
            activeRateRewards: [.. Today.Rewards]
        );

    public ItemsReply GetDailyTaskAward(int taskId)
    {
        var task = Known(Tables._dailyTaskConfig.GetInfo(taskId));
        RequireDone(StateOf(task));
        Require(!task.NeedsGoldPass || new Pass(player).HasGold, ServerError.WrongState);
        Today.Taken.Add(taskId);
        Today.Points += task.award.number;
        new Pass(player).AddExperience(task.award.number);
        return new(Bag.Gain([task.award]));
    }

    public ItemsReply GetDailyTaskRecordAward(int fIndex)
    {
        var reward = Known(Tables._dailyRewardConfig.GetInfo(fIndex));
        Require(Today.Points >= reward.value, ServerError.WrongState);
        Require(Today.Rewards.Add(fIndex), ServerError.NothingToDo);
        return new(Bag.Gain(reward.awardList));
    }
}
