/*
 * Draws one rung of the fund with its role level and three awards, and lets each award be claimed.
 * The rung hands its config row to the award cells as tracks 1, 2 and 3; each cell asks
 * ShopDataMgr whether its track is bought and its reward taken, and compares the role level
 * itself. Those three answers are kept in the cell and decide both the look and whether a click
 * does anything.
 */
using Engine;
using Tables;

namespace Game;

// A rung of the fund's ladder.
public sealed class UIFoundationItem : Component
{
    public Label levelText;
    public Element levelImage, fillGo_Down, fillGo_Up;
    public UIFoundationAwardItem freeAward, silverAward, goldAward;

    static ConfigAssetsMgr Tables => ConfigAssetsMgr.Instance;

    public void InitData(int index, bool isLast)
    {
        var row = Tables._foundationConfig.GetInfo(index)!;
        levelText.Text = row.roleLv.ToString();
        freeAward.InitData(row, 1, row.freeAward);
        silverAward.InitData(row, 2, row.silverAward);
        goldAward.InitData(row, 3, row.goldAward);
        levelImage.Grey = !IsReached(row.roleLv);
        fillGo_Down.Shown = !isLast;
        // The upper fill depends on the next rung: with rungs at levels 5 and 10, the one on rung
        // 5 shows from level 10 on, not at 9. The last rung has neither fill.
        fillGo_Up.Shown = !isLast && Tables._foundationConfig.GetInfo(index + 1) is { } next && IsReached(next.roleLv);
    }

    public static bool IsReached(int roleLv) => PlayerDataMgr.Instance.curRoleLevel >= roleLv;

    /// <summary>
    /// Only the awards are redrawn, because a purchase changes nothing about the level marks.
    /// </summary>
    public void RefreshState()
    {
        foreach (var award in (UIFoundationAwardItem[])[freeAward, silverAward, goldAward]) award.Refresh();
    }
}

public sealed class UIFoundationAwardItem : Component
{
    public Picture loadImage, iconImage;
    public Label numText;
    public Element overGo, lockedGo, finishGo, pictureGo;

    [NonSerialized] int foundationId;
    [NonSerialized] FoundationInfo f_Info;
    [NonSerialized] bool m_IsBuy, m_IsGetReward, m_IsFinish;
    [NonSerialized] readonly Claim claim = new();

    static ShopDataMgr Shop => ShopDataMgr.Instance;

    public void InitData(FoundationInfo info, int foundationId, AwardClassInfo award)
    {
        (f_Info, this.foundationId) = (info, foundationId);
        if (ConfigAssetsMgr.Instance._itemConfig.GetInfo(award.itemId) is { } item) (loadImage.Sprite, iconImage.Sprite) = (item.loadSpName, item.iconName);
        numText.Text = $"x{Common.ConvertIntToString(award.number)}";
        Refresh();
    }

    public void Refresh()
    {
        m_IsBuy = Shop.GetFoundationBuyType(foundationId, f_Info.roundId);
        m_IsGetReward = Shop.CheckFoundationRewardState(f_Info.roundId, foundationId, f_Info.roleLv);
        m_IsFinish = UIFoundationItem.IsReached(f_Info.roleLv);
        RefreshActive();
    }

    public void RefreshActive()
    {
        overGo.Shown = m_IsBuy && m_IsGetReward;
        lockedGo.Shown = !m_IsBuy;
        finishGo.Shown = m_IsBuy && !m_IsGetReward && m_IsFinish;
        pictureGo.Grey = !m_IsFinish;
    }

    public void Btn_OnGetAwardClick()
    {
        // The cell may be filled with another page's rung before the reply comes, so the row is
        // held here. The track number needs no copy, since a cell is given the same one each time.
        var step = f_Info;
        // The server counts tracks from 0, so free, silver and gold go out as 0, 1 and 2, while
        // ShopDataMgr is given 1, 2 and 3.
        if (m_IsBuy && !m_IsGetReward && m_IsFinish)
            claim.Send((host, reply) => ServerSystem.Instance.GetFoundationReward_New(host, reply, step.roundId, foundationId - 1, step.roleLv), "FoundatinGet", items =>
            {
                Shop.GetFoundationAward(step.roleLv, foundationId, step.roundId);
                if (!IsActive) return;
                Offers.ShowAward(items);
                Refresh();
            });
    }
}
