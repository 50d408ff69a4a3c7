using Engine;
using Tables;

namespace Game;

// The new player's week: tasks whose score opens boxes, rewards for coming and for buying, and packs.
public sealed class SevenDayDlg : ScreenCycle
{
    const string Countdown = "SevenDayDlg_CD";
    const int Logins = 1,
        Recharge = 2;
    static readonly int[] packs = [621, 622, 623, 624, 625, 626];

    public List<UISevenPageItem> pageList;
    public Element page_NormalTask,
        page_DayReward,
        page_Buy,
        page_Recharge;
    public Label timeText,
        scoreText;
    public Picture fillImage;
    public List<UIScoreAwardItem> scoreList;
    public List<UIDayToggle> dayToggleList;
    public UIDayAwardItem taskItem;
    public UISevenTargetItem dailyItemGo,
        rechargeItemGo;
    public UISevenGiftItem buyItemGo;
    public Element taskGroup,
        dailyGroup,
        rechargeGroup,
        buyGroup;

    [NonSerialized]
    List<UIDayAwardItem> taskList = [];

    [NonSerialized]
    List<UISevenTargetItem>? dailyRewardList,
        rechargeList;

    [NonSerialized]
    List<UISevenGiftItem>? buyList;

    protected override void Created()
    {
        foreach (var template in (Component[])[taskItem, dailyItemGo, rechargeItemGo, buyItemGo])
            template.Object.Hide();
        for (var i = 0; i < pageList.Count; i++)
            pageList[i].InitData(i, this);
    }

    protected override void Enabled()
    {
        Countdowns.Regist(Countdown, Week.GetRemainTime(), left => timeText.Text = CountdownText.DayForm(left), null);
        SelectPage(0);
    }

    protected override void Disabled() => Countdowns.Remove(Countdown);

    public void SelectPage(int pageId)
    {
        foreach (var page in pageList)
            page.Selected(pageId);
        Action[] fill = [NormalTask, DailyTarget, BuyPanel, RechagePanel];
        fill[pageId]();
        Element[] pages = [page_NormalTask, page_DayReward, page_Buy, page_Recharge];
        for (var i = 0; i < pages.Length; i++)
            pages[i].Shown = i == pageId;
    }

    public void NormalTask()
    {
        ShowScore();
        for (var i = 0; i < scoreList.Count; i++)
            scoreList[i].InitData(i + 1, this);
        CreateItem(Week.GetCurDay());
        foreach (var day in dayToggleList)
            day.OnRefresh(Week.GetCurDay(), this);
    }

    void ShowScore()
    {
        scoreText.Text = Week.GetCurScore().ToString();
        fillImage.Fill = CalculateScoreFill(Week.GetCurScore());
    }

    public static float CalculateScoreFill(int score) =>
        Offers.Share(score, Config._sevenRewardConfig.Rows.ConvertAll(row => row.scoreNum));

    public void CreateItem(int dayId)
    {
        foreach (var old in taskList)
            old.Object.Destroy();
        var tasks = Config._sevenTaskConfig.GetInfoList(dayId);
        taskList = CellList.Copies(taskItem, taskGroup, tasks.Count);
        for (var i = 0; i < tasks.Count; i++)
            taskList[i].InitData(tasks[i].index, this);
        RefreshSibling();
    }

    // What can be claimed, what runs, what is done.
    public void RefreshSibling()
    {
        taskList.Lift(task => task.recordState == ClaimState.Open);
        taskList.Lift(task => task.recordState == ClaimState.Done);
    }

    public void SelectDay(int day)
    {
        CreateItem(day);
        foreach (var toggle in dayToggleList)
            toggle.RefreshSelect(day);
    }

    // After a claim.
    public void RefreshFill()
    {
        ShowScore();
        foreach (var day in dayToggleList)
            day.RefreshRedPoint();
        foreach (var box in scoreList)
            box.Refresh();
        RefreshSibling();
    }

    public void DailyTarget() => Targets(ref dailyRewardList, Logins, dailyItemGo, dailyGroup);

    public void RechagePanel() => Targets(ref rechargeList, Recharge, rechargeItemGo, rechargeGroup);

    void Targets(ref List<UISevenTargetItem>? cells, int type, UISevenTargetItem template, Element group)
    {
        if (cells != null)
        {
            foreach (var cell in cells)
                cell.Refresh();
            return;
        }
        var rows = Config._SevenTargetConfig.GetInfoList(type);
        cells = CellList.Copies(template, group, rows.Count);
        for (var i = 0; i < rows.Count; i++)
            cells[i].InitData(rows[i].index, this);
    }

    public void BuyPanel()
    {
        if (buyList != null)
        {
            foreach (var cell in buyList)
                cell.Refresh();
            return;
        }
        buyList = CellList.Copies(buyItemGo, buyGroup, packs.Length);
        for (var i = 0; i < packs.Length; i++)
            buyList[i].InitData(packs[i]);
    }

    public override void Btn_OnCloseClick()
    {
        Host.RefreshState(RedPointGroup.SevenDays);
        Object.Hide();
    }
}

public sealed class UISevenPageItem : Component
{
    public Element selectGo,
        redPointGo;

    [NonSerialized]
    int m_PageId;

    [NonSerialized]
    SevenDayDlg m_Dlg;

    protected override void Enabled() => Hear(Week.OnSevenDayRefreshAction, RefreshRedPoint);

    public void InitData(int pageId, SevenDayDlg dlg)
    {
        m_PageId = pageId;
        m_Dlg = dlg;
        RefreshRedPoint();
    }

    public void RefreshRedPoint() =>
        redPointGo.Shown = m_PageId switch
        {
            0 => Week.CheckSevenDayRedPoint(),
            1 => Week.CheckSevenDayTargetRedPoint(1),
            3 => Week.CheckSevenDayTargetRedPoint(2),
            _ => false,
        };

    public void Selected(int pageId) => selectGo.Shown = pageId == m_PageId;

    public void Btn_OnSelectClick() => m_Dlg.SelectPage(m_PageId);
}
