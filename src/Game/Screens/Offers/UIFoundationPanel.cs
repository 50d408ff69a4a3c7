/*
 * Runs the growth fund: page tabs, the ladder of the chosen page and the buttons that buy its
 * tracks. A tab calls SelectRoundId, which stores the page, refills the rungs and the buy buttons,
 * and then redraws the tabs. Pages and tracks are both numbered from 1, by their place in the
 * lists. A purchase is recorded in ShopDataMgr first, and then the visible rungs and the button
 * redraw themselves from it.
 */
using Engine;

namespace Game;

// The growth fund: a ladder of role levels with a free, a silver and a gold reward on each rung, in four pages.
public sealed class UIFoundationPanel : Component
{
    const int RedPoints = 4;

    public List<UIFoundationRoundItem> roundItemList;
    public List<Element> foundShowList;
    public List<UIFoundationBuyItem> buyItemList;
    public Element groupTrans;
    public UIFoundationItem itemGo;

    [NonSerialized] int curRoundId = 1;
    [NonSerialized] List<UIFoundationItem> itemList = [];

    protected override void Created()
    {
        itemGo.Object.Hide();
        // The tabs get their panel and number once, before the first SelectRoundId redraws them.
        for (var i = 0; i < roundItemList.Count; i++) roundItemList[i].InitData(this, i + 1);
    }

    /// <summary>
    /// Each opening starts at the first page, whichever was left open.
    /// </summary>
    protected override void Enabled() => SelectRoundId(1);

    public void SelectRoundId(int roundId)
    {
        curRoundId = roundId;
        for (var i = 0; i < foundShowList.Count; i++) foundShowList[i].Shown = i + 1 == roundId;
        CreateItem();
        foreach (var round in roundItemList) round.RefreshShow(roundId);
        // The second page comes with its first level, the later ones are there to be longed for.
        roundItemList[1].Object.Shown = ShopDataMgr.Instance.CheckFoundationRoundActive(2);
    }

    public void CreateItem()
    {
        // The row cells are a pool that grows but does not shrink. Going from a page of 8 rungs to
        // one of 10 adds 2 cells; going back hides those 2.
        var ids = ConfigAssetsMgr.Instance._foundationConfig.GetIdList(curRoundId);
        if (itemList.Count < ids.Count) itemList.AddRange(CellList.Copies(itemGo, groupTrans, ids.Count - itemList.Count));
        for (var i = 0; i < itemList.Count; i++)
        {
            itemList[i].Object.Shown = i < ids.Count;
            if (i < ids.Count) itemList[i].InitData(ids[i], i == ids.Count - 1);
        }
        for (var i = 0; i < buyItemList.Count; i++) buyItemList[i].InitData(this, curRoundId, i + 1);
    }

    public void BuyRefresh()
    {
        // Hidden cells still hold a rung of an earlier page, or none, so they are passed over.
        foreach (var item in itemList)
            if (item.Object.Shown) item.RefreshState();
    }

    public void Btn_OnCloseClick()
    {
        WindowNodeControl.Instance.RefreshState(RedPoints);
        UIPage.Close(this);
        WindowNodeControl.Instance.OnDequeueActionInvoke();
    }
}

public sealed class UIFoundationRoundItem : Component
{
    public Element selectGo, redPointGo, lockedGo;

    [NonSerialized] int m_RoundId;
    [NonSerialized] UIFoundationPanel m_Panel;

    bool IsOpen => ShopDataMgr.Instance.CheckFoundationRoundActive(m_RoundId);

    public void InitData(UIFoundationPanel panel, int roundId) => (m_Panel, m_RoundId) = (panel, roundId);

    public void RefreshShow(int selected)
    {
        lockedGo.Shown = !IsOpen;
        selectGo.Shown = selected == m_RoundId;
        redPointGo.Shown = ShopDataMgr.Instance.CheckFoundationRedPoint(m_RoundId);
    }

    public void BtnOnSelectClick()
    {
        // A locked tab stays visible but ignores the click.
        if (IsOpen) m_Panel.SelectRoundId(m_RoundId);
    }
}

// One of the three tracks: free, or to be bought once a page.
public sealed class UIFoundationBuyItem : Component
{
    const int Free = 1, Silver = 2;

    public Label priceText;
    public Element purchaseGo, buyGo;

    [NonSerialized] int roundId, foundationId, payId = 201;
    [NonSerialized] UIFoundationPanel foundationPanel;

    static ShopDataMgr Shop => ShopDataMgr.Instance;

    public void InitData(UIFoundationPanel panel, int roundId, int foundationId)
    {
        (foundationPanel, this.roundId, this.foundationId) = (panel, roundId, foundationId);
        // The free track has no price. For the other two, the first row of the page supplies the
        // pay id, so one purchase covers the track's whole page.
        if (foundationId != Free && ConfigAssetsMgr.Instance._foundationConfig.GetInfo(roundId, 0) is { } first)
        {
            payId = foundationId == Silver ? first.silverPayId : first.goldPayId;
            priceText.Text = Offers.Price(payId);
        }
        RefreshData();
    }

    public void RefreshData()
    {
        purchaseGo.Shown = Shop.GetFoundationBuyType(foundationId, roundId);
        buyGo.Shown = !purchaseGo.Shown;
    }

    // The ladder shows what it is good for; no tip tells of it.
    public void Btn_OnBuyClick()
    {
        // Page and track are held here because another tab may refill this button before the
        // payment ends. The purchase is then booked to the page it was made on, while the redraw
        // below shows the page now open.
        var (round, track) = (roundId, foundationId);
        if (!Shop.GetFoundationBuyType(track, round)) Offers.Buy(payId, "FoundationBuy", _ =>
        {
            Shop.BuyFoundation(round, track);
            TAStatisticsControl.Instance.DoStatistics_FoundationActive(track.ToString());
            foundationPanel.BuyRefresh();
            RefreshData();
        });
    }
}
