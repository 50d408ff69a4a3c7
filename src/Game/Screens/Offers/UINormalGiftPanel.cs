using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// Daily, weekly and monthly packs, and a reward for the days on which one was bought.
public sealed class UINormalGiftPanel : Component
{
    const int FirstTitle = 1247031,
        DaysText = 1247034,
        HoursText = 1247035;
    const int Day = 86400,
        Hour = 3600;
    static readonly string[] places = ["DailyGift", "WeekGift", "MonthGift"];

    public Label titleName,
        timeText,
        dayText;
    public Picture fillImage;
    public List<UIPayGiftDayItem> payGiftAwardList;
    public List<UIGiftBtnItem> giftBtnItemList;
    public Element groupTrans;
    public UINormalGiftItem itemGo;

    [NonSerialized]
    List<UINormalGiftItem> itemList = [];

    [NonSerialized]
    int selectPageId;

    protected override void Created() => itemGo.Object.Hide();

    protected override void Enabled()
    {
        selectPageId = 0;
        SelectPage(1);
        foreach (var day in payGiftAwardList)
            day.Refresh();
    }

    public void SelectPage(int pageId)
    {
        if (pageId == selectPageId)
            return;
        selectPageId = pageId;
        var gifts = Config._giftConfig.GetInfoList(GiftType.Permanent, pageId);
        if (itemList.Count < gifts.Count)
            itemList.AddRange(CellList.Copies(itemGo, groupTrans, gifts.Count - itemList.Count));
        for (var i = 0; i < itemList.Count; i++)
        {
            itemList[i].Object.Shown = i < gifts.Count;
            if (i < gifts.Count)
                itemList[i].InitData(gifts[i], this);
        }
        foreach (var btn in giftBtnItemList)
            btn.Select(pageId, this);
        RefreshTitle();
        Analytics.DoStatistics_ADShow(places[pageId - 1], places[pageId - 1]);
    }

    // Written when a page opens or a gift is taken; it does not tick.
    void RefreshTitle()
    {
        titleName.TextId = FirstTitle + selectPageId - 1;
        var s = Shop.GetGiftCdTime(selectPageId);
        timeText.Text = Texts.Format(s >= Day ? DaysText : HoursText, s / Day, s % Day / Hour, s % Hour / 60);
        var days = Shop.GetGiftRechargeDays();
        dayText.Text = days.ToString();
        fillImage.Fill = days <= 1 ? days / 3f : (days - 1) / 6f + 1 / 3f;
    }

    // After a gift was taken.
    public void Refresh()
    {
        foreach (var btn in giftBtnItemList)
            btn.RefreshRedPoint();
        RefreshTitle();
    }

    public void Btn_OnCloseClick()
    {
        Host.RefreshState(RedPointGroup.Gifts);
        Host.OnDequeueActionInvoke();
        UIPage.Close(this);
    }
}

public sealed class UIGiftBtnItem : Component
{
    public int pageId = 1;
    public Element selectGo,
        redPointGo;

    [NonSerialized]
    UINormalGiftPanel giftPanel;

    public void Select(int page, UINormalGiftPanel panel)
    {
        giftPanel = panel;
        selectGo.Shown = page == pageId;
        RefreshRedPoint();
    }

    public void RefreshRedPoint() => redPointGo.Shown = Shop.IsCheckNormalGiftVideo(pageId);

    public void Btn_OnSelectClick() => giftPanel.SelectPage(pageId);
}
