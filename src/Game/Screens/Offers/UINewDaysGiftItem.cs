using Engine;
using Tables;

namespace Game;

// What one day of a pack brings.
public sealed class UINewDaysGiftItem : Component
{
    const int DayText = 1019001,
        Shining = 20100;

    public Label dayText;
    public Element groupTrans,
        parcharseGo,
        redPointGo,
        maskGo;
    public UIAwardItem itemGo;

    [NonSerialized]
    int m_PayId,
        m_DayId,
        state;

    [NonSerialized]
    NewDaysGiftDlg m_dlg;

    [NonSerialized]
    readonly Claim claim = new();

    public void InitData(int payId, int dayId, NewDaysGiftDlg dlg)
    {
        m_PayId = payId;
        m_DayId = dayId;
        m_dlg = dlg;
        dayText.Text = Texts.Format(DayText, dayId);
        foreach (
            var item in UIAwardItem.Fill(
                itemGo,
                groupTrans,
                Config._DaysGiftConfig.GetInfo(payId, dayId)?.awardList.Props() ?? []
            )
        )
        {
            item.SetEffect(item.m_Item.itemId > Shining);
            item.Enlarge(100);
        }
        Refresh();
    }

    public void Refresh()
    {
        state = Shop.CheckRoleGiftDayRewardState(m_PayId, m_DayId);
        parcharseGo.Shown = state == ClaimState.Claimed;
        redPointGo.Shown = maskGo.Shown = state == ClaimState.Done;
    }

    public void Btn_OnGetAwardClick()
    {
        var (payId, day) = (m_PayId, m_DayId);
        if (state == ClaimState.Done)
            claim.Send(
                (host, reply) => Send.GetNewRoleDaysReward(host, reply, day, payId),
                $"NewDaysGift{payId}",
                items =>
                {
                    Shop.GetNewRoleGiftDaysReward(payId, day);
                    if (!IsActive)
                        return;
                    if (items.Count > 0)
                        Offers.ShowAward(items);
                    m_dlg.RefreshAward();
                }
            );
    }
}
