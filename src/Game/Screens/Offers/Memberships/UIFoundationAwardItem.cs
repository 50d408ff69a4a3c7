/*
 * Shows one reward of the fund and lets the player claim it. InitData stores the rung and the
 * track, Refresh reads the three flags from Shop and the role level, and RefreshActive turns them
 * into marks. A press uses the same flags, so they must be refreshed after a purchase or claim.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>The reward of one track on a rung of the fund.</summary>
public sealed class UIFoundationAwardItem : Component
{
    public Picture loadImage,
        iconImage;
    public Label numText;
    public Element overGo,
        lockedGo,
        finishGo,
        pictureGo;

    [NonSerialized]
    int foundationId;

    [NonSerialized]
    FoundationInfo f_Info;

    [NonSerialized]
    bool m_IsBuy,
        m_IsGetReward,
        m_IsFinish;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>Shows a rung's reward on that <see cref="FoundationTrackType"/>.</summary>
    public void InitData(FoundationInfo info, int foundationId, AwardClassInfo award)
    {
        // Rung and track must be set before Refresh, which looks up the flags by them.
        f_Info = info;
        this.foundationId = foundationId;
        if (Config._itemConfig.GetInfo(award.itemId) is { } item)
        {
            loadImage.Sprite = item.loadSpName;
            iconImage.Sprite = item.iconName;
        }
        numText.Text = $"x{Common.ConvertIntToString(award.number)}";
        Refresh();
    }

    /// <summary>Shows whether the reward is locked, out of reach, ready or taken.</summary>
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
        // The grey depends on the level alone, so a reached reward has its colour even while its
        // track is locked.
        pictureGo.Grey = !m_IsFinish;
    }

    public void Btn_OnGetAwardClick()
    {
        var step = f_Info;
        // The request counts tracks from 0 and Shop from 1: track 2 is sent as 1 but booked as 2.
        if (m_IsBuy && !m_IsGetReward && m_IsFinish)
            claim.Send(
                (host, reply) => Send.GetFoundationReward_New(host, reply, step.roundId, foundationId - 1, step.roleLv),
                "FoundatinGet",
                items =>
                {
                    Shop.GetFoundationAward(step.roleLv, foundationId, step.roundId);
                    if (IsActive)
                        Offers.ShowAward(items);
                }
            );
    }
}
