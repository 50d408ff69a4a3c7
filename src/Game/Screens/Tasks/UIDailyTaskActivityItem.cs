using Engine;
using Tables;

namespace Game;

/// <summary>A box on the bar of the day's points.</summary>
public sealed class UIDailyTaskActivityItem : BoxCell
{
    public Label scoreText;

    [NonSerialized]
    DailyRewardInfo m_Info;

    bool IsReached => Tasks.GetDailyTaskActivityNum() >= m_Info.value;

    /// <summary>Shows the box of that row with the points that it takes.</summary>
    public void InitData(int index)
    {
        m_Info = Config._dailyRewardConfig.GetInfo(index)!;
        scoreText.Text = m_Info.value.ToString();
        Refresh();
    }

    public void Refresh() => Show(Tasks.IsCheckActivityState(m_Info.id), IsReached);

    public void Btn_OnGetRewardClicl()
    {
        if (Tasks.IsCheckActivityState(m_Info.id))
            return;
        if (IsReached)
            claim.Send(
                (host, reply) => Send.GetDailyTaskRecordAward(host, reply, m_Info.id),
                "Task_ScoreAward",
                CallBack_Reward
            );
        else
            OpenShowAwardTip();
    }

    void OpenShowAwardTip() => Offers.Preview(boxGo, m_Info.awardList);

    void CallBack_Reward(List<PropItem> items)
    {
        Tasks.GetActivityAward(m_Info.id);
        if (IsActive)
            Offers.ShowAward(items);
    }
}
