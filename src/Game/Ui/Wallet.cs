using Tables;

namespace Game;

/// <summary>What every button with a price in diamonds asks first.</summary>
public static class Wallet
{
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
