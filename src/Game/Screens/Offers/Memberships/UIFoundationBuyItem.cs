using Engine;

namespace Game;

// One of the three tracks: free, or to be bought once a page.
public sealed class UIFoundationBuyItem : Component
{
    const int Free = 1,
        Silver = 2;

    public Label priceText;
    public Element purchaseGo,
        buyGo;

    [NonSerialized]
    int roundId,
        foundationId,
        payId = 201;

    [NonSerialized]
    UIFoundationPanel foundationPanel;

    public void InitData(UIFoundationPanel panel, int roundId, int foundationId)
    {
        foundationPanel = panel;
        this.roundId = roundId;
        this.foundationId = foundationId;
        if (foundationId != Free && Config._foundationConfig.GetInfo(roundId, 0) is { } first)
        {
            payId = foundationId == Silver ? first.silverPayId : first.goldPayId;
            priceText.Text = Offers.Price(payId);
        }
        RefreshData();
    }

    public void RefreshData()
    {
        purchaseGo.Shown = Shop.GetFoundationBuyType(foundationId, roundId);
        buyGo.Shown = !purchaseGo.Shown;
    }

    // The ladder shows what it is good for; no tip tells of it.
    public void Btn_OnBuyClick()
    {
        var (round, track) = (roundId, foundationId);
        if (!Shop.GetFoundationBuyType(track, round))
            Offers.Buy(
                payId,
                "FoundationBuy",
                _ =>
                {
                    Shop.BuyFoundation(round, track);
                    Analytics.DoStatistics_FoundationActive(track.ToString());
                    foundationPanel.BuyRefresh();
                    RefreshData();
                }
            );
    }
}
