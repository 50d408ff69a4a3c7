using Engine;
using Protocol;

namespace Game;

/// <summary>The dialog of the day's tasks and the long-term goals.</summary>
public sealed class TaskDlg : ScreenCycle
{
    public const int Daily = 1,
        Achievements = 2;

    public UIDailyTaskPanel dailyPanel;
    public UIAchievementPanel achievementPanel;
    public List<UITaskBtn> btnList;

    [NonSerialized]
    int curSelectId;

    protected override void Created()
    {
        foreach (var btn in btnList)
            btn.InitData(this);
    }

    protected override void Enabled()
    {
        curSelectId = 0;
        SelectBtn(Daily);
    }

    /// <summary>Shows the page with this id. A page fills itself each time it comes up.</summary>
    public void SelectBtn(int id)
    {
        if (id == curSelectId)
            return;
        curSelectId = id;
        foreach (var btn in btnList)
            btn.Select(id);
        dailyPanel.Object.Shown = id == Daily;
        achievementPanel.Object.Shown = id == Achievements;
    }

    public override void Btn_OnCloseClick()
    {
        dailyPanel.Btn_OnCloseClick();
        Object.Hide();
        Host.RefreshState(RedPointGroup.Tasks);
    }
}

/// <summary>The tab of the daily tasks or of the goals.</summary>
public sealed class UITaskBtn : Component
{
    public int btn_type = TaskDlg.Daily;
    public Element redPointGo,
        selectGo;

    [NonSerialized]
    TaskDlg taskDlg;

    public void InitData(TaskDlg dlg) => taskDlg = dlg;

    protected override void Enabled()
    {
        Hear(Tasks.OnTaskRefreshAction, RefreshPoint);
        RefreshPoint();
    }

    public void RefreshPoint() =>
        redPointGo.Shown =
            btn_type == TaskDlg.Daily ? Tasks.CheckRedPoint_DialyTask() : Tasks.CheckRedPoint_Achievement();

    public void Select(int id) => selectGo.Shown = id == btn_type;

    public void Btn_OnSelectClick() => taskDlg.SelectBtn(btn_type);
}
