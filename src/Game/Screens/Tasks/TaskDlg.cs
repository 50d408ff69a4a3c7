using Engine;
using Tables;

namespace Game;

// The day's jobs, and the long-term goals.
public sealed class TaskDlg : ScreenCycle
{
    const int Daily = 1,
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

    // A panel fills itself each time it comes up.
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
        Object.Hide();
        Host.RefreshState(RedPointGroup.Tasks);
    }
}

public sealed class UITaskBtn : Component
{
    public int btn_type = 1;
    public Element redPointGo,
        selectGo;

    [NonSerialized]
    TaskDlg taskDlg;

    public void InitData(TaskDlg dlg)
    {
        taskDlg = dlg;
        RefreshPoint();
    }

    public void RefreshPoint() =>
        redPointGo.Shown = btn_type == 1 ? Tasks.CheckRedPoint_DialyTask() : Tasks.CheckRedPoint_Achievement();

    public void Select(int id) => selectGo.Shown = id == btn_type;

    public void Btn_OnSelectClick() => taskDlg.SelectBtn(btn_type);
}
