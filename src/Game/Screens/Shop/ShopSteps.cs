using Engine;
using Tables;

namespace Game;

/// <summary>Small steps that the screens of the shop and its draws share.</summary>
public static class ShopSteps
{
    /// <summary>Whether the bag has a free cell for each of so many pets. If not, the player is told.</summary>
    public static bool HasPetCells(int pets)
    {
        if (Pets.ResidueCellNum() >= pets)
            return true;
        Screens.ShowTip(UITipId.PetCellResidue);
        return false;
    }

    /// <summary>Writes "-30%" for a price of seven tenths.</summary>
    public static string Discount(int tenths) => $"-{Tenths.FullPrice - tenths}0%";

    /// <summary>Writes the days and hours from now to an event's end, which is a saved date.</summary>
    public static string TimeRemaining(string endStr)
    {
        var left = (SavedDate.Read(endStr) ?? default) - World.Current.Clock.Now;
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        return Texts.Format(Words.DaysAndHours, left.Days, left.Hours);
    }

    /// <summary>Writes the texts one below the other.</summary>
    public static string Lines(params int[] textIds) => string.Concat(textIds.Select(id => Texts.Lookup(id) + "\n"));

    /// <summary>The text id of an item's name.</summary>
    public static int NameOf(int itemId) => Config._itemConfig.GetInfo(itemId)?.nameId ?? 0;

    /// <summary>Gives the pictures of a cell those of an item.</summary>
    public static void ShowItem(int itemId, Picture icon, Picture ground, Picture? frame = null)
    {
        if (Config._itemConfig.GetInfo(itemId) is not { } item)
            return;
        icon.Sprite = item.iconName;
        ground.Sprite = item.loadSpName;
        frame?.Sprite = item.frameName;
    }

    /// <summary>An item's quality, counted from 1, and whether it is a star piece. What has none counts as 1.</summary>
    public static (int Quality, bool IsStar) QualityOf(int itemId)
    {
        if (ItemConfig.IsEquipment(itemId) && Config._equipmentConfig.GetInfo(itemId) is { } piece)
            return ((int)piece.quality, piece.isSuperEquipment);
        if (ItemConfig.IsPet(itemId) && Config._petConfig.GetInfo(itemId) is { } pet)
            return ((int)pet.quality, false);
        return (1, false);
    }
}
