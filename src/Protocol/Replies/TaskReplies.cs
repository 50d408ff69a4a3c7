namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.AchievementData"/>.</summary>
public sealed record AchievementDataReply(List<AchievementChain> achieves);

/// <summary>How far one chain of goals is: what it counts, how much of that is done, and the steps that are paid.</summary>
public sealed record AchievementChain(int taskType, int currentValue, List<int> pickedList);

/// <summary>Answers <see cref="ServerCommand.DailyTaskData"/>.</summary>
/// <param name="offsetSecond">The seconds to the next day.</param>
/// <param name="activeRate">The points that today's tasks have brought.</param>
/// <param name="activeRateRewards">The boxes for points that are taken.</param>
public sealed record DailyTaskDataReply(
    List<TaskState> tasks,
    int offsetSecond,
    int activeRate,
    List<int> activeRateRewards
);

/// <summary>How far one task of the day or of an event is.</summary>
/// <param name="state">A <see cref="ClaimState"/>.</param>
public sealed record TaskState(int taskId, int state, int currentValue);
