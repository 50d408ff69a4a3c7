using System.Globalization;
using Engine;
using Tables;

namespace Game;

// Diamonds for money. The first purchase of a pack may double it.
public sealed class UIShopDiamondItem : Component
{
    public int payId = 101;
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
        payText.Text = Shop.GetShopPopupPrice(payId, 1);
        destribeText.TextId = Config._payConfig.GetInfo(payId)?.desLanguageId ?? 0;
        doubleNumberText.Text = $"+{Number}";
        RefreshActive();
    }

    public void RefreshActive() => doubleGo.Shown = m_IsDouble;

    public void Refresh(bool isDouble, bool isEffect, string windStr)
    {
        m_IsDouble = isDouble;
        m_IsEffect = isEffect;
        windShowType = windStr;
        RefreshActive();
    }

    public void Btn_OnBuyClick() =>
        Host.CreateOrder(
            payId,
            delivery =>
            {
                Items.Gain(delivery["items"], "ShopBuyDiamond" + windShowType);
                m_IsDouble = false;
                RefreshActive();
                Analytics.DoStatistics_StoreBuy(
                    "ShopDiamond" + windShowType,
                    $"Diamond{payId}",
                    Number,
                    "Money",
                    float.Parse(Config._payConfig.GetInfo(payId)?.price ?? "0", CultureInfo.InvariantCulture)
                );
                if (m_IsEffect)
                    Overlay.CreateCurrencyEffect(Item.Diamonds, (Element)Object);
            }
        );
}
