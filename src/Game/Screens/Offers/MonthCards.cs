/*
 * Shows month card items in a panel, the shop and a tip, and a no-ads button that leads to the
 * tip. Each of the three hosts hands itself to its items through InitData whenever it is opened.
 * The panel draws what is already known, then asks the server and draws again from the reply. The
 * button passes isPauseGame on to the tip, which holds the battle under its own name until it is
 * disabled.
 */
using Engine;

namespace Game;

// The three cards side by side, over the level page.
public sealed class UIMonthCardPanel : Component, IMonthCardHost
{
    const int RedPoints = 3;

    public List<UIMonthCardItem> itemList;

    public string Scene => "CardPanel";

    protected override void Enabled()
    {
        Fill();
        RefreshDataStatue();
    }

    void Fill()
    {
        foreach (var item in itemList) item.InitData(this);
    }

    public void RefreshDataStatue() => ServerSystem.Instance.MonthCardStatue(this, reply =>
    {
        ShopDataMgr.Instance.LoadingMonthData(reply);
        Fill();
    });

    public void Btn_OnCloseClick()
    {
        UIPage.Close(this);
        WindowNodeControl.Instance.RefreshState(RedPoints);
        WindowNodeControl.Instance.OnDequeueActionInvoke();
    }
}

// The high card in the shop.
public sealed class UIHighMonthCard : Component, IMonthCardHost
{
    public List<UIMonthCardItem> cardItemList;

    public string Scene => "Shop";

    protected override void Enabled()
    {
        foreach (var item in cardItemList) item.InitData(this);
    }
}

// No more videos. With true the battle waits until the tip closes, whoever hides it.
public sealed class HightMonthCardTip : ScreenCycle, IMonthCardHost
{
    public List<UIMonthCardItem> cardItemList;

    public string Scene => "CardTip";

    protected override void SetParams(Params param)
    {
        InitCard();
        if (param.GetBool()) Halts.Instance.Begin(this);
        TAStatisticsControl.Instance.DoStatistics_WindowShow("HightMonthCardTip");
    }

    public void InitCard()
    {
        foreach (var item in cardItemList) item.InitData(this);
    }

    /// <summary>
    /// Hiding is enough here, because Disabled then ends the halt.
    /// </summary>
    public void BuySuccess() => Object.Hide();

    /// <summary>
    /// Runs on every hide, also after an opening with false, so End has to accept an owner that
    /// began nothing.
    /// </summary>
    protected override void Disabled() => Halts.Instance.End(this);
}

// "No ads": leads to the high card while none is active that skips them.
public sealed class UIFreeAdCtrl : Component
{
    const int NoAds = 5, ChapterWithout = 2;

    public Element adBtnGo;
    public bool isPauseGame;

    protected override void Enabled()
    {
        ShopDataMgr.Instance.OnMonthCardChangeAction += OnRefresh;
        OnRefresh();
    }

    /// <summary>
    /// Pairs with Enabled; without it each new showing would add another call of OnRefresh.
    /// </summary>
    protected override void Disabled() => ShopDataMgr.Instance.OnMonthCardChangeAction -= OnRefresh;

    /// <summary>
    /// With the limit at 2, chapter 2 still hides the button and chapter 3 is the first to show it.
    /// </summary>
    public void OnRefresh() => adBtnGo.Shown = !ShopDataMgr.Instance.IsActiveMothyCardSkill(NoAds) && PlayerDataMgr.Instance.curChapterId > ChapterWithout;
    public void Btn_OnShowClick() => UIMgr.Instance.ShowTip(UITipId.HighMonthCard, Params.Factory.Create(isPauseGame));
}
