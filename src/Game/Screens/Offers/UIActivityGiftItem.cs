using Engine;
using Tables;

namespace Game;

/// <summary>A pack of the event, to be bought once.</summary>
public sealed class UIActivityGiftItem : Component
{
    const int Pictures = 3; // later packs share the largest

    public List<UIAwardItem> awardList;
    public Picture packImage;
    public Label priceText;
    public Element buyGo,
        overGo;

    [NonSerialized]
    ActivityGiftInfo m_Info;

    /// <summary>Shows the pack at that place, from 1.</summary>
    public void InitInfo(int position)
    {
        m_Info = Config._activityGiftConfig.GetInfoList()[position - 1];
        UIAwardItem.Fill(awardList, m_Info.awardList);
        packImage.Sprite = $"offer_event_pack_{Math.Min(position, Pictures)}";
        priceText.Text = Offers.Price(m_Info.id);
        Refresh();
    }

    /// <summary>Shows the price, or that the pack is bought.</summary>
    public void Refresh()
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
            }
        );
}
