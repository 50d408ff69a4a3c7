using Tables;

namespace Game;

// What every button with a price in diamonds asks first.
public static class Wallet
{
    const int TooFewText = 9010006;

    public static int Diamonds => CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond);

    // Says so when they are too few.
    public static bool HasDiamonds(int price)
    {
        if (Diamonds >= price)
            return true;
        UIDynamicEffectMgr.Instance.ShowCommonTipsEffect(TooFewText);
        return false;
    }

    // Shows where there are more of them. "place" names who asks.
    public static bool HasDiamonds(int price, string place)
    {
        if (Diamonds >= price)
            return true;
        UIMgr.Instance.ShowTip(UITipId.DiamondBuy, Params.Factory.Create(place));
        return false;
    }
}
