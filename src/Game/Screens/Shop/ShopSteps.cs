using Engine;
using Tables;

namespace Game;

// Small steps that the screens of the shop share.
public static class ShopSteps
{
    // Pets need a free cell each.
    public static bool HasPetCells(int pets)
    {
        if (Pets.ResidueCellNum() >= pets)
            return true;
        Screens.ShowTip(UITipId.PetCellResidue);
        return false;
    }

    // "-30%" for a price of seven tenths.
    public static string Discount(int tenths) => $"-{10 - tenths}0%";

    // Days and hours to the end of an event.
    public static string DaysLeft(string end)
    {
        var left = (SavedDate.Read(end) ?? default) - World.Current.Clock.Now;
        return left > TimeSpan.Zero
            ? Texts.Format(Words.DaysAndHours, left.Days, left.Hours)
            : Texts.Format(Words.DaysAndHours, 0, 0);
    }

    public static ItemInfo? Item(int itemId) => Config._itemConfig.GetInfo(itemId);

    // Its colour and whether it is a star piece. What has no quality counts as white.
    public static (int Quality, bool IsStar) QualityOf(int itemId)
    {
        var tables = Config;
        if (ItemConfig.IsEquipment(itemId) && tables._equipmentConfig.GetInfo(itemId) is { } piece)
            return ((int)piece.quality, piece.isSuperEquipment);
        if (ItemConfig.IsPet(itemId) && tables._petConfig.GetInfo(itemId) is { } pet)
            return ((int)pet.quality, false);
        return (1, false);
    }
}
