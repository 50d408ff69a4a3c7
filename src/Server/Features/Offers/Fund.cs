using Protocol;
using Tables;

namespace Server;

/// <summary>What is bought and claimed in one round of the fund.</summary>
public sealed class FundPage
{
    public bool HasSilver,
        HasGold;
    public SortedSet<int> Free = [],
        Silver = [],
        Gold = []; // role levels whose reward is taken
}

/// <summary>The rounds of the fund, by their numbers.</summary>
public sealed class FundState
{
    public Dictionary<int, FundPage> Pages = Enumerable
        .Range(1, FundRules.Rounds)
        .ToDictionary(page => page, _ => new FundPage());
}

/// <summary>Rewards for role levels, on one free and two paid tracks a page.</summary>
public sealed class Fund(Player player) : Feature(player), ISells
{
    FundPage Page(int page) => Known(player.Get<FundState>().Pages.GetValueOrDefault(page));

    public GetFoundationData_NewReply GetFoundationData_New(int page)
    {
        var state = Page(page);
        return new(
            buySilver: state.HasSilver ? 1 : 0,
            buyGold: state.HasGold ? 1 : 0,
            userLevel: player.Get<RoleState>().Level,
            pickedFree: [.. state.Free],
            pickedSilver: [.. state.Silver],
            pickedGold: [.. state.Gold]
        );
    }

    public ItemsReply GetFoundationReward_New(int page, int type, int level)
    {
        var state = Page(page);
        var step = Known(Tables._foundationConfig.GetInfoList(page).Find(row => row.roleLv == level));
        Require(
            player.Get<RoleState>().Level >= level
                && (page < FundRules.LateRound || player.Get<StagesState>().MaxStage >= OpenFrom.Pets),
            ServerError.WrongState
        );
        var (isOpen, taken, award) = (FoundationTrackType.Free + type) switch
        {
            FoundationTrackType.Free => (true, state.Free, step.freeAward),
            FoundationTrackType.Silver => (state.HasSilver, state.Silver, step.silverAward),
            FoundationTrackType.Gold => (state.HasGold, state.Gold, step.goldAward),
            _ => throw new Refusal(ServerError.Unreadable),
        };
        Require(isOpen, ServerError.WrongState);
        Require(taken.Add(level), ServerError.NothingToDo);
        return new(Bag.Gain([award]));
    }

    Offer? ISells.Offer(int payId)
    {
        for (var page = 1; page <= FundRules.Rounds; page++)
        {
            if (
                Tables._foundationConfig.GetInfo(page, 0) is not { } first
                || payId != first.silverPayId && payId != first.goldPayId
            )
                continue;
            var state = Page(page);
            var isGold = payId == first.goldPayId;
            return new Offer(
                AwardsOf(payId),
                SoldOutIf(isGold ? state.HasGold : state.HasSilver),
                Paid: () =>
                {
                    if (isGold)
                        state.HasGold = true;
                    else
                        state.HasSilver = true;
                }
            );
        }
        return null;
    }
}
