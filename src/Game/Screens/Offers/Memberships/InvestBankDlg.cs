using Engine;
using Tables;

namespace Game;

// Pay once, collect more on every login day.
public sealed class InvestBankDlg : ScreenCycle
{
    const string Countdown = "InvestBankDlg_CD";
    const int FirstPageText = 7210004,
        NextPageText = 7210019;

    public List<UIInvestPageItem> pageList;
    public List<UIInvestBuyItem> buyList;
    public Element groupTrans,
        cdTimeGo;
    public UIInvestDaysItem daysItemGo;
    public Label cdText,
        showText;

    [NonSerialized]
    List<UIInvestDaysItem> daysList = [];

    [NonSerialized]
    int curPageId = 1;

    protected override void Created()
    {
        daysItemGo.Object.Hide();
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
        Countdowns.Remove(Countdown);
    }

    public void SelectPage(int pageId)
    {
        curPageId = pageId;
        foreach (var page in pageList)
            page.Select(pageId);
        showText.TextId = pageId == 1 ? FirstPageText : NextPageText;
        RefreshPage();
    }

    public void RefreshPage()
    {
        var seconds = Invest.GetInvestBlockCDTime(curPageId);
        cdTimeGo.Shown = seconds > 0;
        if (seconds > 0)
            Countdowns.Regist(Countdown, seconds, left => cdText.Text = CountdownText.ClockForm(left), null);
        for (var i = 0; i < buyList.Count; i++)
            buyList[i].InitData(this, curPageId, i + 1);
        var days = Config._InvestConfig.GetMaxDay(curPageId);
        if (daysList.Count < days)
            daysList.AddRange(CellList.Copies(daysItemGo, groupTrans, days - daysList.Count));
        for (var i = 0; i < daysList.Count; i++)
        {
            daysList[i].Object.Shown = i < days;
            if (i < days)
                daysList[i].InitData(curPageId, i + 1);
        }
    }
}
