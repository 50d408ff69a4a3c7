namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetPassData"/>.</summary>
public sealed record GetPassDataReply(PassProgress userInfo, PassTime timeInfo);

/// <summary>How far the player is in the season.</summary>
/// <param name="userLevel">The level, from 0.</param>
/// <param name="userExp">The points towards the next one.</param>
/// <param name="buyGold">Whether the gold track is bought.</param>
/// <param name="freeLevel">The level up to which the free track is claimed.</param>
/// <param name="goldLevel">The level up to which the gold track is claimed.</param>
/// <param name="boxLevel">The level up to which the boxes after the last level are claimed.</param>
public sealed record PassProgress(int userLevel, int userExp, bool buyGold, int freeLevel, int goldLevel, int boxLevel);

/// <summary>The server's present time, and that at which the season ends.</summary>
public sealed record PassTime(ServerTime nowTime, ServerTime endTime);
