namespace Game;

/// <summary>
/// Offers the diamond packs when the player has too few diamonds. Its parameter is the name of the place that needed
/// them, for analytics.
/// </summary>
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
