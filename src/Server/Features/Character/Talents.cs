using Protocol;
using Tables;

namespace Server;

/// <summary>The talents of an account.</summary>
public sealed class TalentsState
{
    /// <summary>The ids of the learned talents.</summary>
    public SortedSet<int> Owned = [];
}

/// <summary>Talents are bought one after another, as the role level allows.</summary>
public sealed class Talents(Player player) : Feature(player)
{
    SortedSet<int> Owned => player.Get<TalentsState>().Owned;

    public EmptyReply UnlockedRoleTalent(int f_index)
    {
        var talent = Known(Tables._talentConfig.GetInfo(f_index));
        Require(!Owned.Contains(f_index), ServerError.NothingToDo);
        Require(
            player.Get<RoleState>().Level >= talent.levelLimit
                && (talent.beforeId == 0 || Owned.Contains(talent.beforeId)),
            ServerError.WrongState
        );
        if (talent.itemId is Item.Gold or Item.TalentPoints)
            Bag.Pay(talent.itemId, talent.price);
        Owned.Add(f_index);
        return new();
    }
}
