using Engine;
using Tables;

namespace Game;

// Small steps that the screens of the shop share.
public static class ShopSteps
{
    const int NotEnoughDiamonds = 9010006;

    public static int Diamonds => CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond);

    // Says so when they are too few.
    public static bool HasDiamonds(int price)
    {
        if (Diamonds >= price) return true;
        Toast(NotEnoughDiamonds);
        return false;
    }

    // Pets need a free cell each.
    public static bool HasPetCells(int pets)
    {
        if (PetDataMgr.Instance.ResidueCellNum() >= pets) return true;
        UIMgr.Instance.ShowTip(UITipId.PetCellResidue);
        return false;
    }

    public static void Toast(int textId) => UIDynamicEffectMgr.Instance.ShowCommonTipsEffect(textId);

    public static string Format(int textId, params ReadOnlySpan<object?> filling) => string.Format(NumberText.Plain, Texts.Lookup(textId), filling);

    // "-30%" for a price of seven tenths.
    public static string Discount(int tenths) => $"-{10 - tenths}0%";

    // Days and hours to the end of an event.
    public static string DaysLeft(string end)
    {
        const int daysText = 9010014;
        var left = (SavedDate.Read(end) ?? default) - World.Current.Clock.Now;
        return left > TimeSpan.Zero ? Format(daysText, left.Days, left.Hours) : Format(daysText, 0, 0);
    }

    // 01:02:03:04, the days first.
    public static string LongClock(double seconds)
    {
        var s = Math.Max((int)seconds, 0);
        return $"{s / 86400:D2}:{s / 3600 % 24:D2}:{s / 60 % 60:D2}:{s % 60:D2}";
    }

    public static ItemInfo? Item(int itemId) => ConfigAssetsMgr.Instance._itemConfig.GetInfo(itemId);

    public static bool IsEquipment(int itemId) => itemId is >= 1010101 and <= 1069999;
    public static bool IsPet(int itemId) => itemId is >= 20000 and <= 29999;

    // Its colour and whether it is a star piece. What has no quality counts as white.
    public static (int Quality, bool IsStar) QualityOf(int itemId)
    {
        var tables = ConfigAssetsMgr.Instance;
        if (IsEquipment(itemId) && tables._equipmentConfig.GetInfo(itemId) is { } piece) return ((int)piece.quality, piece.isSuperEquipment);
        if (IsPet(itemId) && tables._petConfig.GetInfo(itemId) is { } pet) return ((int)pet.quality, false);
        return (1, false);
    }
}
