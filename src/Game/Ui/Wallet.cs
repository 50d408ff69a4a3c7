using Tables;

namespace Game;

// What every button with a price in diamonds asks first.
public static class Wallet
{
    public static int Diamonds => Currencies.GetCurrencyByType(Enums.CurrencyType.Diamond);

    // Says so when they are too few.
    public static bool HasDiamonds(int price)
    {
        if (Diamonds >= price)
            return true;
        Overlay.ShowCommonTipsEffect(Words.TooFewDiamonds);
        return false;
    }

    // Shows where there are more of them. "place" names who asks.
    public static bool HasDiamonds(int price, string place)
    {
        if (Diamonds >= price)
            return true;
        Screens.ShowTip(UITipId.DiamondBuy, Params.Factory.Create(place));
        return false;
    }
}
