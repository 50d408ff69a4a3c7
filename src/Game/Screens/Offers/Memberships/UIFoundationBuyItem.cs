using Engine;
using Tables;

namespace Game;

/// <summary>One of the three tracks: free, or to be bought once a page.</summary>
public sealed class UIFoundationBuyItem : Component
{
    public Label priceText;
    public Element purchaseGo,
        buyGo;

    [NonSerialized]
    int roundId,
        foundationId,
        payId = FixedPayIds.SilverFund;

    /// <summary>Shows a round's <see cref="FoundationTrackType"/> with its price.</summary>
    public void InitData(int roundId, int foundationId)
    {
        this.roundId = roundId;
        this.foundationId = foundationId;
        if (foundationId != FoundationTrackType.Free && Config._foundationConfig.GetInfo(roundId, 0) is { } first)
        {
            payId = foundationId == FoundationTrackType.Silver ? first.silverPayId : first.goldPayId;
            priceText.Text = Offers.Price(payId);
        }
        RefreshData();
    }

    /// <summary>Shows the price, or that the track is the player's.</summary>
    public void RefreshData()
    {
        purchaseGo.Shown = Shop.GetFoundationBuyType(foundationId, roundId);
        buyGo.Shown = !purchaseGo.Shown;
    }

    // The purchase shows no award tip: its rewards are claimed on the ladder.
    public void Btn_OnBuyClick()
    {
        var round = roundId;
        var track = foundationId;
        if (!Shop.GetFoundationBuyType(track, round))
            Offers.Buy(
                payId,
                "FoundationBuy",
                _ =>
                {
                    Shop.BuyFoundation(round, track);
                    Analytics.DoStatistics_FoundationActive(track.ToString());
                }
            );
    }
}
