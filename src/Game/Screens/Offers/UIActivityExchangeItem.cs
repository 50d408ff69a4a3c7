/*
 * Draws one row of the event's exchange and trades tokens for its goods. InitData sets the row and
 * its price, then Refresh picks the visible state from the purchases and tokens that Shop holds. A
 * click goes through the Exchanging claim of the ActivityGiftPanel above, which rows under the
 * same panel share.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>Something that the event's tokens buy, a few times each.</summary>
public sealed class UIActivityExchangeItem : Component
{
    public Label numberText,
        currencyNumText;
    public Picture currencyIconImage;
    public UIAwardItem targetItem;
    public Element exchangeBtnGo,
        exchangedGo,
        exchangeGo_no,
        costGo;

    [NonSerialized]
    ActivityExchangeInfo m_Info;

    /// <summary>Shows the goods of that row with their price.</summary>
    public void InitData(int index)
    {
        m_Info = Config._activityExchangeConfig.GetInfo(index)!;
        currencyIconImage.Sprite = Config._itemConfig.IconOf(m_Info.payItemId);
        currencyNumText.Text = Common.ConvertIntToString(m_Info.payItemNum);
        targetItem.InitData(new() { itemId = m_Info.targetItemId, number = m_Info.targetItemNum });
        Refresh();
    }

    /// <summary>Shows how many are left, and whether the tokens are enough.</summary>
    public void Refresh()
    {
        var bought = Shop.GetActivitySecoreExchangeData(m_Info.id).buyNum;
        var limit = m_Info.exchangeLimit;
        var isEnough = Shop.GetActivitySecoreNum() >= m_Info.payItemNum;
        numberText.Text = $"{limit - bought}/{limit}";
        // One of the three states shows. With a limit of 3 and 2 bought, the text is 1/3 and the
        // tokens decide between exchangeBtnGo and exchangeGo_no; at 3 bought only exchangedGo is
        // left and the price goes.
        exchangeBtnGo.Shown = bought < limit && isEnough;
        exchangedGo.Shown = bought >= limit;
        exchangeGo_no.Shown = bought < limit && !isEnough;
        costGo.Shown = bought < limit;
    }

    public void Btn_OnExchangClick() =>
        Object
            .GetInParents<ActivityGiftPanel>()!
            .Exchanging.Send(
                (host, reply) => Send.BuyActivityExchangeAward(host, reply, m_Info.id),
                "ActivityEchange",
                items =>
                {
                    // Comes before the statistics, which read the token count after this call, and
                    // runs even if the row is no longer active.
                    Shop.ToActivitySecoreExchange(m_Info.id, m_Info.payItemNum);
                    Analytics.DoStatistics_GetActivityScoreAwardClick(
                        m_Info.id.ToString(),
                        Shop.GetActivitySecoreNum()
                    );
                    if (IsActive && items.Count > 0)
                        Offers.ShowAward(items);
                }
            );
}
