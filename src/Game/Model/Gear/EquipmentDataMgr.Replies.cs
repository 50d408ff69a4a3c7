using Engine;
using Tables;

namespace Game;

// What the server's answers to the gear screens change in the bag.
public partial class EquipmentDataMgr
{
    /// <summary>Books the price and the levels of a piece that was raised. Returns how many levels it gained.</summary>
    public int BookLevelUp(int onlyId, Json reply)
    {
        var levels = reply["addLv"].Int;
        Items.Spend(reply["items"], "EquipmentLevelUp");
        LevelUp(onlyId, levels);
        return levels;
    }

    /// <summary>Puts a piece back to level 1. Returns the refund, which is granted.</summary>
    public List<PropItem> BookReset(int onlyId, Json reply)
    {
        var refund = Items.Gain(reply["items"], "DeCompose");
        Decompose(onlyId);
        return refund;
    }

    /// <summary>Books one merge or many: the materials leave the bag. Returns the pieces that came out.</summary>
    public List<EquipmentData> BookMerge(Json reply)
    {
        var made = reply["levelUpList"].Select(Read).ToList();
        Items.Gain(reply["addItems"], "Compose");
        foreach (var used in reply["consumeList"])
            RemoveEquipment(used["id"].Int);
        foreach (var piece in made)
            AddEquipment(piece);
        return made;
    }
}
