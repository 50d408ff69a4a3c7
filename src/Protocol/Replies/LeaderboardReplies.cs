namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetPaidLeaderboardData"/>.</summary>
/// <param name="foundInRanking">Whether the player has a place.</param>
/// <param name="pickupStatus">0 while the event's box waits, 1 once it is taken.</param>
/// <param name="playersRanking">The places, in five tiers.</param>
/// <param name="playerRanking">The player's own place; 0 for none.</param>
public sealed record GetPaidLeaderboardDataReply(
    bool foundInRanking,
    int pickupStatus,
    List<RankingTier> playersRanking,
    int playerRanking,
    ServerTime start,
    ServerTime end,
    int playerScore
);

/// <summary>The places of one tier that are held, the first one first.</summary>
public sealed record RankingTier(List<RankedPlayer> playerRankings);

/// <summary>Who holds a place.</summary>
/// <param name="score">The points, as text.</param>
/// <param name="lastUpdate">When the points last rose.</param>
public sealed record RankedPlayer(int playerId, string score, ServerTime lastUpdate);
