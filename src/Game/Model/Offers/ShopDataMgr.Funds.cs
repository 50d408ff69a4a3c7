using Engine;
using Tables;

namespace Game;

// Growth funds: rewards for role levels, in four rounds of three tracks.
public partial class ShopDataMgr
{
    public sealed class FoundationRoundData
    {
        public bool isBuySilver,
            isBuyGold;
        public int userLevel;
        public List<int> freeList = [],
            silverList = [],
            goldList = []; // role levels claimed
    }

    const int Rounds = 4,
        LateRound = 4;

    public Dictionary<int, FoundationRoundData> foundationDic { get; private set; } = [];

    /// <summary>Raised when a round was loaded, a track bought or a reward claimed.</summary>
    public readonly Signal OnFoundationRefreshAction = new();

    public void LoadingFoundationData(Json reply, int roundId)
    {
        foundationDic[roundId] = new()
        {
            isBuySilver = reply["buySilver"].Int == 1,
            isBuyGold = reply["buyGold"].Int == 1,
            userLevel = reply["userLevel"].Int,
            freeList = reply["pickedFree"].Ints,
            silverList = reply["pickedSilver"].Ints,
            goldList = reply["pickedGold"].Ints,
        };
        Analytics.SetSuperProperties();
        Report("current_foundation", GetFoundationState());
        RefreshRedPoints();
        OnFoundationRefreshAction.Raise();
    }

    // 1 and two digits for each round, silver and gold, 1 when bought: 100010000.
    public string GetFoundationState() =>
        "1"
        + string.Concat(
            Enumerable
                .Range(1, Rounds)
                .Select(round =>
                    $"{(GetFoundationBuyType(FoundationTrackType.Silver, round) ? 1 : 0)}{(GetFoundationBuyType(FoundationTrackType.Gold, round) ? 1 : 0)}"
                )
        );

    public bool GetFoundationBuyType(int foundationId, int roundId) =>
        foundationId switch
        {
            FoundationTrackType.Free => true,
            FoundationTrackType.Silver => foundationDic.GetValueOrDefault(roundId) is { isBuySilver: true },
            FoundationTrackType.Gold => foundationDic.GetValueOrDefault(roundId) is { isBuyGold: true },
            _ => false,
        };

    List<int> Claimed(int roundId, int type) =>
        (foundationDic.GetValueOrDefault(roundId), type) switch
        {
            ({ } round, FoundationTrackType.Free) => round.freeList,
            ({ } round, FoundationTrackType.Silver) => round.silverList,
            ({ } round, FoundationTrackType.Gold) => round.goldList,
            _ => [],
        };

    public bool CheckFoundationRewardState(int roundId, int type, int level) => Claimed(roundId, type).Contains(level);

    public void GetFoundationAward(int level, int typeId, int roundId)
    {
        if (!foundationDic.ContainsKey(roundId))
            return;
        if (!CheckFoundationRewardState(roundId, typeId, level))
            Claimed(roundId, typeId).Add(level);
        RefreshRedPoints();
        OnFoundationRefreshAction.Raise();
    }

    public void BuyFoundation(int roundId, int type)
    {
        if (!foundationDic.TryGetValue(roundId, out var round))
            return;
        if (type == FoundationTrackType.Gold)
            round.isBuyGold = true;
        if (type == FoundationTrackType.Silver)
            round.isBuySilver = true;
        RefreshRedPoints();
        OnFoundationRefreshAction.Raise();
    }

    /// <summary>Lets the red points follow a level-up. The server tells the level only when a round is loaded.</summary>
    public void SetFoundationLevel(int roleLevel)
    {
        foreach (var round in foundationDic.Values)
            round.userLevel = roleLevel;
        RefreshRedPoints();
    }

    static bool IsLate(int roundId) => roundId == LateRound && Account.CurChapterId <= GameParam.UnLockChapter_Pet;

    public bool CheckFoundationRedPoint() => foundationDic.Keys.Any(CheckFoundationRedPoint);

    // A level below the player's own has something to claim.
    public bool CheckFoundationRedPoint(int roundId) =>
        !IsLate(roundId)
        && foundationDic.TryGetValue(roundId, out var round)
        && Config
            ._foundationConfig.GetInfoList(roundId)
            .TakeWhile(row => row.roleLv < round.userLevel)
            .Any(row =>
                Enumerable
                    .Range(FoundationTrackType.Free, FoundationTrackType.Gold)
                    .Any(type =>
                        GetFoundationBuyType(type, roundId) && !CheckFoundationRewardState(roundId, type, row.roleLv)
                    )
            );

    public bool CheckFoundationRoundActive(int roundId) =>
        !IsLate(roundId)
        && Config._foundationConfig.GetIdList(roundId) is [var first, ..]
        && CheckFoundationItemActive(first);

    public bool CheckFoundationItemActive(int index) =>
        Config._foundationConfig.GetInfo(index) is { } row && Account.CurRoleLevel >= row.roleLv;
}
