using Protocol;
using Tables;

namespace Server;

/// <summary>The player's level in the running season, and how far each track is claimed.</summary>
public sealed class PassState
{
    public int Level,
        Experience;
    public bool HasGold;
    public int Free,
        Gold,
        Boxes = -1; // highest level taken on each track; boxes count from the last level on
}

/// <summary>
/// The season pass: levels for the points of daily tasks, rewards on two tracks and boxes beyond the last level.
/// </summary>
public sealed class Pass(Player player) : Feature(player), ISells
{
    PassState State => player.Get<PassState>(player.Events.Pass);
    int Last => Tables._PassConfig.GetMaxLevel(PassRowType.Level);

    int Boxes(PassState state) => Math.Max(state.Boxes, Last);

    /// <summary>Whether this season's gold track is bought.</summary>
    internal bool HasGold => State.HasGold;

    /// <summary>Adds points, and the levels that they complete.</summary>
    internal void AddExperience(int points)
    {
        State.Experience += points;
        while (State.Experience >= Common.PassLvExp)
        {
            State.Experience -= Common.PassLvExp;
            State.Level++;
        }
    }

    public GetPassDataReply GetPassData() =>
        new(
            new(
                userLevel: State.Level,
                userExp: State.Experience,
                buyGold: State.HasGold,
                freeLevel: State.Free,
                goldLevel: State.Gold,
                boxLevel: Boxes(State)
            ),
            new(nowTime: ServerTime.Of(Now), endTime: ServerTime.Of(player.Events.Pass.End))
        );

    /// <summary>A claim takes the whole track up to the player's level, whichever cell was pressed.</summary>
    public ItemsReply GetPassReward(int type)
    {
        Require(type is PassTrack.Free or PassTrack.Gold or PassTrack.Box, ServerError.Unreadable);
        Require(type != PassTrack.Gold || State.HasGold, ServerError.WrongState);
        var items = Due(State, type);
        Require(items.Count > 0, ServerError.NothingToDo);
        return new(Bag.Gain(items));
    }

    // Returns everything not yet taken on a track, and marks it as taken.
    List<IdNum> Due(PassState state, int type)
    {
        var items = new List<IdNum>();
        if (type == PassTrack.Box)
        {
            var boxes = state.Level - Boxes(state);
            if (boxes <= 0)
                return items;
            var row = Known(Tables._PassConfig.GetInfoList(PassRowType.Box).FirstOrDefault());
            items.AddRange((state.HasGold ? row.goldList : row.freeList).ToItems(boxes));
            state.Boxes = state.Level;
            return items;
        }
        var last = Math.Min(state.Level, Last);
        for (var level = (type == PassTrack.Free ? state.Free : state.Gold) + 1; level <= last; level++)
            if (Tables._PassConfig.GetInfo(PassRowType.Level, level) is { } row)
                items.AddRange((type == PassTrack.Free ? row.freeList : row.goldList).ToItems());
        if (type == PassTrack.Free)
            state.Free = Math.Max(state.Free, last);
        else
            state.Gold = Math.Max(state.Gold, last);
        return items;
    }

    /// <summary>What a player has left lying when the season ended.</summary>
    internal List<IdNum> Leftovers()
    {
        if (player.Ended<PassState>(player.Events.Pass) is not { } old)
            return [];
        return ItemLists.Sum([
            .. Due(old, PassTrack.Free),
            .. old.HasGold ? Due(old, PassTrack.Gold) : [],
            .. Due(old, PassTrack.Box),
        ]);
    }

    public ItemsReply PassLevelUp()
    {
        Require(State.Level >= 1 && State.Level < Last, ServerError.Limit);
        var price = Bag.Pay(Item.Diamonds, Common.PassLevelPrice(State.Experience));
        State.Level++;
        State.Experience = 0;
        return new([price]);
    }

    Offer? ISells.Offer(int payId)
    {
        if (payId is not (FixedPayIds.GoldPass or FixedPayIds.SuperPass))
            return null;
        return new Offer(
            [],
            SoldOutIf(State.HasGold),
            Paid: () => BuyGold(payId == FixedPayIds.SuperPass ? Common.SuperPassLvUp : 0)
        );
    }

    void BuyGold(int levels)
    {
        State.HasGold = true;
        State.Level += levels;
    }
}
