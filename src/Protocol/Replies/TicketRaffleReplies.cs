namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetNewRaffleData"/>.</summary>
public sealed record GetNewRaffleDataReply(TicketRaffleBoard item);

/// <summary>The board of the ticket raffle that is played.</summary>
/// <param name="nowTime">The server's present time, from which the game counts down to the end.</param>
/// <param name="curTicketNum">The balance of tickets.</param>
/// <param name="pickedTimes">The draws of the whole event.</param>
/// <param name="page">The board's number, from 1.</param>
/// <param name="finish">1 once the last board's jackpot is drawn, else 0.</param>
/// <param name="picked">How often each field was hit. They count from 1.</param>
public sealed record TicketRaffleBoard(
    ServerTime nowTime,
    ServerTime endTime,
    int curTicketNum,
    int pickedTimes,
    int page,
    int finish,
    Dictionary<int, int> picked
);

/// <summary>Answers <see cref="ServerCommand.NewRaffleTicketReward"/>.</summary>
/// <param name="otherItems">Always empty.</param>
/// <param name="picked">The fields that were hit, in their order.</param>
public sealed record NewRaffleTicketRewardReply(List<IdNum> otherItems, List<IdNum> items, List<int> picked);

/// <summary>Answers <see cref="ServerCommand.GetNewRaffleGiftData"/>.</summary>
/// <param name="items">How often each pack was bought, by pay id.</param>
public sealed record GetNewRaffleGiftDataReply(Dictionary<int, int> items);

/// <summary>Answers <see cref="ServerCommand.GetNewRaffleTaskData"/> with the tasks of one class.</summary>
public sealed record GetNewRaffleTaskDataReply(List<TicketTask> items);

/// <summary>How far a task of the ticket raffle is.</summary>
/// <param name="taskType">What it counts.</param>
/// <param name="picked">Its rows whose reward is taken.</param>
public sealed record TicketTask(int taskType, int currentValue, List<int> picked);
