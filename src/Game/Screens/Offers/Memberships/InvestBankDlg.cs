/*
 * Shows one page of the bank at a time, starting at page 1 on each opening. SelectPage stores the
 * page, and RefreshPage redraws tabs, countdown, offers and day rows from it. The refresh event of
 * Invest leads to the same redraw, so the chosen page survives it.
 */
using Engine;

namespace Game;

/// <summary>The bank: an investment is paid once and pays back on every login day.</summary>
public sealed class InvestBankDlg : ScreenCycle
{
    const string Countdown = "InvestBankDlg_CD";
    const int FirstPageText = 7210004,
        NextPageText = 7210019;

    public List<UIInvestPageItem> pageList;
    public List<UIInvestBuyItem> buyList;
    public Element cdTimeGo;
    public UIInvestDaysItem daysItemGo;
    public Label cdText,
        showText;

    [NonSerialized]
    readonly List<UIInvestDaysItem> daysList = [];

    [NonSerialized]
    int curPageId = 1;

    protected override void Created()
    {
        for (var i = 0; i < pageList.Count; i++)
            pageList[i].InitData(this, i + 1);
    }

    protected override void Enabled()
    {
        SelectPage(1);
        Hear(Invest.OnInvestAwardRefreshAction, RefreshPage);
    }

    protected override void Disabled()
    {
        // The countdown is kept under its key outside the dialog, so closing has to remove it.
        Countdowns.Remove(Countdown);
    }

    /// <summary>Shows a page of the bank, from 1.</summary>
    public void SelectPage(int pageId)
    {
        curPageId = pageId;
        showText.TextId = pageId == 1 ? FirstPageText : NextPageText;
        RefreshPage();
    }

    /// <summary>Redraws the tabs, the offers and the days of the chosen page.</summary>
    public void RefreshPage()
    {
        // The tabs are redrawn here too, since Select also renews their red points.
        foreach (var page in pageList)
            page.Select(curPageId);
        var seconds = Invest.GetInvestBlockCDTime(curPageId);
        cdTimeGo.Shown = seconds > 0;
        if (seconds > 0)
            Countdowns.Regist(Countdown, seconds, left => cdText.Text = CountdownText.ClockForm(left), endAction: null);
        for (var i = 0; i < buyList.Count; i++)
            buyList[i].InitData(this, curPageId, i + 1);
        // Days count from 1: a maximum of 7 gives rows for days 1 to 7.
        var days = Enumerable.Range(1, Config._InvestConfig.GetMaxDay(curPageId));
        daysList.Fill(daysItemGo, days, (row, day) => row.InitData(curPageId, day));
    }
}
