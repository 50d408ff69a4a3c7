using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>What one investment pays on one day.</summary>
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

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static InvestConfig Table => Config._InvestConfig;

    // Despite its name this is true when the investment is bought.
    bool isLocked => Invest.GetInvestItemData(m_PageId, m_BlockId) is { isBuy: true };

    /// <summary>Shows a block's payout for a day. All three count from 1.</summary>
    public void InitData(int pageId, int blockId, int dayId)
    {
        m_PageId = pageId;
        m_BlockId = blockId;
        if (Table.GetInfo(pageId, blockId, dayId)?.awardList is [var award, ..])
            awardItem.InitData(award.Prop());
        state = Invest.GetInvestAwardItemState(pageId, blockId, dayId);
        redPointGo.Shown = isLocked && state == ClaimState.Done;
        overGo.Shown = isLocked && state == ClaimState.Claimed;
        lockedGo.Shown = !isLocked;
        awardItem.SetDimmed(state == ClaimState.Open);
    }

    // One claim takes all days reached.
    public void Btn_OnGetAwardClick()
    {
        if (!isLocked || state != ClaimState.Done)
            return;
        var page = m_PageId;
        var block = m_BlockId;
        var days = InvestDataMgr.PaidDays(Invest.GetInvestBankRecord(page));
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
