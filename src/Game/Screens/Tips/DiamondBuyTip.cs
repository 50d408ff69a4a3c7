namespace Game;

/// <summary>A small shop for diamonds over whatever needed them. Its value is the name of that place.</summary>
public sealed class DiamondBuyTip : ScreenCycle
{
    public List<UIShopDiamondItem> dimaondsList;

    protected override void OnSetParams(Params param)
    {
        var window = "Fast_" + param.GetString();
        Analytics.DoStatistics_WindowShow("Diamond" + window);
        UIShopDiamondItem.Offer(this, dimaondsList, isEffect: window.Contains("Raffle"), window);
    }
}
