using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The pages of the event.</summary>
public enum ActivityPanelType
{
    Task = 0,
    Exchange = 1,
    Gift = 2,
}

/// <summary>The event's pages: tasks that earn tokens, what the tokens buy, and packs.</summary>
public sealed class ActivityGiftPanel : Component
{
    public CountdownText timeText;
    public Picture currencyImage;
    public Label currencyNumText;
    public List<UIActivityBtnItem> btnList;
    public Element taskGo,
        exchangeGo,
        giftGo;
    public UIActivityTaskItem itemGo_task;
    public UIActivityExchangeItem itemGo_exchange;
    public UIActivityGiftItem itemGo_gift;

    [NonSerialized]
    readonly List<UIActivityTaskItem> itemList_task = [];

    [NonSerialized]
    readonly List<UIActivityExchangeItem> itemList_exchange = [];

    /// <summary>
    /// The one request for all goods. They cost the same tokens, so a second purchase must wait for the first one's
    /// reply.
    /// </summary>
    public Claim Exchanging { get; } = new();

    [NonSerialized]
    readonly List<UIActivityGiftItem> itemList_gift = [];

    [NonSerialized]
    ActivityGiftDlg aDlg;

    /// <summary>Links the panel to its dialog and opens its first page.</summary>
    public void InitData(ActivityGiftDlg dlg)
    {
        aDlg = dlg;
        currencyImage.Sprite = Config._itemConfig.IconOf(Item.ActivityScore);
        timeText.Set(Shop.GetActivitySeconds);
        RefreshScore();
        SelectPage(ActivityPanelType.Task);
    }

    protected override void Enabled() => Hear(Shop.OnActivityRefreshAction, Refresh);

    /// <summary>Shows a page as far as it is known, and again when its data has come.</summary>
    public void SelectPage(ActivityPanelType type)
    {
        foreach (var btn in btnList)
            btn.Select(type);
        taskGo.Shown = type == ActivityPanelType.Task;
        exchangeGo.Shown = type == ActivityPanelType.Exchange;
        giftGo.Shown = type == ActivityPanelType.Gift;
        switch (type)
        {
            case ActivityPanelType.Task:
                Open(Send.ActivityTaskData, Shop.LoadingActivityData, Shop.GetActivityTaskTimes, ShowTasks);
                break;
            case ActivityPanelType.Exchange:
                Open(
                    Send.ActivityExchangeData,
                    Shop.LoadingActivitySecoreData,
                    Shop.GetActivitySecoreExchangeTime,
                    ShowExchanges
                );
                break;
            case ActivityPanelType.Gift:
                Open(Send.ActivityGiftData, Shop.LoadingActivityGiftData, () => Shop.GetActivitySeconds, ShowGifts);
                break;
        }
    }

    void Open(Func<Component, Action<Json>, WebRequest> ask, Action<Json> load, Func<int> seconds, Action show)
    {
        show();
        ask(
            this,
            reply =>
            {
                load(reply);
                timeText.Set(seconds());
                show();
            }
        );
    }

    // The event can open by itself before its tasks are loaded. None is shown until then: all would seem undone.
    void ShowTasks()
    {
        if (Shop.acTaskDic.Count == 0)
            return;
        var tasks = Enumerable.Range(1, Config._activityTaskConfig.GetTaskNum());
        itemList_task.Fill(itemGo_task, tasks, (cell, index) => cell.InitData(index));

        // Tasks that can be claimed come first, claimed ones last.
        foreach (var state in (ReadOnlySpan<int>)[ClaimState.Open, ClaimState.Claimed])
        foreach (var task in itemList_task.Where(task => task.recordState == state))
            task.Object.SetLast();
    }

    void ShowExchanges()
    {
        var goods = Enumerable.Range(1, Config._activityExchangeConfig.GetGiftNum());
        itemList_exchange.Fill(itemGo_exchange, goods, (cell, index) => cell.InitData(index));
    }

    void ShowGifts()
    {
        var packs = Enumerable.Range(1, Config._activityGiftConfig.GetGiftNum());
        itemList_gift.Fill(itemGo_gift, packs, (cell, position) => cell.InitInfo(position));
    }

    void Refresh()
    {
        if (itemList_task.Count == 0)
            ShowTasks();
        itemList_task.ForEach(task => task.Refresh());
        itemList_exchange.ForEach(goods => goods.Refresh());
        itemList_gift.ForEach(pack => pack.Refresh());
        RefreshScore();
    }

    void RefreshScore()
    {
        currencyNumText.Text = $"x{Common.ConvertIntToString(Shop.GetActivitySecoreNum())}";
        foreach (var btn in btnList)
            btn.RefreshRedPoint();
    }

    public void Btn_OnCloseClick() => aDlg.Btn_OnCloseClick();
}

/// <summary>The tab of one of the event's pages.</summary>
public sealed class UIActivityBtnItem : Component
{
    public ActivityPanelType m_Type;
    public Element selectGo,
        redPointGo;

    public void Select(ActivityPanelType type) => selectGo.Shown = type == m_Type;

    public void RefreshRedPoint() =>
        redPointGo.Shown = m_Type switch
        {
            ActivityPanelType.Task => Shop.IsActivityTaskRedPoint(),
            ActivityPanelType.Exchange => Shop.IsActivityExchangeRedPoint(),
            _ => Shop.IsActivityGiftRedPoint(),
        };

    public void Btn_OnSelectClick() => Object.GetInParents<ActivityGiftPanel>()!.SelectPage(m_Type);
}
