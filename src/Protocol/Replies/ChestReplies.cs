namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.ChestList"/>.</summary>
/// <param name="continueSeconds">The seconds that the star chest has left.</param>
/// <param name="boxScore">The points that opened chests have brought.</param>
public sealed record ChestListReply(List<ChestState> boxList, int continueSeconds, int boxScore);

/// <summary>How the player stands with a chest of the shop.</summary>
/// <param name="adCD">The seconds until the next draw for a video.</param>
/// <param name="freeCount">How many draws for a video are left today.</param>
/// <param name="isFirstFree">Whether the one free draw of a new account is still to come.</param>
/// <param name="minimumTimes">The draws left until the promised quality.</param>
/// <param name="sMinimumTimes">The draws left until the promised star piece.</param>
public sealed record ChestState(
    int boxId,
    int adCD,
    int freeCount,
    bool isFirstFree,
    int minimumTimes,
    int sMinimumTimes
);

/// <summary>Answers <see cref="ServerCommand.BoxScore_Reward"/>.</summary>
/// <param name="boxScore">The points that are left.</param>
public sealed record BoxScore_RewardReply(List<IdNum> addItems, int boxScore);
