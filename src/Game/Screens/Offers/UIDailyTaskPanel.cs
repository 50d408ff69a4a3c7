/*
 * Runs the daily task page: a row for each task, boxes that open at point thresholds, a bar and a
 * countdown. Enabling the page numbers rows and boxes from 1 and draws them from TaskDataMgr,
 * which holds the points and claim records they share. A claim goes to the server first; its reply
 * updates TaskDataMgr, the claimed row redraws itself, and then the panel redraws score, order and
 * boxes. A box not yet reached only previews its rewards.
 */
using Engine;
using Tables;

namespace Game;

// Each task gives points, and the points open boxes. Some tasks are for owners of the gold pass.
public sealed class UIDailyTaskPanel : Component
{
    public Label scoreText;
    public Picture fillImage;
    public List<UIDailyTaskActivityItem> scoreList;
    public CountdownText timeText;
    public UIDailyTaskItem itemGo;
    public Element groupTrans;

    [NonSerialized] List<UIDailyTaskItem>? itemList;

    static TaskDataMgr Tasks => TaskDataMgr.Instance;
    static ConfigAssetsMgr Tables => ConfigAssetsMgr.Instance;

    protected override void Enabled() => CreateAwardItem();

    /// <summary>
    /// The rows are copied only the first time; later openings fill the same ones again. They must
    /// be filled before ShowScore, whose sorting reads each row's task and state.
    /// </summary>
    public void CreateAwardItem()
    {
        itemList ??= CellList.Copies(itemGo, groupTrans, Tables._dailyTaskConfig.GetMaxNum());
        for (var i = 0; i < itemList.Count; i++) itemList[i].InitData(i + 1, this);
        for (var i = 0; i < scoreList.Count; i++) scoreList[i].InitData(i + 1, this);
        timeText.Set(Tasks.dailyTaskCD);
        ShowScore();
    }

    /// <summary>
    /// Works only inside a TaskDlg, as it also redraws the point on that dialog's first tab button.
    /// </summary>
    void ShowScore()
    {
        scoreText.Text = Tasks.curDailyTaskActivityNum.ToString();
        fillImage.Fill = CalculateScoreFill(Tasks.curDailyTaskActivityNum);
        RefreshSibling();
        Object.GetInParents<TaskDlg>()!.btnList[0].RefreshPoint();
    }

    // After a claim.
    public void RefreshFill()
    {
        // The rows are not redrawn here, so a claimed one must refresh itself beforehand, or the
        // sorting would use its old state.
        ShowScore();
        foreach (var box in scoreList) box.Refresh();
    }

    public static float CalculateScoreFill(int score) => Offers.Share(score, Tables._dailyRewardConfig.Rows.ConvertAll(row => row.value));

    // What can be claimed, what runs, what is done; tasks of the pass come last unless they can be claimed.
    public void RefreshSibling()
    {
        // Each lift goes above the one before, so the groups are lifted from the bottom up:
        // running tasks, then claimable ones, then claimable tasks of the pass, which end on top.
        itemList!.Lift(task => !task.IsPassTask() && task.recordState == ClaimState.Open);
        itemList!.Lift(task => !task.IsPassTask() && task.recordState == ClaimState.Done);
        itemList!.Lift(task => task.IsPassTask() && task.recordState == ClaimState.Done);
        for (var i = itemList!.Count - 1; i >= 0; i--)
            if (itemList[i].IsPassTask() && itemList[i].recordState != ClaimState.Done) itemList[i].Object.SetLast();
    }
}

public sealed class UIDailyTaskItem : TaskCell
{
    const int OfPass = 1, InUse = 1;

    public Element goldFrameGo, passTagGo, passMaskGo;
    public Label mesText_2, scoreAwardText_2;        // on the mask

    [NonSerialized] int m_TaskIndex;
    [NonSerialized] DailyTaskInfo m_TaskInfo;
    [NonSerialized] UIDailyTaskPanel m_Panel;

    static PassDataMgr Pass => PassDataMgr.Instance;

    public bool IsPassTask() => m_TaskInfo.taskTab == OfPass;

    public void InitData(int index, UIDailyTaskPanel panel)
    {
        (m_TaskIndex, m_Panel, m_TaskInfo) = (index, panel, ConfigAssetsMgr.Instance._dailyTaskConfig.GetInfo(index)!);
        goldFrameGo.Shown = passTagGo.Shown = IsPassTask();
        passMaskGo.Shown = IsPassTask() && !Pass.pRecord.isGoldPass;
        // Refresh writes the texts which the next line copies to the mask, so it has to run first.
        Refresh();
        (mesText_2.Text, scoreAwardText_2.Text) = (mesText.Text, scoreAwardText.Text);
        // A task of the pass also needs CheckButtonShow to agree; the others need only be in use.
        Object.Shown = m_TaskInfo.openState == InUse && (!IsPassTask() || Pass.CheckButtonShow());
    }

    public void Refresh()
    {
        var record = TaskDataMgr.Instance.GetDailyTaskRecord(m_TaskIndex) ?? new();
        Show(m_TaskInfo.desId, m_TaskInfo.value, record.curValue, m_TaskInfo.award.itemId, m_TaskInfo.award.number, record.statue);
    }

    // The points are shown by the bar; no tip tells of them.
    public void Btn_OnGetAwardClick()
    {
        if (IsPassTask() && !Pass.pRecord.isGoldPass) return;
        claim.Send((host, reply) => ServerSystem.Instance.GetDailyTaskAward(host, reply, m_TaskIndex), "Task_DailyTaskAward", _ =>
        {
            // The same number counts twice, as pass experience and as points of the day: a task
            // worth 10 adds 10 to each. Both are booked before the IsActive check, so a page
            // closed while waiting loses only the redraw.
            Pass.AddExp(m_TaskInfo.award.number);
            TaskDataMgr.Instance.GetDailyTaskAward(m_TaskIndex, m_TaskInfo.award.number);
            if (!IsActive) return;
            Refresh();
            m_Panel.RefreshFill();
        });
    }

    public void Btn_OnUnLockedClick()
    {
        UIMgr.Instance.HideDlg(UIDlgId.Task);
        UIMgr.Instance.ShowDlg(UIDlgId.LoopPass);
    }
}

public sealed class UIDailyTaskActivityItem : BoxCell
{
    public Label scoreText;

    [NonSerialized] DailyRewardInfo m_Info;
    [NonSerialized] UIDailyTaskPanel panel;

    static TaskDataMgr Tasks => TaskDataMgr.Instance;
    /// <summary>
    /// Reaching the value exactly is enough: a box at 40 points opens at 40, not at 39.
    /// </summary>
    bool IsReached => Tasks.curDailyTaskActivityNum >= m_Info.value;

    public void InitData(int index, UIDailyTaskPanel panel)
    {
        (this.panel, m_Info) = (panel, ConfigAssetsMgr.Instance._dailyRewardConfig.GetInfo(index)!);
        scoreText.Text = m_Info.value.ToString();
        Refresh();
    }

    public void Refresh() => Show(Tasks.IsCheckActivityState(m_Info.id), IsReached);

    public void Btn_OnGetRewardClicl()
    {
        if (Tasks.IsCheckActivityState(m_Info.id)) return;
        if (!IsReached) Offers.Preview(boxGo, m_Info.awardList);
        else claim.Send((host, reply) => ServerSystem.Instance.GetDailyTaskRecordAward(host, reply, m_Info.id), "Task_ScoreAward", items =>
        {
            Tasks.GetActivityAward(m_Info.id);
            if (!IsActive) return;
            Offers.ShowAward(items);
            panel.RefreshFill();
        });
    }
}
