using Engine;
using Tables;

namespace Game;

public sealed class UIActivityGiftItem : Component
{
    public List<UIAwardItem> awardList;
    public Label priceText;
    public Element buyGo,
        overGo;

    [NonSerialized]
    ActivityGiftInfo m_Info;

    [NonSerialized]
    ActivityGiftPanel agPanel;

    public void InitInfo(int position, ActivityGiftPanel panel)
    {
        agPanel = panel;
        m_Info = Config._activityGiftConfig.GetInfoList()[position - 1];
        UIAwardItem.Fill(awardList, m_Info.awardList);
        priceText.Text = Offers.Price(m_Info.id);
        Refresh();
    }

    void Refresh()
    {
        overGo.Shown = Shop.IsCheckActivityGiftBuy(m_Info.id);
        buyGo.Shown = !overGo.Shown;
    }

    public void Btn_OnBuyClick() =>
        Offers.Buy(
            m_Info.id,
            "ActivityGift",
            items =>
            {
                Shop.BuyActivityGift(m_Info.id);
                if (items.Count > 0)
                    Offers.ShowAward(items);
                if (!IsActive)
                    return;
                Refresh();
                agPanel.RefreshScore();
            }
        );
}
