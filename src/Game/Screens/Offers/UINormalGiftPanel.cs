/*
 * Shows the gift page chosen by tab, with its time left and the bar of recharge days. SelectPage
 * stores the page id and Refresh redraws gifts, tabs, day rewards and title from it. Refresh also
 * runs when Shop raises its gift signal, so a change there reaches the open page without a new
 * selection.
 */
using Engine;
using Protocol;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>Daily, weekly and monthly packs, and a reward for the days on which one was bought.</summary>
public sealed class UINormalGiftPanel : Component
{
    const int FirstTitle = 1247031,
        DaysText = 1247034,
        HoursText = 1247035;

    public Label titleName,
        timeText,
        dayText;
    public Picture fillImage;
    public List<UIPayGiftDayItem> payGiftAwardList;
    public List<UIGiftBtnItem> giftBtnItemList;
    public UINormalGiftItem itemGo;

    [NonSerialized]
    readonly List<UINormalGiftItem> itemList = [];

    [NonSerialized]
    int selectPageId;

    static GiftConfig giftConfig => Config._giftConfig;

    protected override void Enabled()
    {
        Hear(Shop.OnNormalGiftRefreshAction, Refresh);
        // SelectPage ignores the page already chosen. Clearing the id first makes each opening
        // redraw the daily page, even if it was the last one shown; this relies on no page having
        // the id 0.
        selectPageId = 0;
        SelectPage(NormalGiftPageId.Daily);
    }

    /// <summary>Shows a page of gifts.</summary>
    /// <param name="pageId">A <see cref="NormalGiftPageId"/>.</param>
    public void SelectPage(int pageId)
    {
        if (pageId == selectPageId)
            return;
        selectPageId = pageId;
        Refresh();
        var place = UINormalGiftItem.AdLocationOf(pageId).ToString();
        Analytics.DoStatistics_ADShow(place, place);
    }

    void Refresh()
    {
        itemList.Fill(
            itemGo,
            giftConfig.GetInfoList(GiftType.Permanent, selectPageId),
            (cell, gift) => cell.InitData(gift)
        );
        foreach (var btn in giftBtnItemList)
            btn.Select(selectPageId, this);
        foreach (var day in payGiftAwardList)
            day.Refresh();
        RefreshTitle();
    }

    // The time left is written when a page opens or a gift is taken; it does not tick.
    void RefreshTitle()
    {
        // The titles lie in a row in the text table, in the order of the page ids: the daily page
        // takes 1247031, the next id 1247032.
        titleName.TextId = FirstTitle + selectPageId - NormalGiftPageId.Daily;
        var left = TimeSpan.FromSeconds(Shop.GetGiftCdTime(selectPageId));
        // From a full day on, the text with days is used: 90000 seconds are 1 day, 1 hour and 0
        // minutes, while 7200 seconds use the text with hours.
        timeText.ShowText(left.Days > 0 ? DaysText : HoursText, left.Days, left.Hours, left.Minutes);
        var days = Shop.GetGiftRechargeDays();
        dayText.Text = days.ToString();
        // The bar is measured against the day marks of the rewards, not against a plain maximum.
        fillImage.Fill = Offers.Share(days, payGiftAwardList.ConvertAll(reward => reward.dayNum));
    }

    public void Btn_OnCloseClick()
    {
        Host.RefreshState(RedPointGroup.Gifts);
        Host.OnDequeueActionInvoke();
        UIPage.Close(this);
    }
}

/// <summary>The tab of the daily, weekly or monthly gifts.</summary>
public sealed class UIGiftBtnItem : Component
{
    public int pageId = NormalGiftPageId.Daily;
    public Element selectGo,
        redPointGo;

    [NonSerialized]
    UINormalGiftPanel giftPanel;

    /// <summary>
    /// Also hands over the panel, so it must run before the tab can be clicked. The red point is
    /// about the tab's own page, not the one chosen.
    /// </summary>
    public void Select(int page, UINormalGiftPanel panel)
    {
        giftPanel = panel;
        selectGo.Shown = page == pageId;
        redPointGo.Shown = Shop.IsCheckNormalGiftVideo(pageId);
    }

    public void Btn_OnSelectClick() => giftPanel.SelectPage(pageId);
}
