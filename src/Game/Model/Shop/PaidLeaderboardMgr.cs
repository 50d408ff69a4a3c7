using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The ranking of who has bought most during the event.</summary>
public sealed class PaidLeaderboardMgr : Model<PaidLeaderboardMgr>
{
    /// <summary>One place of the ranking.</summary>
    public sealed class PlayersRanking
    {
        /// <summary>The number of the account that holds it.</summary>
        public int playerId;

        /// <summary>Its points as text; "hide" while nobody holds the place.</summary>
        public string score = "hide";

        public string lastUpdate = "";
    }

    /// <summary>The ranking of this event.</summary>
    public sealed class PaidLeaderboardData
    {
        public bool foundInRanking;

        /// <summary>0 while the event's box waits, 1 once it is taken.</summary>
        public int pickupStatus;

        /// <summary>All places, the first one first.</summary>
        public List<PlayersRanking> playersRanking = [];

        /// <summary>The player's own place, 0 for none, and his points.</summary>
        public int playerRanking,
            playerScore;

        /// <summary>When the event begins and ends, each as a <see cref="SavedDate"/>.</summary>
        public string start = "",
            end = "";

        /// <summary>Whether the box that everybody gets once in each event is still to be taken.</summary>
        public bool IsBoxWaiting => pickupStatus == 0;
    }

    // The reply lists the places in five tiers: where each begins, and how many it may hold.
    static readonly (int First, int Most)[] tiers =
    [
        (0, 1),
        (1, 1),
        (2, 1),
        (3, RankingRules.Places),
        (10, RankingRules.Places),
    ];

    /// <summary>The ranking, as of the last reply.</summary>
    public PaidLeaderboardData pData { get; private set; } = new();

    /// <summary>What the event's box held.</summary>
    public List<RewardItemData> rewardItemList { get; private set; } = [];

    /// <summary>Raised after every reply with the event's data.</summary>
    public readonly Signal ActionBack = new();

    /// <summary>The last answer of <see cref="IsCheckRedPoint"/>.</summary>
    public bool redBool { get; private set; }

    /// <summary>Raised when the box's state may have changed.</summary>
    public readonly Signal OnRefreshRedPointAction = new();

    /// <summary>Whether the event runs now.</summary>
    public bool IsRunning => SurpriseBoxDataMgr.IsBetween(pData.start, pData.end);

    /// <summary>Replaces the ranking with the server's.</summary>
    public void GetPaidLeaderboardDataBack(Json reply)
    {
        var ranking = reply.As<GetPaidLeaderboardDataReply>();
        pData = new()
        {
            foundInRanking = ranking.foundInRanking,
            pickupStatus = ranking.pickupStatus,
            playersRanking = Places(ranking.playersRanking),
            playerRanking = ranking.playerRanking,
            start = ranking.start.DateText(),
            end = ranking.end.DateText(),
            playerScore = ranking.playerScore,
        };
        ActionBack.Raise();
        OnRefreshRedPointAction.Raise();
    }

    static List<PlayersRanking> Places(List<RankingTier> ranking)
    {
        List<PlayersRanking> places = [.. Enumerable.Range(0, RankingRules.Places).Select(_ => new PlayersRanking())];
        foreach (var (tier, (first, most)) in ranking.Zip(tiers))
        foreach (var (i, player) in tier.playerRankings.Take(most).Index())
            if (first + i < RankingRules.Places)
                places[first + i] = new()
                {
                    playerId = player.playerId,
                    score = player.score,
                    lastUpdate = player.lastUpdate.Milliseconds.ToString(),
                };
        return places;
    }

    /// <summary>Takes the reply to the event's box. The ranking is empty until it is loaded again.</summary>
    public void GetPaidLeaderboardBoxBox(Json reply)
    {
        rewardItemList = RewardItemData.ReadAll(reply.As<ItemsReply>().items);
        pData = new();
        OnRefreshRedPointAction.Raise();
    }

    /// <summary>Whether the event's box waits.</summary>
    public bool IsCheckRedPoint() => redBool = pData.IsBoxWaiting;
}
