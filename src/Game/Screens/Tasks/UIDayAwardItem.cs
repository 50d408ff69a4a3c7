using Engine;
using Tables;

namespace Game;

/// <summary>A task of one of the seven days. It brings an item and points for the week's score.</summary>
public sealed class UIDayAwardItem : TaskCell
{
    public Label scoreText;

    [NonSerialized]
    SevenTaskInfo m_TaskInfo;

    /// <summary>Shows the task of that row.</summary>
    public void InitData(int index)
    {
        m_TaskInfo = Config._sevenTaskConfig.GetInfo(index)!;
        scoreText.Text = $"+{m_TaskInfo.scoreNum}";
        Refresh();
    }

    /// <summary>Shows how far the task is.</summary>
    public void Refresh()
    {
        var task = m_TaskInfo;
        var record = Week.GetTaskRecord(task.day, task.missionId) ?? new();
        Show(task.desId, task.targetNumber, record.num, task.itemId, task.itemNum, record.stateId);
    }

    public void Btn_OnGetAwardClick() =>
        claim.Send(
            (host, reply) => Send.GetSevenDayAward(host, reply, m_TaskInfo.index),
            "SevenDay_TaskAward",
            CallBack_GetAward
        );

    // The points are among the items, so the score has risen already.
    void CallBack_GetAward(List<PropItem> items)
    {
        Week.SetTaskRecord(m_TaskInfo.day, m_TaskInfo.missionId);
        Analytics.DoStatistics_SevenDayAward_Normal(
            Week.GetCurDay().ToString(),
            m_TaskInfo.day.ToString(),
            m_TaskInfo.index.ToString(),
            Week.GetCurScore()
        );
        if (!IsActive)
            return;
        Offers.ShowAward(items);
        Object.SetLast();
    }
}
