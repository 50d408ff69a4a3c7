using Engine;
using Tables;

namespace Game;

public sealed class UIDailyTaskActivityItem : BoxCell
{
    public Label scoreText;

    [NonSerialized]
    DailyRewardInfo m_Info;

    [NonSerialized]
    UIDailyTaskPanel panel;

    bool IsReached => Tasks.GetDailyTaskActivityNum() >= m_Info.value;

    public void InitData(int index, UIDailyTaskPanel panel)
    {
        this.panel = panel;
        m_Info = Config._dailyRewardConfig.GetInfo(index)!;
        scoreText.Text = m_Info.value.ToString();
        Refresh();
    }

    public void Refresh() => Show(Tasks.IsCheckActivityState(m_Info.id), IsReached);

    public void Btn_OnGetRewardClicl()
    {
        if (Tasks.IsCheckActivityState(m_Info.id))
            return;
        if (!IsReached)
            Offers.Preview(boxGo, m_Info.awardList);
        else
            claim.Send(
                (host, reply) => Send.GetDailyTaskRecordAward(host, reply, m_Info.id),
                "Task_ScoreAward",
                items =>
                {
                    Tasks.GetActivityAward(m_Info.id);
                    if (!IsActive)
                        return;
                    Offers.ShowAward(items);
                    panel.RefreshFill();
                }
            );
    }
}
