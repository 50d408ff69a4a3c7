using Engine;

namespace Game;

/// <summary>A pack of tickets for money, which can be bought a few times in each raffle.</summary>
public sealed class UIRaffleBuyItem : Component
{
    const int PackText = 7040019;

    public List<UIAwardItem> itemList;
    public Picture iconImage;
    public Element buyBtnGo,
        purchaseGo;
    public Label priceText,
        buyTimesText,
        mesText;

    [NonSerialized]
    int m_PayId;

    static int buyLimit => Settings.NewRaffleGiftNum;

    /// <summary>Shows the pack of a pay id.</summary>
    /// <param name="size">Its rank among the packs, from 1. The picture grows with it.</param>
    public void InitData(int payId, int size)
    {
        iconImage.Sprite = $"ticket_pack_{size}";
        m_PayId = payId;
        priceText.Text = Offers.Price(payId);
        mesText.TextId = PackText;
        UIAwardItem.Fill(itemList, Config._payConfig.GetInfo(payId)?.awardList ?? [], portrait: 95);
        Refresh();
    }

    public void Refresh() =>
        Offers.ShowBought(Raffle.GetBuyGiftTimes(m_PayId), buyLimit, buyTimesText, buyBtnGo, purchaseGo);

    public void Btn_OnBuyClick()
    {
        if (Raffle.GetBuyGiftTimes(m_PayId) < buyLimit)
            Offers.Buy(
                m_PayId,
                "NewRaffleGift",
                gains =>
                {
                    Offers.ShowAward(gains);
                    Raffle.BuyRaffleGift(m_PayId);
                }
            );
    }
}
