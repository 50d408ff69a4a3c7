using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// The new player's week: tasks whose score opens boxes, rewards for coming and for buying, and packs.
/// </summary>
public sealed class SevenDayDlg : ScreenCycle
{
    const string Countdown = "SevenDayDlg_CD";

    /// <summary>The pages, in the order of their tabs.</summary>
    public const int TaskPage = 0,
        LoginPage = 1,
        PackPage = 2,
        RechargePage = 3;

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
    public Element taskGroup;

    /// <summary>The prizes of the last targets and of the last pack, in the heads of their pages.</summary>
    public UIAwardItem lastDailyItem,
        lastPackItem,
        lastRechargeItem;

    [NonSerialized]
    List<UIDayAwardItem> taskList = [];

    [NonSerialized]
    readonly List<UISevenTargetItem> dailyRewardList = [],
        rechargeList = [];

    [NonSerialized]
    readonly List<UISevenGiftItem> buyList = [];

    [NonSerialized]
    int curPageId,
        shownDay;

    protected override void Created() => InitControl();

    void InitControl()
    {
        for (var i = 0; i < pageList.Count; i++)
            pageList[i].InitData(i, this);
    }

    protected override void Enabled() => OnEnablePanel();

    void OnEnablePanel()
    {
        Hear(Week.OnSevenDayRefreshAction, Refresh);
        Countdowns.Regist(
            Countdown,
            Week.GetRemainTime(),
            left => timeText.Text = CountdownText.DayForm(left),
            endAction: null
        );
        SelectPage(TaskPage);
    }

    protected override void Disabled() => Countdowns.Remove(Countdown);

    /// <summary>Shows one of the four pages.</summary>
    public void SelectPage(int pageId)
    {
        curPageId = pageId;
        if (pageId == TaskPage)
            NormalTask();
        Refresh();
        Element[] pages = [page_NormalTask, page_DayReward, page_Buy, page_Recharge];
        for (var i = 0; i < pages.Length; i++)
            pages[i].Shown = i == pageId;
    }

    void Refresh()
    {
        foreach (var page in pageList)
        {
            page.Selected(curPageId);
            page.RefreshRedPoint();
        }
        switch (curPageId)
        {
            case TaskPage:
                RefreshFill();
                break;
            case LoginPage:
                DailyTarget();
                break;
            case PackPage:
                BuyPanel();
                break;
            case RechargePage:
                RechagePanel();
                break;
        }
    }

    /// <summary>Opens the page of tasks on the current day.</summary>
    public void NormalTask() => SelectDay(Week.GetCurDay());

    /// <summary>Shows the tasks of a day, from 1.</summary>
    public void SelectDay(int day)
    {
        shownDay = day;
        CreateItem(day);
        foreach (var toggle in dayToggleList)
            toggle.RefreshSelect(day);
    }

    /// <summary>Makes the rows of a day's tasks anew.</summary>
    public void CreateItem(int dayId)
    {
        foreach (var old in taskList)
            old.Object.Destroy();
        var tasks = Config._sevenTaskConfig.GetInfoList(dayId);
        taskList = CellList.Copies(taskItem, taskGroup, tasks.Count);
        for (var i = 0; i < tasks.Count; i++)
            taskList[i].InitData(tasks[i].index);
        RefreshSibling();
    }

    /// <summary>Redraws the score with its boxes, the days, and the tasks of the day that is shown.</summary>
    public void RefreshFill()
    {
        scoreText.Text = Week.GetCurScore().ToString();
        fillImage.Fill = CalculateScoreFill(Week.GetCurScore());
        for (var i = 0; i < scoreList.Count; i++)
            scoreList[i].InitData(i + 1);
        foreach (var day in dayToggleList)
        {
            day.OnRefresh(Week.GetCurDay(), this);
            day.RefreshSelect(shownDay);
        }
        taskList.ForEach(task => task.Refresh());
        RefreshSibling();
    }

    /// <summary>How full the bar is with this score, from 0 to 1.</summary>
    public static float CalculateScoreFill(int score) =>
        Offers.Share(score, Config._sevenRewardConfig.Rows.ConvertAll(row => row.scoreNum));

    // Tasks that can be claimed come first, claimed ones last.
    void RefreshSibling()
    {
        taskList.Lift(task => task.recordState == ClaimState.Open);
        taskList.Lift(task => task.recordState == ClaimState.Done);
    }

    void DailyTarget() => ShowTargets(SevenTargetType.Logins, dailyRewardList, dailyItemGo, lastDailyItem);

    void RechagePanel() => ShowTargets(SevenTargetType.MoneySpent, rechargeList, rechargeItemGo, lastRechargeItem);

    void ShowTargets(int type, List<UISevenTargetItem> cells, UISevenTargetItem template, UIAwardItem lastPrize)
    {
        var rows = Config._SevenTargetConfig.GetInfoList(type);
        cells.Fill(template, rows, (cell, row) => cell.InitData(row.index, this));
        lastPrize.InitData(rows[^1].awardList.Props()[0]);
    }

    void BuyPanel()
    {
        buyList.Fill(
            buyItemGo,
            FixedPayIds.SevenDayPacks.Index(),
            (cell, pack) => cell.InitData(pack.Item, size: pack.Index + 1)
        );
        lastPackItem.InitData(Config._payConfig.GetInfo(FixedPayIds.SevenDayPacks.Last())!.awardList[^1].Prop());
    }

    public override void Btn_OnCloseClick()
    {
        Host.RefreshState(RedPointGroup.SevenDays);
        Object.Hide();
    }
}

/// <summary>The tab of one of the week's pages.</summary>
public sealed class UISevenPageItem : Component
{
    public Element selectGo,
        redPointGo;

    [NonSerialized]
    int m_PageId;

    [NonSerialized]
    SevenDayDlg m_Dlg;

    public void InitData(int pageId, SevenDayDlg dlg)
    {
        m_PageId = pageId;
        m_Dlg = dlg;
    }

    public void RefreshRedPoint() =>
        redPointGo.Shown = m_PageId switch
        {
            SevenDayDlg.TaskPage => Week.CheckSevenDayRedPoint(),
            SevenDayDlg.LoginPage => Week.CheckSevenDayTargetRedPoint(SevenTargetType.Logins),
            SevenDayDlg.RechargePage => Week.CheckSevenDayTargetRedPoint(SevenTargetType.MoneySpent),
            _ => false,
        };

    public void Selected(int pageId) => selectGo.Shown = pageId == m_PageId;

    public void Btn_OnSelectClick() => m_Dlg.SelectPage(m_PageId);
}
