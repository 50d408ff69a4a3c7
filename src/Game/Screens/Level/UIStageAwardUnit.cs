using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>What a star asks for, how far that is, and its reward.</summary>
public sealed class UIStageAwardUnit : Component
{
    const int PassText = 6100002,
        KillText = 6100003;

    public Element starGo,
        finishGo,
        usedGo,
        progressGo,
        parentGroup;
    public Label desText,
        fillText;
    public Bar fillImage;
    public UIAwardItem itemGo;

    [NonSerialized]
    int m_Index;

    [NonSerialized]
    BoxStageRewardInfo m_Info;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>Shows the star of that row, with its reward.</summary>
    public void InitData(int index)
    {
        m_Index = index;
        m_Info = Config._boxStageRewardConfig.GetInfo(index)!;
        UIAwardItem.Fill(itemGo, parentGroup, m_Info.passAward.Props());
        Refresh();
    }

    /// <summary>Shows how far the star is, and whether it can be claimed.</summary>
    public void Refresh()
    {
        var state = Boxes.GetBoxStageStarRecord(m_Index).state;
        var value = Boxes.GetBoxStageStarRecord(m_Index).value;
        starGo.Shown = state != ClaimState.Open;
        desText.ShowText(m_Info.IsForKills ? KillText : PassText, m_Info.targetValue);
        fillImage.Fill = (float)value / m_Info.targetValue;
        fillText.Text = $"{value}/{m_Info.targetValue}";
        progressGo.Shown = state == ClaimState.Open;
        finishGo.Shown = state == ClaimState.Done;
        usedGo.Shown = state == ClaimState.Claimed;
    }

    public void Btn_OnGetRewardClick()
    {
        if (Boxes.GetBoxStageStarRecord(m_Index).state != ClaimState.Done)
            return;
        claim.Send(
            (host, cb) => Send.GetBoxStageStarReaward(host, cb, m_Index),
            "BoxStageStar",
            items =>
            {
                Boxes.SetBoxStageStarRecord(m_Index);
                Analytics.DoStatistics_BoxStageStarReward(m_Index.ToString());
                if (!IsActive)
                    return;
                if (items.Count > 0)
                    Offers.ShowAward(items);
                Refresh();
            }
        );
    }
}
