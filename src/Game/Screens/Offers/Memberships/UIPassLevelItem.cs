using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// One level of the season with its two rewards. A claim takes the whole track up to the player's level.
/// </summary>
public sealed class UIPassLevelItem : Component
{
    public Label lvText;
    public Element loadImage,
        sp_01,
        sp_02,
        fillGo;
    public ShowLevelItem freeItem,
        goldItem;

    [NonSerialized]
    int m_Level;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static PassDataMgr.PassRecord m_Record => Pass.GetPassRecord();

    bool IsReached => m_Record.lv >= m_Level;
    bool IsFreeReady => IsReached && m_Record.freeRewardIndex < m_Level;
    bool IsGoldReady => IsReached && m_Record.isGoldPass && m_Record.goldRewardIndex < m_Level;

    /// <summary>Shows the two rewards of a level, from 1.</summary>
    public void InitData(int level)
    {
        m_Level = level;
        var row = Config._PassConfig.GetInfo(PassRowType.Level, level)!;
        lvText.Text = level.ToString();
        sp_01.Shown = level % 5 != 0;
        sp_02.Shown = level % 5 == 0;
        WriteAwardItem(freeItem.item, row.freeList);
        WriteAwardItem(goldItem.item, row.goldList);
    }

    static void WriteAwardItem(UIAwardItem item, List<AwardClassInfo> awards)
    {
        item.InitData(awards[0].Prop());
        item.Enlarge(135);
    }

    /// <summary>Shows whether each reward is out of reach, ready or taken.</summary>
    public void Refresh()
    {
        loadImage.Grey = !IsReached;
        fillGo.Shown = IsReached;
        freeItem.Show(IsReached, ClaimState.Of(m_Record.freeRewardIndex >= m_Level, IsFreeReady), isOwned: true);
        goldItem.Show(IsReached, ClaimState.Of(m_Record.goldRewardIndex >= m_Level, IsGoldReady), m_Record.isGoldPass);
    }

    public void Btn_OnFreeGetClick()
    {
        if (IsFreeReady)
            GetAwardServer(PassTrack.Free);
    }

    public void Btn_OnGoldGetClick()
    {
        if (IsGoldReady)
            GetAwardServer(PassTrack.Gold);
    }

    public void GetAwardServer(int type)
    {
        // The next level may be reached before the answer.
        var reached = Math.Min(Pass.freeMaxLevel, m_Record.lv);
        claim.Send(
            (host, reply) => Send.GetPassReward(host, reply, reached, type),
            "PassAward",
            items =>
            {
                Pass.GetRewardByType(type + 1, reached);
                // A level that was bought just before the press may be paid already.
                if (Math.Min(Pass.freeMaxLevel, m_Record.lv) != reached)
                    Send.GetPassData(Host, Pass.LoadingData);
                if (!IsActive)
                    return;
                Offers.ShowAward([
                    .. items
                        .GroupBy(item => item.itemId)
                        .Select(item => new PropItem { itemId = item.Key, number = item.Sum(one => one.number) }),
                ]);
            }
        );
    }
}
