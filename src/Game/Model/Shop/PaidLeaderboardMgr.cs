using Engine;
using Tables;

namespace Game;

/// <summary>The ranking of who has bought most during the event.</summary>
public sealed class PaidLeaderboardMgr : Model<PaidLeaderboardMgr>
{
    public sealed class PlayersRanking
    {
        public int playerId;
        public string score = "hide"; // a place that nobody holds
        public string lastUpdate = "";
    }

    public sealed class PaidLeaderboardData
    {
        public bool foundInRanking;
        public int pickupStatus; // 0 while the event's box waits
        public List<PlayersRanking> playersRanking = [];
        public int playerRanking,
            playerScore;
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

    public PaidLeaderboardData pData { get; private set; } = new();
    public List<RewardItemData> rewardItemList { get; private set; } = []; // of the box

    public readonly Signal ActionBack = new(); // after every reply with the event's data

    /// <summary>The last answer of <see cref="IsCheckRedPoint"/>.</summary>
    public bool redBool { get; private set; }

    public readonly Signal OnRefreshRedPointAction = new();

    public bool IsRunning => SurpriseBoxDataMgr.IsBetween(pData.start, pData.end);

    public void GetPaidLeaderboardDataBack(Json reply)
    {
        pData = new()
        {
            foundInRanking = reply["foundInRanking"].Bool,
            pickupStatus = reply["pickupStatus"].Int,
            playersRanking = ReadPlaces(reply["playersRanking"]),
            playerRanking = reply["playerRanking"].Int,
            start = reply["start"].DateString(),
            end = reply["end"].DateString(),
            playerScore = reply["playerScore"].Int,
        };
        ActionBack.Raise();
        OnRefreshRedPointAction.Raise();
    }

    static List<PlayersRanking> ReadPlaces(Json reply)
    {
        List<PlayersRanking> places = [.. Enumerable.Range(0, RankingRules.Places).Select(_ => new PlayersRanking())];
        foreach (var (tier, (first, most)) in reply.Zip(tiers))
        foreach (var (i, player) in tier["playerRankings"].Take(most).Index())
            Assignment(player, first + i);
        return places;

        void Assignment(Json jsonData, int pDataId)
        {
            if (pDataId < RankingRules.Places)
                places[pDataId] = new()
                {
                    playerId = jsonData["playerId"].Int,
                    score = jsonData["score"].Text,
                    lastUpdate = jsonData["lastUpdate"].Text,
                };
        }
    }

    /// <summary>Takes the reply to the event's box. The ranking is empty until it is loaded again.</summary>
    public void GetPaidLeaderboardBoxBox(Json reply)
    {
        rewardItemList = RewardItemData.ReadAll(reply["items"]);
        pData = new();
        OnRefreshRedPointAction.Raise();
    }

    public bool IsCheckRedPoint() => redBool = pData.IsBoxWaiting;
}
