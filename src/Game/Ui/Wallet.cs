using Engine;
using Tables;

namespace Game;

/// <summary>Checks a price in diamonds before a purchase, and tells the player when he has too few.</summary>
public static class Wallet
{
    /// <summary>The balance of diamonds.</summary>
    public static int Diamonds => Currencies.GetCurrencyByType(Enums.CurrencyType.Diamond);

    /// <summary>
    /// Whether the diamonds cover the price. If not, a toast says so. Whoever taps on from something else buys nothing.
    /// </summary>
    public static bool HasDiamonds(int price)
    {
        if (IsByHabit(price))
            return false;
        if (Diamonds >= price)
            return true;
        Overlay.ShowCommonTipsEffect(Words.TooFewDiamonds);
        return false;
    }

    /// <summary>
    /// The same, but the diamond packs open if there are too few; "place" tells analytics from where.
    /// </summary>
    public static bool HasDiamonds(int price, string place)
    {
        if (IsByHabit(price))
            return false;
        if (Diamonds >= price)
            return true;
        Screens.ShowTip(UITipId.DiamondBuy, Params.Factory.Create(place));
        return false;
    }

    static bool IsByHabit(int price) => price > 0 && Ui.Current.IsTappedOn;
}
