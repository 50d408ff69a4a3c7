using Engine;
using Tables;

namespace Game;

public sealed class UIDailyTaskItem : TaskCell
{
    const int OfPass = 1,
        InUse = 1;

    public Element goldFrameGo,
        passTagGo,
        passMaskGo;
    public Label mesText_2,
        scoreAwardText_2; // on the mask

    [NonSerialized]
    int m_TaskIndex;

    [NonSerialized]
    DailyTaskInfo m_TaskInfo;

    [NonSerialized]
    UIDailyTaskPanel m_Panel;

    public bool IsPassTask() => m_TaskInfo.taskTab == OfPass;

    public void InitData(int index, UIDailyTaskPanel panel)
    {
        m_TaskIndex = index;
        m_Panel = panel;
        m_TaskInfo = Config._dailyTaskConfig.GetInfo(index)!;
        goldFrameGo.Shown = passTagGo.Shown = IsPassTask();
        passMaskGo.Shown = IsPassTask() && !Pass.GetPassRecord().isGoldPass;
        Refresh();
        (mesText_2.Text, scoreAwardText_2.Text) = (mesText.Text, scoreAwardText.Text);
        Object.Shown = m_TaskInfo.openState == InUse && (!IsPassTask() || Pass.CheckButtonShow());
    }

    public void Refresh()
    {
        var record = Tasks.GetDailyTaskRecord(m_TaskIndex) ?? new();
        Show(
            m_TaskInfo.desId,
            m_TaskInfo.value,
            record.curValue,
            m_TaskInfo.award.itemId,
            m_TaskInfo.award.number,
            record.statue
        );
    }

    // The points are shown by the bar; no tip tells of them.
    public void Btn_OnGetAwardClick()
    {
        if (IsPassTask() && !Pass.GetPassRecord().isGoldPass)
            return;
        claim.Send(
            (host, reply) => Send.GetDailyTaskAward(host, reply, m_TaskIndex),
            "Task_DailyTaskAward",
            _ =>
            {
                Pass.AddExp(m_TaskInfo.award.number);
                Tasks.GetDailyTaskAward(m_TaskIndex, m_TaskInfo.award.number);
                if (!IsActive)
                    return;
                Refresh();
                m_Panel.RefreshFill();
            }
        );
    }

    public void Btn_OnUnLockedClick()
    {
        Screens.HideDlg(UIDlgId.Task);
        Screens.ShowDlg(UIDlgId.LoopPass);
    }
}
