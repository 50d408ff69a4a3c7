/*
 * Sells investments page by page and pays out a reward for every login day reached. A tab calls
 * SelectPage on the dialog, which keeps the chosen page and redraws the offers and day rows
 * through RefreshPage. Offers take the payment and award cells send the claim; both book the
 * result in InvestDataMgr, from which the views read their state again at the next redraw. Page,
 * block and day ids all count from 1, and the positions in the lists decide them.
 */
using Engine;
using Tables;

namespace Game;

// Pay once, collect more on every login day.
public sealed class InvestBankDlg : ScreenCycle
{
    const string Countdown = "InvestBankDlg_CD";
    const int FirstPageText = 7210004, NextPageText = 7210019;

    public List<UIInvestPageItem> pageList;
    public List<UIInvestBuyItem> buyList;
    public Element groupTrans, cdTimeGo;
    public UIInvestDaysItem daysItemGo;
    public Label cdText, showText;

    [NonSerialized] List<UIInvestDaysItem> daysList = [];
    [NonSerialized] int curPageId = 1;

    static InvestDataMgr Invest => InvestDataMgr.Instance;

    protected override void Created()
    {
        // The row in the layout serves only as a template; RefreshPage shows or hides its copies
        // one by one.
        daysItemGo.Object.Hide();
        for (var i = 0; i < pageList.Count; i++) pageList[i].InitData(this, i + 1);
    }

    protected override void Enabled()
    {
        SelectPage(1);
        Invest.OnInvestAwardRefreshAction += RefreshPage;
    }

    protected override void Disabled()
    {
        // The countdown is registered with TimeUpdate under a key and not tied to this dialog, so
        // it has to be taken out by that key on closing.
        TimeUpdate.Instance.Remove(Countdown);
        Invest.OnInvestAwardRefreshAction -= RefreshPage;
    }

    public void SelectPage(int pageId)
    {
        curPageId = pageId;
        foreach (var page in pageList) page.Select(pageId);
        showText.TextId = pageId == 1 ? FirstPageText : NextPageText;
        RefreshPage();
    }

    public void RefreshPage()
    {
        var seconds = Invest.GetInvestBlockCDTime(curPageId);
        cdTimeGo.Shown = seconds > 0;
        if (seconds > 0) TimeUpdate.Instance.Regist(Countdown, seconds, left => cdText.Text = CountdownText.ClockForm(left), null);
        for (var i = 0; i < buyList.Count; i++) buyList[i].InitData(this, curPageId, i + 1);
        var days = ConfigAssetsMgr.Instance._InvestConfig.GetMaxDay(curPageId);
        // Rows are added but not destroyed, and the surplus is hidden below. With 5 rows present,
        // a page of 7 days copies 2 more; going back to a page of 5 hides rows 6 and 7.
        if (daysList.Count < days) daysList.AddRange(CellList.Copies(daysItemGo, groupTrans, days - daysList.Count));
        for (var i = 0; i < daysList.Count; i++)
        {
            daysList[i].Object.Shown = i < days;
            if (i < days) daysList[i].InitData(curPageId, i + 1);
        }
    }
}

public sealed class UIInvestPageItem : Component
{
    public Element redPointGo, selectGo;

    [NonSerialized] int m_PageId = 1;
    [NonSerialized] InvestBankDlg m_Dlg;

    /// <summary>
    /// RefreshPage leaves the tabs alone, so each tab listens for itself to keep its red point
    /// current.
    /// </summary>
    protected override void Enabled() => InvestDataMgr.Instance.OnInvestAwardRefreshAction += RefreshRedPoint;
    protected override void Disabled() => InvestDataMgr.Instance.OnInvestAwardRefreshAction -= RefreshRedPoint;

    public void InitData(InvestBankDlg dlg, int pageId) => (m_Dlg, m_PageId) = (dlg, pageId);

    public void RefreshRedPoint() => redPointGo.Shown = InvestDataMgr.Instance.CheckInvestBankPageShow(m_PageId);

    public void Select(int pageId)
    {
        selectGo.Shown = pageId == m_PageId;
        RefreshRedPoint();
    }

    public void Btn_OnSelectClick() => m_Dlg.SelectPage(m_PageId);
}

// One investment. Its first day's row says what it costs.
public sealed class UIInvestBuyItem : Component
{
    const int FirstTexts = 7210006, MoreTexts = 7210013, ForDiamonds = 1;

    public Element purchaseGo, buyBtnGo, diamondGo;
    public Label diamondText, priceText, probalityText, btnMesText;

    /// <summary>
    /// These are copied from the table at InitData and used by the press, so InitData must have run
    /// before a purchase.
    /// </summary>
    [NonSerialized] int m_PageId, m_BlockId, buyType = 1, price;
    [NonSerialized] InvestBankDlg m_Dlg;
    [NonSerialized] readonly Claim claim = new();

    static InvestDataMgr Invest => InvestDataMgr.Instance;
    bool IsBuy => Invest.GetInvestItemData(m_PageId, m_BlockId) is { isBuy: true };

    public void InitData(InvestBankDlg dlg, int pageId, int blockId)
    {
        (m_Dlg, m_PageId, m_BlockId) = (dlg, pageId, blockId);
        // The table needs a row for day 1 of each block that has a buy item, as the result is used
        // without a null check.
        var row = ConfigAssetsMgr.Instance._InvestConfig.GetInfo(pageId, blockId, 1)!;
        (buyType, price) = (row.payType, row.price);
        (diamondGo.Shown, priceText.Shown) = (buyType == ForDiamonds, buyType != ForDiamonds);
        // The meaning of price depends on buyType: an amount of diamonds here, otherwise the id
        // that goes to Offers.Price and CreateOrder.
        if (buyType == ForDiamonds) diamondText.Text = Common.ConvertIntToString(price);
        else priceText.Text = Offers.Price(price);
        probalityText.TextId = row.languageId;
        // The texts of the blocks follow one another. Block 2 takes 7210007 before the first login
        // day is counted and 7210014 after it.
        btnMesText.TextId = (Invest.GetInvestBankRecord(pageId).logInDays <= 0 ? FirstTexts : MoreTexts) + blockId - 1;
        purchaseGo.Shown = IsBuy;
        // Only a time of exactly 0 ends the sale. A negative time keeps the button, although
        // RefreshPage shows the clock for positive times alone.
        buyBtnGo.Shown = !IsBuy && Invest.GetInvestBlockCDTime(pageId) != 0;
    }

    public void Btn_OnBuyClick()
    {
        if (IsBuy) return;
        // RefreshPage gives this item another page when the player changes tabs, so the ids are
        // copied for a reply that comes later.
        var (page, block) = (m_PageId, m_BlockId);
        if (buyType != ForDiamonds) WindowNodeControl.Instance.CreateOrder(price, _ => Book(page, block));
        else if (Wallet.HasDiamonds(price, "InvestBuy")) claim.Send((host, reply) => ServerSystem.Instance.BuyInvestBank_Diamond(host, reply, page, block), reply =>
        {
            // The diamonds are booked as spent from the server's reply, not at the press, so a
            // purchase without a reply changes nothing here.
            ProbabilityDropMgr.Instance.Spend(reply["items"], $"BuyInvestBank_{page}_{block}");
            Book(page, block);
        });
    }

    // The model tells only of a page's first purchase.
    void Book(int page, int block)
    {
        Invest.BuyInvestItem(page, block);
        // A closed dialog needs no redraw, because Enabled draws the page again at the next
        // opening.
        if (m_Dlg.IsActive) m_Dlg.RefreshPage();
    }
}

// A login day with the reward of each investment.
public sealed class UIInvestDaysItem : Component
{
    public Element dayImage;
    public Label dayText;
    public List<UIInvestAwardItem> awardList;

    public void InitData(int pageId, int dayId)
    {
        for (var i = 0; i < awardList.Count; i++) awardList[i].InitData(pageId, i + 1, dayId);
        dayText.Text = dayId.ToString();
        // With 3 login days, day 3 is in colour and day 4 is grey.
        dayImage.Grey = InvestDataMgr.Instance.GetInvestBankRecord(pageId).logInDays < dayId;
    }
}

public sealed class UIInvestAwardItem : Component
{
    public Element redPointGo, overGo, lockedGo;
    public UIAwardItem awardItem;

    /// <summary>
    /// The state is a copy from the last InitData, and the press relies on it; a change in the
    /// model counts here only after a redraw.
    /// </summary>
    [NonSerialized] int m_PageId, m_BlockId, state;
    [NonSerialized] readonly Claim claim = new();

    static InvestDataMgr Invest => InvestDataMgr.Instance;
    static InvestConfig Table => ConfigAssetsMgr.Instance._InvestConfig;
    bool IsBuy => Invest.GetInvestItemData(m_PageId, m_BlockId) is { isBuy: true };

    public void InitData(int pageId, int blockId, int dayId)
    {
        (m_PageId, m_BlockId) = (pageId, blockId);
        if (Table.GetInfo(pageId, blockId, dayId)?.awardList is [var award, ..]) awardItem.InitData(new() { itemId = award.itemId, number = award.number });
        // The state alone does not decide the marks: ready and claimed also need the investment to
        // be bought, while the grey follows the state only.
        state = Invest.GetInvestAwardItemState(pageId, blockId, dayId);
        redPointGo.Shown = IsBuy && state == ClaimState.Done;
        overGo.Shown = IsBuy && state == ClaimState.Claimed;
        lockedGo.Shown = !IsBuy;
        awardItem.SetGrey(state == ClaimState.Open);
    }

    // One claim takes all days reached.
    public void Btn_OnGetAwardClick()
    {
        if (!IsBuy || state != ClaimState.Done) return;
        var (page, block) = (m_PageId, m_BlockId);
        // Login days can run past the end of the table, so the request is capped: 9 login days on
        // a page of 7 ask for 7.
        var days = Math.Min(Invest.GetInvestBankRecord(page).logInDays, Table.GetMaxDay(page));
        claim.Send((host, reply) => ServerSystem.Instance.GetInvestBankReward(host, reply, days, page, block), "GetInvestAward", items =>
        {
            // The claim is booked even if the cell has been hidden meanwhile; only the award
            // window depends on IsActive.
            Invest.GetInvestBlockAward(page, block);
            if (IsActive && items.Count > 0) Offers.ShowAward(items);
        });
    }
}
