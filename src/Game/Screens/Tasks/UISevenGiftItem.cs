using Engine;

namespace Game;

/// <summary>A pack that can be bought a few times.</summary>
public sealed class UISevenGiftItem : Component
{
    public List<UIAwardItem> itemList;
    public Picture packImage;
    public Element buyBtnGo,
        soldOutGo;
    public Label priceText,
        countText;

    [NonSerialized]
    int m_PayId,
        buyLimit = 2;

    /// <summary>Shows the pack of a pay id.</summary>
    /// <param name="size">Its rank among the packs, from 1. The picture grows with it.</param>
    public void InitData(int payId, int size)
    {
        packImage.Sprite = $"offer_pack_{size}";
        m_PayId = payId;
        buyLimit = Settings.SevenGiftNum;
        priceText.Text = Offers.Price(payId);
        UIAwardItem.Fill(itemList, Config._payConfig.GetInfo(payId)?.awardList ?? [], 95);
        Refresh();
    }

    public void Refresh() => Offers.ShowBought(Week.GetGiftBuyTimes(m_PayId), buyLimit, countText, buyBtnGo, soldOutGo);

    public void Btn_OnBuyClick()
    {
        if (Week.GetGiftBuyTimes(m_PayId) < buyLimit)
            Offers.Buy(
                m_PayId,
                "SevenDayGift",
                items =>
                {
                    Week.BuyGift(m_PayId);
                    Offers.ShowAward(items);
                }
            );
    }
}
