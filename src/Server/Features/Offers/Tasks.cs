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

    public object AchievementData() =>
        new
        {
            achieves = Enumerable
                .Range(1, Tables._achievementConfig.GetTaskIndexNum())
                .Select(chain => new
                {
                    taskType = chain,
                    currentValue = Progress.Of((TaskKind)chain),
                    pickedList = Tables
                        ._achievementConfig.GetInfoList(chain)
                        .Where(step => Achieved.Contains(step.id))
                        .Select(step => step.id),
                }),
        };

    public object GetAchievemeAward(int taskId)
    {
        var step = Known(Tables._achievementConfig.GetInfo(taskId));
        Require(Progress.Of((TaskKind)step.taskType) >= step.value, ServerError.WrongState);
        Require(Achieved.Add(taskId), ServerError.NothingToDo);
        return new { items = Bag.Gain([step.award]) };
    }

    int State(DailyTaskInfo task) =>
        Progress.State((TaskKind)task.taskType, task.value, player.Events.Day, Today.Taken.Contains(task.id));

    public object DailyTaskData() =>
        new
        {
            tasks = Tables._dailyTaskConfig.Rows.ConvertAll(task => new
            {
                taskId = task.id,
                state = State(task),
                currentValue = Progress.Of((TaskKind)task.taskType, player.Events.Day),
            }),
            offsetSecond = player.Seconds(player.Events.Day.End),
            activeRate = Today.Points,
            activeRateRewards = Today.Rewards,
        };

    public object GetDailyTaskAward(int taskId)
    {
        var task = Known(Tables._dailyTaskConfig.GetInfo(taskId));
        RequireDone(State(task));
        Require(!task.NeedsGoldPass || new Pass(player).HasGold, ServerError.WrongState);
        Today.Taken.Add(taskId);
        Today.Points += task.award.number;
        new Pass(player).AddExperience(task.award.number);
        return new { items = Bag.Gain([task.award]) };
    }

    public object GetDailyTaskRecordAward(int fIndex)
    {
        var reward = Known(Tables._dailyRewardConfig.GetInfo(fIndex));
        Require(Today.Points >= reward.value, ServerError.WrongState);
        Require(Today.Rewards.Add(fIndex), ServerError.NothingToDo);
        return new { items = Bag.Gain(reward.awardList) };
    }
}
