using Engine;
using Tables;

namespace Game;

/// <summary>A task of the day. One that belongs to the gold pass is masked until the pass is bought.</summary>
public sealed class UIDailyTaskItem : TaskCell
{
    public Element sp_gold,
        passTagGo,
        passMaskGo;
    public Label mesText_2,
        scoreAwardText_2; // on the mask

    [NonSerialized]
    int m_TaskIndex;

    [NonSerialized]
    DailyTaskInfo m_TaskInfo;

    /// <summary>Whether only owners of the gold pass may claim this task.</summary>
    public bool IsPassTask() => m_TaskInfo.NeedsGoldPass;

    /// <summary>Shows the task of that row, or hides the cell if the task is not listed.</summary>
    public void InitData(int index)
    {
        m_TaskIndex = index;
        m_TaskInfo = Config._dailyTaskConfig.GetInfo(index)!;
        sp_gold.Shown = IsPassTask();
        passTagGo.Shown = sp_gold.Shown;
        passMaskGo.Shown = IsPassTask() && !Pass.GetPassRecord().isGoldPass;
        Refresh();
        mesText_2.Text = mesText.Text;
        scoreAwardText_2.Text = scoreAwardText.Text;
        Object.Shown = m_TaskInfo.IsInUse && (!IsPassTask() || Pass.CheckButtonShow());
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

    public void Btn_OnGetAwardClick()
    {
        if (IsPassTask() && !Pass.GetPassRecord().isGoldPass)
            return;
        claim.Send(
            (host, reply) => Send.GetDailyTaskAward(host, reply, m_TaskIndex),
            "Task_DailyTaskAward",
            CallBack_GetAward
        );
    }

    // The bar shows the points, so there is no award tip.
    void CallBack_GetAward(List<PropItem> items)
    {
        Pass.AddExp(m_TaskInfo.award.number);
        Tasks.GetDailyTaskAward(m_TaskIndex, m_TaskInfo.award.number);
    }

    public void Btn_OnUnLockedClick()
    {
        Screens.HideDlg(UIDlgId.Task);
        Screens.ShowDlg(UIDlgId.LoopPass);
    }
}
