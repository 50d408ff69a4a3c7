using Engine;
using Tables;

namespace Game;

public enum ActivityPanelType
{
    Task = 0,
    Exchange = 1,
    Gift = 2,
}

// The event's pages: jobs that earn tokens, what the tokens buy, and packs.
public sealed class ActivityGiftPanel : Component
{
    public CountdownText timeText;
    public Picture currencyImage;
    public Label currencyNumText;
    public List<UIActivityBtnItem> btnList;
    public Element taskGo,
        exchangeGo,
        giftGo;
    public Element groupTrans_task,
        groupTrans_exchange,
        groupTrans_gift;
    public UIActivityTaskItem itemGo_task;
    public UIActivityExchangeItem itemGo_exchange;
    public UIActivityGiftItem itemGo_gift;

    [NonSerialized]
    List<UIActivityTaskItem> itemList_task = [];

    [NonSerialized]
    List<UIActivityExchangeItem> itemList_exchange = [];

    [NonSerialized]
    List<UIActivityGiftItem> itemList_gift = [];

    protected override void Created()
    {
        currencyImage.Sprite = Config._itemConfig.IconOf(Item.ActivityScore);
        itemList_task = CellList.Copies(itemGo_task, groupTrans_task, Config._activityTaskConfig.GetTaskNum());
        itemList_exchange = CellList.Copies(
            itemGo_exchange,
            groupTrans_exchange,
            Config._activityExchangeConfig.GetGiftNum()
        );
        itemList_gift = CellList.Copies(itemGo_gift, groupTrans_gift, Config._activityGiftConfig.GetGiftNum());
        SelectPage(ActivityPanelType.Task);
    }

    public void SelectPage(ActivityPanelType type)
    {
        foreach (var btn in btnList)
            btn.Select(type);
        taskGo.Shown = type == ActivityPanelType.Task;
        exchangeGo.Shown = type == ActivityPanelType.Exchange;
        giftGo.Shown = type == ActivityPanelType.Gift;
        if (type == ActivityPanelType.Task)
            Send.ActivityTaskData(this, ShowTasks);
        else if (type == ActivityPanelType.Exchange)
            Send.ActivityExchangeData(this, ShowExchanges);
        else
            Send.ActivityGiftData(this, ShowGifts);
    }

    void ShowTasks(Json reply)
    {
        Shop.LoadingActivityData(reply);
        timeText.Set(Shop.GetActivityTaskTimes());
        for (var i = 0; i < itemList_task.Count; i++)
            itemList_task[i].InitData(i + 1, this, isOver: Shop.GetActivityTaskTimes() <= 0);
        // What can be claimed, what runs, what is done.
        foreach (var state in (ReadOnlySpan<int>)[ClaimState.Open, ClaimState.Claimed])
        foreach (var task in itemList_task)
            if (task.recordState == state)
                task.Object.SetLast();
        RefreshScore();
    }

    void ShowExchanges(Json reply)
    {
        Shop.LoadingActivitySecoreData(reply);
        timeText.Set(Shop.GetActivitySecoreExchangeTime());
        for (var i = 0; i < itemList_exchange.Count; i++)
            itemList_exchange[i].InitData(i + 1, this);
        RefreshScore();
    }

    void ShowGifts(Json reply)
    {
        Shop.LoadingActivityGiftData(reply);
        timeText.Set(Shop.GetActivitySeconds);
        for (var i = 0; i < itemList_gift.Count; i++)
            itemList_gift[i].InitInfo(i + 1, this);
        RefreshScore();
    }

    public void RefreshScore()
    {
        currencyNumText.Text = $"x{Common.ConvertIntToString(Shop.GetActivitySecoreNum())}";
        foreach (var btn in btnList)
            btn.RefreshRedPoint();
    }

    public void RefreshExchanges()
    {
        foreach (var item in itemList_exchange)
            item.Refresh();
        RefreshScore();
    }

    public void Btn_OnCloseClick() => Object.GetInParents<ActivityGiftDlg>()!.Btn_OnCloseClick();
}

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
