using Engine;
using Tables;

namespace Game;

/// <summary>A prize for the week's score: a box, or a piece of equipment that is worth showing.</summary>
public sealed class UIScoreAwardItem : BoxCell
{
    const int Equipment = 1;

    public Label scoreText;
    public UIEquipmentItem equipmentItem;

    [NonSerialized]
    SevenRewardInfo m_Info;

    bool IsTaken => Week.GetScoreAwardState(m_Info.index);
    bool IsReached => Week.GetCurScore() >= m_Info.scoreNum;

    /// <summary>Shows the prize of that row with the score that it takes.</summary>
    public void InitData(int index)
    {
        m_Info = Config._sevenRewardConfig.GetInfo(index)!;
        scoreText.Text = m_Info.scoreNum.ToString();
        equipmentItem.Object.Shown = m_Info.showType == Equipment;
        if (m_Info.showType == Equipment)
            equipmentItem.InitDataShow(m_Info.awardList[0].itemId);
        Refresh();
    }

    public void Refresh()
    {
        Show(IsTaken, IsReached);
        if (m_Info.showType == Equipment)
        {
            boxGo.Hide();
            boxOpenGo.Hide();
        }
    }

    public void Btn_OnGetRewardClicl()
    {
        if (IsTaken)
            return;
        if (IsReached)
            claim.Send(
                (host, reply) => Send.GetScoreAward(host, reply, m_Info.index),
                "SevenDay_ScoreAward",
                CallBack_Reward
            );
        else
            OpenShowAwardTip();
    }

    void OpenShowAwardTip()
    {
        if (m_Info.showType == Equipment)
            Screens.ShowTip(UITipId.ShowEquipment, Params.Factory.Create(m_Info.awardList[0].itemId));
        else
            Offers.Preview(boxGo, m_Info.awardList);
    }

    void CallBack_Reward(List<PropItem> items)
    {
        Week.AddScoreAwardState(m_Info.index);
        Analytics.DoStatistics_SevenDayAward_Score(m_Info.index.ToString(), Week.GetCurScore());
        if (IsActive)
            Offers.ShowAward(items);
    }
}
