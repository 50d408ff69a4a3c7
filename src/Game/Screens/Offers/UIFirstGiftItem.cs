using Engine;
using Protocol;

namespace Game;

/// <summary>
/// One day of a first gift that comes day by day. No screen places it: the dialog gives its gift at once.
/// </summary>
public sealed class UIFirstGiftItem : Component
{
    public Label dayText;

    /// <summary>Shown before any purchase, and after it while the day has not come.</summary>
    public Element hintGo,
        keepingGo;
    public Element getBtnGo,
        purchasedGo,
        groupTrans;

    /// <summary>The brighter ground of the last day.</summary>
    public Element bulingLoadSp;
    public UIAwardItem itemGo;

    [NonSerialized]
    List<UIAwardItem>? itemList;

    [NonSerialized]
    int m_DayIndex = 1,
        m_StateId;

    [NonSerialized]
    bool m_IsBuy;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    public void InitData(int dayId)
    {
        m_DayIndex = dayId;
        var table = Config._firstGiftConfig;
        var isLast = dayId == table.Rows.Count;
        itemList ??= UIAwardItem.Fill(itemGo, groupTrans, table.GetInfo(dayId)!.awardList.Props());
        foreach (var item in itemList)
            item.SetEffect(isLast);
        bulingLoadSp.Shown = isLast;
        dayText.ShowText(Words.Day, dayId);
        Refresh(isBuy: false, ClaimState.Open);
    }

    /// <summary>Shows the day as locked, waiting, ready or taken.</summary>
    /// <param name="stateId">A <see cref="ClaimState"/>.</param>
    public void Refresh(bool isBuy, int stateId)
    {
        m_IsBuy = isBuy;
        m_StateId = stateId;
        hintGo.Shown = !isBuy;
        keepingGo.Shown = isBuy && stateId == ClaimState.Open;
        getBtnGo.Shown = isBuy && stateId == ClaimState.Done;
        purchasedGo.Shown = isBuy && stateId == ClaimState.Claimed;
    }

    /// <summary>Claims the day's rewards.</summary>
    public void Btn_OnBuyClick()
    {
        if (!m_IsBuy || m_StateId != ClaimState.Done)
            return;
        claim.Send(
            (host, reply) => Send.GetFirstBuyGift(host, reply, m_DayIndex),
            "FirstGiftGet",
            items =>
            {
                Offers.ShowAward(items);
                Refresh(m_IsBuy, ClaimState.Claimed);
                Analytics.DoStatistics_FirstGiftReceive(m_DayIndex.ToString());
            }
        );
    }
}
