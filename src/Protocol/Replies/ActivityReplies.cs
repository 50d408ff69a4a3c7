namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.ActivityGiftData"/>.</summary>
/// <param name="buyList">The packs that are bought.</param>
/// <param name="continueSeconds">
/// The seconds that the event has left; 0 also for a beginner, who has no button for it yet.
/// </param>
public sealed record ActivityGiftDataReply(List<int> buyList, int continueSeconds);

/// <summary>Answers <see cref="ServerCommand.ActivityTaskData"/>.</summary>
/// <param name="continueSeconds">The seconds that the event has left.</param>
/// <param name="activeTaskRate">The balance of the event's tokens.</param>
public sealed record ActivityTaskDataReply(List<TaskState> tasks, int continueSeconds, int activeTaskRate);

/// <summary>Answers <see cref="ServerCommand.ActivityExchangeData"/>.</summary>
/// <param name="continueSeconds">The seconds that the event has left.</param>
/// <param name="activeTaskRate">The balance of the event's tokens.</param>
public sealed record ActivityExchangeDataReply(
    List<ActivityGoods> exchangeList,
    int continueSeconds,
    int activeTaskRate
);

/// <summary>One of the goods that the event's tokens buy.</summary>
/// <param name="index">Its row in the table.</param>
/// <param name="buyCnt">How often the goods were bought.</param>
/// <param name="state">A <see cref="ClaimState"/>: claimed means sold out.</param>
public sealed record ActivityGoods(int index, int buyCnt, int state);
