using Engine;
using Tables;

namespace Game;

/// <summary>Diamonds for money. The first purchase of a pack may double it.</summary>
public sealed class UIShopDiamondItem : Component
{
    const int Pictures = 6;

    public int payId = FixedPayIds.FirstDiamondPack;
    public Picture iconImage;
    public Label numberText,
        payText,
        destribeText,
        doubleNumberText;
    public Element doubleGo;

    [NonSerialized]
    bool m_IsDouble,
        m_IsEffect = true;

    [NonSerialized]
    string windShowType = "Normal";

    int Number => Config._payConfig.GetInfo(payId)?.awardList.FirstOrDefault()?.number ?? 0;

    protected override void Enabled()
    {
        numberText.Text = Number.ToString();
        payText.Text = Offers.Price(payId);
        destribeText.TextId = Config._payConfig.GetInfo(payId)?.desLanguageId ?? 0;
        doubleNumberText.Text = $"+{Number}";
        iconImage.Sprite = $"diamond_pack_{Math.Clamp(payId - FixedPayIds.FirstDiamondPack + 1, 1, Pictures)}";
        Hear(Shop.OnDiamondPacksAction, () => Refresh(Shop.IsDoublePack(payId), m_IsEffect, windShowType));
        RefreshActive();
    }

    /// <summary>Tells the cells of a screen where they stand, and asks the server which packs count double.</summary>
    public static void Offer(Component screen, List<UIShopDiamondItem> cells, bool isEffect, string windStr)
    {
        foreach (var cell in cells)
            cell.Refresh(Shop.IsDoublePack(cell.payId), isEffect, windStr);
        Send.DiamondDataList(screen, Shop.LoadingDiamondData);
    }

    public void RefreshActive() => doubleGo.Shown = m_IsDouble;

    /// <summary>Shows whether the pack counts double, and notes how a purchase is to be shown and reported.</summary>
    /// <param name="isEffect">Whether bought diamonds fly to their counter.</param>
    /// <param name="windStr">What the analytics call the screen that holds the cell.</param>
    public void Refresh(bool isDouble, bool isEffect, string windStr)
    {
        m_IsDouble = isDouble;
        m_IsEffect = isEffect;
        windShowType = windStr;
        RefreshActive();
    }

    public void Btn_OnBuyClick() =>
        Offers.Buy(
            payId,
            "ShopBuyDiamond" + windShowType,
            _ =>
            {
                Shop.BuyDiamondPack(payId);
                Analytics.DoStatistics_StoreBuy(
                    "ShopDiamond" + windShowType,
                    $"Diamond{payId}",
                    Number,
                    "Money",
                    (float)Config._payConfig.PriceOf(payId)
                );
                if (m_IsEffect)
                    Overlay.CreateCurrencyEffect(Item.Diamonds, (Element)Object);
            }
        );
}
