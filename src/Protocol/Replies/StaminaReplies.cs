namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.PowerExchange"/>.</summary>
/// <param name="buyStrengthAdCnt">How often stamina can still be had for a video today.</param>
/// <param name="buyDiamondCnt">How often it can still be bought for diamonds today.</param>
public sealed record PowerExchangeReply(int buyStrengthAdCnt, int buyDiamondCnt);

/// <summary>Answers <see cref="ServerCommand.RedPointCheck"/> with the stamina.</summary>
/// <param name="maxStrength">The maximum up to which it comes back by itself.</param>
/// <param name="strengthSeconds">The seconds until the next point; 0 while it is full.</param>
public sealed record RedPointCheckReply(int maxStrength, int strength, int strengthSeconds);
