using Engine;
using Tables;

namespace Game;

public enum ActivityPanelType { Task = 0, Exchange = 1, Gift = 2 }

// The event's pages: jobs that earn tokens, what the tokens buy, and packs.
public sealed class ActivityGiftPanel : Component
{
    const int Token = 11;

    public CountdownText timeText;
    public Picture currencyImage;
    public Label currencyNumText;
    public List<UIActivityBtnItem> btnList;
    public Element taskGo, exchangeGo, giftGo;
    public Element groupTrans_task, groupTrans_exchange, groupTrans_gift;
    public UIActivityTaskItem itemGo_task;
    public UIActivityExchangeItem itemGo_exchange;
    public UIActivityGiftItem itemGo_gift;

    [NonSerialized] List<UIActivityTaskItem> itemList_task = [];
    [NonSerialized] List<UIActivityExchangeItem> itemList_exchange = [];
    [NonSerialized] List<UIActivityGiftItem> itemList_gift = [];

    static ShopDataMgr Shop => ShopDataMgr.Instance;
    static ServerSystem Server => ServerSystem.Instance;
    static ConfigAssetsMgr Tables => ConfigAssetsMgr.Instance;

    protected override void Created()
    {
        currencyImage.Sprite = Tables._itemConfig.IconOf(Token);
        itemList_task = CellList.Copies(itemGo_task, groupTrans_task, Tables._activityTaskConfig.GetTaskNum());
        itemList_exchange = CellList.Copies(itemGo_exchange, groupTrans_exchange, Tables._activityExchangeConfig.GetGiftNum());
        itemList_gift = CellList.Copies(itemGo_gift, groupTrans_gift, Tables._activityGiftConfig.GetGiftNum());
        SelectPage(ActivityPanelType.Task);
    }

    public void SelectPage(ActivityPanelType type)
    {
        foreach (var btn in btnList) btn.Select(type);
        (taskGo.Shown, exchangeGo.Shown, giftGo.Shown) = (type == ActivityPanelType.Task, type == ActivityPanelType.Exchange, type == ActivityPanelType.Gift);
        if (type == ActivityPanelType.Task) Server.ActivityTaskData(this, ShowTasks);
        else if (type == ActivityPanelType.Exchange) Server.ActivityExchangeData(this, ShowExchanges);
        else Server.ActivityGiftData(this, ShowGifts);
    }

    void ShowTasks(Json reply)
    {
        Shop.LoadingActivityData(reply);
        timeText.Set(Shop.activityTaskSeconds);
        for (var i = 0; i < itemList_task.Count; i++) itemList_task[i].InitData(i + 1, this, isOver: Shop.activityTaskSeconds <= 0);
        // What can be claimed, what runs, what is done.
        foreach (var state in (ReadOnlySpan<int>)[ClaimState.Open, ClaimState.Claimed])
            foreach (var task in itemList_task)
                if (task.recordState == state) task.Object.SetLast();
        RefreshScore();
    }

    void ShowExchanges(Json reply)
    {
        Shop.LoadingActivitySecoreData(reply);
        timeText.Set(Shop.activitySecoreExchangeTimes);
        for (var i = 0; i < itemList_exchange.Count; i++) itemList_exchange[i].InitData(i + 1, this);
        RefreshScore();
    }

    void ShowGifts(Json reply)
    {
        Shop.LoadingActivityGiftData(reply);
        timeText.Set(Shop.activitySeconds);
        for (var i = 0; i < itemList_gift.Count; i++) itemList_gift[i].InitInfo(i + 1, this);
        RefreshScore();
    }

    public void RefreshScore()
    {
        currencyNumText.Text = $"x{Common.ConvertIntToString(Shop.activitySecore)}";
        foreach (var btn in btnList) btn.RefreshRedPoint();
    }

    public void RefreshExchanges()
    {
        foreach (var item in itemList_exchange) item.Refresh();
        RefreshScore();
    }

    public void Btn_OnCloseClick() => Object.GetInParents<ActivityGiftDlg>()!.Btn_OnCloseClick();
}

public sealed class UIActivityBtnItem : Component
{
    public ActivityPanelType m_Type;
    public Element selectGo, redPointGo;

    static ShopDataMgr Shop => ShopDataMgr.Instance;

    public void Select(ActivityPanelType type) => selectGo.Shown = type == m_Type;

    public void RefreshRedPoint() => redPointGo.Shown = m_Type switch
    {
        ActivityPanelType.Task => Shop.IsActivityTaskRedPoint(),
        ActivityPanelType.Exchange => Shop.IsActivityExchangeRedPoint(),
        _ => Shop.IsActivityGiftRedPoint(),
    };

    public void Btn_OnSelectClick() => Object.GetInParents<ActivityGiftPanel>()!.SelectPage(m_Type);
}

public sealed class UIActivityTaskItem : TaskCell
{
    public Element maskOverGo;

    [NonSerialized] ActivityTaskInfo m_Info;
    [NonSerialized] ActivityGiftPanel agPanel;

    static ShopDataMgr Shop => ShopDataMgr.Instance;

    public void InitData(int index, ActivityGiftPanel panel, bool isOver)
    {
        (agPanel, m_Info) = (panel, ConfigAssetsMgr.Instance._activityTaskConfig.GetInfo(index)!);
        var data = Shop.GetActivityTaskData(index);
        Show(m_Info.desId, m_Info.value, data.curValue, m_Info.awardItemId, m_Info.awardItemNum, data.state);
        maskOverGo.Shown = isOver;
    }

    public void Btn_OnGetAwardClick() =>
        claim.Send((host, reply) => ServerSystem.Instance.GetActivityTaskAward(host, reply, m_Info.id), "ActivityTask", items =>
        {
            TAStatisticsControl.Instance.DoStatistics_GetActivityTaskAwardClick(m_Info.id.ToString(), Shop.activitySecore);
            Shop.GetActivityTaskAward(m_Info.id, m_Info.awardItemNum);
            if (!IsActive) return;
            if (items.Count > 0) Offers.ShowAward(items);
            Show(ClaimState.Claimed);
            Object.SetLast();
            agPanel.RefreshScore();
        });
}

// Something that the event's tokens buy, a few times each.
public sealed class UIActivityExchangeItem : Component
{
    public Label numberText, currencyNumText;
    public Picture currencyIconImage;
    public UIAwardItem targetItem;
    public Element exchangeBtnGo, exchangedGo, exchangeGo_no, costGo;

    [NonSerialized] ActivityExchangeInfo m_Info;
    [NonSerialized] ActivityGiftPanel agPanel;
    [NonSerialized] readonly Claim claim = new();

    static ShopDataMgr Shop => ShopDataMgr.Instance;

    public void InitData(int index, ActivityGiftPanel panel)
    {
        (agPanel, m_Info) = (panel, ConfigAssetsMgr.Instance._activityExchangeConfig.GetInfo(index)!);
        currencyIconImage.Sprite = ConfigAssetsMgr.Instance._itemConfig.IconOf(m_Info.payItemId);
        currencyNumText.Text = Common.ConvertIntToString(m_Info.payItemNum);
        targetItem.InitData(new() { itemId = m_Info.targetItemId, number = m_Info.targetItemNum });
        Refresh();
    }

    public void Refresh()
    {
        var (bought, limit, isEnough) = (Shop.GetActivitySecoreExchangeData(m_Info.id).buyNum, m_Info.exchangeLimit, Shop.activitySecore >= m_Info.payItemNum);
        numberText.Text = $"{limit - bought}/{limit}";
        (exchangeBtnGo.Shown, exchangedGo.Shown, exchangeGo_no.Shown) = (bought < limit && isEnough, bought >= limit, bought < limit && !isEnough);
        costGo.Shown = bought < limit;
    }

    public void Btn_OnExchangClick() =>
        claim.Send((host, reply) => ServerSystem.Instance.BuyActivityExchangeAward(host, reply, m_Info.id), "ActivityEchange", items =>
        {
            Shop.ToActivitySecoreExchange(m_Info.id, m_Info.payItemNum);
            TAStatisticsControl.Instance.DoStatistics_GetActivityScoreAwardClick(m_Info.id.ToString(), Shop.activitySecore);
            if (!IsActive) return;
            if (items.Count > 0) Offers.ShowAward(items);
            agPanel.RefreshExchanges();
        });
}

public sealed class UIActivityGiftItem : Component
{
    public List<UIAwardItem> awardList;
    public Label priceText;
    public Element buyGo, overGo;

    [NonSerialized] ActivityGiftInfo m_Info;
    [NonSerialized] ActivityGiftPanel agPanel;

    static ShopDataMgr Shop => ShopDataMgr.Instance;

    public void InitInfo(int position, ActivityGiftPanel panel)
    {
        (agPanel, m_Info) = (panel, ConfigAssetsMgr.Instance._activityGiftConfig.GetInfoList()[position - 1]);
        UIAwardItem.Fill(awardList, m_Info.awardList);
        priceText.Text = Offers.Price(m_Info.id);
        Refresh();
    }

    void Refresh()
    {
        overGo.Shown = Shop.IsCheckActivityGiftBuy(m_Info.id);
        buyGo.Shown = !overGo.Shown;
    }

    public void Btn_OnBuyClick() => Offers.Buy(m_Info.id, "ActivityGift", items =>
    {
        Shop.BuyActivityGift(m_Info.id);
        if (items.Count > 0) Offers.ShowAward(items);
        if (!IsActive) return;
        Refresh();
        agPanel.RefreshScore();
    });
}
