using Tables;

namespace Game;

/// <summary>Checks a price in diamonds before a purchase, and tells the player when he has too few.</summary>
public static class Wallet
{
    /// <summary>The balance of diamonds.</summary>
    public static int Diamonds => Currencies.GetCurrencyByType(Enums.CurrencyType.Diamond);

    /// <summary>Whether the diamonds cover the price. If not, a toast says so.</summary>
    public static bool HasDiamonds(int price)
    {
        if (Diamonds >= price)
            return true;
        Overlay.ShowCommonTipsEffect(Words.TooFewDiamonds);
        return false;
    }

    /// <summary>
    /// Whether the diamonds cover the price. If not, the diamond packs open; "place" tells analytics from where.
    /// </summary>
    public static bool HasDiamonds(int price, string place)
    {
        if (Diamonds >= price)
            return true;
        Screens.ShowTip(UITipId.DiamondBuy, Params.Factory.Create(place));
        return false;
    }
}
