using Engine;
using Tables;

namespace Game;

public sealed class UIInvestAwardItem : Component
{
    public Element redPointGo,
        overGo,
        lockedGo;
    public UIAwardItem awardItem;

    [NonSerialized]
    int m_PageId,
        m_BlockId,
        state;

    [NonSerialized]
    readonly Claim claim = new();

    static InvestConfig Table => Config._InvestConfig;
    bool IsBuy => Invest.GetInvestItemData(m_PageId, m_BlockId) is { isBuy: true };

    public void InitData(int pageId, int blockId, int dayId)
    {
        m_PageId = pageId;
        m_BlockId = blockId;
        if (Table.GetInfo(pageId, blockId, dayId)?.awardList is [var award, ..])
            awardItem.InitData(new() { itemId = award.itemId, number = award.number });
        state = Invest.GetInvestAwardItemState(pageId, blockId, dayId);
        redPointGo.Shown = IsBuy && state == ClaimState.Done;
        overGo.Shown = IsBuy && state == ClaimState.Claimed;
        lockedGo.Shown = !IsBuy;
        awardItem.SetGrey(state == ClaimState.Open);
    }

    // One claim takes all days reached.
    public void Btn_OnGetAwardClick()
    {
        if (!IsBuy || state != ClaimState.Done)
            return;
        var (page, block) = (m_PageId, m_BlockId);
        var days = Math.Min(Invest.GetInvestBankRecord(page).logInDays, Table.GetMaxDay(page));
        claim.Send(
            (host, reply) => Send.GetInvestBankReward(host, reply, days, page, block),
            "GetInvestAward",
            items =>
            {
                Invest.GetInvestBlockAward(page, block);
                if (IsActive && items.Count > 0)
                    Offers.ShowAward(items);
            }
        );
    }
}
