namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetLuckyTurntableData"/>.</summary>
/// <param name="configPickedTimes">How many spins the event sells to everybody.</param>
/// <param name="itemId">The prize before it is multiplied.</param>
/// <param name="currentPickedTimes">The spins that were made.</param>
/// <param name="baseNum">How much of the prize there is before it is multiplied.</param>
/// <param name="vipPickedTimes">The extra spins that were made.</param>
public sealed record GetLuckyTurntableDataReply(
    int configPickedTimes,
    int itemId,
    int currentPickedTimes,
    int baseNum,
    int vipLevel,
    int vipPickedTimes,
    ServerTime activityStart,
    ServerTime activityEnd
);

/// <summary>Answers <see cref="ServerCommand.BuyLuckyTurntable"/>.</summary>
/// <param name="currentPickedTimes">The spins that were made, this one included.</param>
/// <param name="multiple">How many times over the items are won.</param>
public sealed record BuyLuckyTurntableReply(int currentPickedTimes, int multiple, List<IdNum> items);
