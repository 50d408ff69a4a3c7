/*
 * Shows the rewards of one day of a pack and lets them be claimed. InitData picks the pack and day
 * and fills the awards; Refresh reads the day's state from Shop and keeps it, and the click goes
 * by that kept state.
 */
using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>What one day of a pack brings.</summary>
public sealed class UINewDaysGiftItem : Component
{
    const int Shining = Item.FirstPet + 100; // items above this id glow: pets, skins and gear

    public Label dayText;
    public Element groupTrans,
        parcharseGo,
        lockedGo,
        redPointGo,
        maskGo;
    public UIAwardItem itemGo;

    [NonSerialized]
    int m_PayId,
        m_DayId,
        state;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>Shows what a day of that pack brings.</summary>
    public void InitData(int payId, int dayId)
    {
        m_PayId = payId;
        m_DayId = dayId;
        dayText.Text = Texts.Format(Words.Day, dayId);
        var awards = Config._DaysGiftConfig.GetInfo(payId, dayId)!.awardList;
        foreach (var item in UIAwardItem.Fill(itemGo, groupTrans, awards.Props()))
        {
            // The limit itself does not glow, only ids above it.
            item.SetEffect(item.m_Item.itemId > Shining);
            item.Enlarge(100);
        }
        Refresh();
    }

    /// <summary>Shows whether the day is locked, ready or taken.</summary>
    public void Refresh()
    {
        // Open means the day is still locked, Done that it can be claimed, Claimed that it was
        // taken.
        state = Shop.CheckRoleGiftDayRewardState(m_PayId, m_DayId);
        lockedGo.Shown = state == ClaimState.Open;
        parcharseGo.Shown = state == ClaimState.Claimed;
        redPointGo.Shown = state == ClaimState.Done;
        maskGo.Shown = redPointGo.Shown;
    }

    public void Btn_OnGetAwardClick()
    {
        // Pack and day are held here, so that the reply is booked to the day that was clicked even
        // if InitData has since given this cell another.
        var payId = m_PayId;
        var day = m_DayId;
        if (state == ClaimState.Done)
            claim.Send(
                (host, reply) => Send.GetNewRoleDaysReward(host, reply, day, payId),
                $"NewDaysGift{payId}",
                items =>
                {
                    // Recorded before the check for an active screen, so closing it costs only the
                    // award display.
                    Shop.GetNewRoleGiftDaysReward(payId, day);
                    if (IsActive && items.Count > 0)
                        Offers.ShowAward(items);
                }
            );
    }
}
