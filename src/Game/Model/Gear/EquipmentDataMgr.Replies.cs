using Engine;
using Protocol;
using Tables;

namespace Game;

// What the server's answers to the gear screens change in the bag.
public partial class EquipmentDataMgr
{
    /// <summary>Books the price and the levels of a piece that was raised. Returns how many levels it gained.</summary>
    public int BookLevelUp(int onlyId, Json reply)
    {
        var raised = reply.As<Equipment_LevelUpOrDecomposeReply>();
        Items.Spend(raised.items, "EquipmentLevelUp");
        LevelUp(onlyId, raised.addLv);
        return raised.addLv;
    }

    /// <summary>Puts a piece back to level 1. Returns the refund, which is granted.</summary>
    public List<PropItem> BookReset(int onlyId, Json reply)
    {
        var refund = Items.Gain(reply.As<Equipment_LevelUpOrDecomposeReply>().items, "DeCompose");
        Decompose(onlyId);
        return refund;
    }

    /// <summary>Books one merge or many: the materials leave the bag. Returns the pieces that came out.</summary>
    public List<EquipmentData> BookMerge(Json reply)
    {
        var merged = reply.As<MergedGearReply>();
        var made = merged.levelUpList.ConvertAll(Read);
        Items.Gain(merged.addItems, "Compose");
        foreach (var used in merged.consumeList)
            RemoveEquipment(used.id);
        foreach (var piece in made)
        {
            // The player may have raised it or changed his gear since the press.
            if (bag.GetValueOrDefault(piece.id) is { } before)
                (piece.level, piece.isWear) = (before.level, before.isWear);
            AddEquipment(piece);
        }
        return made;
    }
}
