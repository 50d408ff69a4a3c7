using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// Daily, weekly and monthly packs, and a reward for the days on which one was bought.
public sealed class UINormalGiftPanel : Component
{
    const int FirstTitle = 1247031, DaysText = 1247034, HoursText = 1247035;
    const int Day = 86400, Hour = 3600, RedPoints = 9;
    static readonly string[] places = ["DailyGift", "WeekGift", "MonthGift"];

    public Label titleName, timeText, dayText;
    public Picture fillImage;
    public List<UIPayGiftDayItem> payGiftAwardList;
    public List<UIGiftBtnItem> giftBtnItemList;
    public Element groupTrans;
    public UINormalGiftItem itemGo;

    [NonSerialized] List<UINormalGiftItem> itemList = [];
    [NonSerialized] int selectPageId;

    static ShopDataMgr Shop => ShopDataMgr.Instance;

    protected override void Created() => itemGo.Object.Hide();

    protected override void Enabled()
    {
        selectPageId = 0;
        SelectPage(1);
        foreach (var day in payGiftAwardList) day.Refresh();
    }

    public void SelectPage(int pageId)
    {
        if (pageId == selectPageId) return;
        selectPageId = pageId;
        var gifts = ConfigAssetsMgr.Instance._giftConfig.GetInfoList(GiftType.Permanent, pageId);
        if (itemList.Count < gifts.Count) itemList.AddRange(CellList.Copies(itemGo, groupTrans, gifts.Count - itemList.Count));
        for (var i = 0; i < itemList.Count; i++)
        {
            itemList[i].Object.Shown = i < gifts.Count;
            if (i < gifts.Count) itemList[i].InitData(gifts[i], this);
        }
        foreach (var btn in giftBtnItemList) btn.Select(pageId, this);
        RefreshTitle();
        TAStatisticsControl.Instance.DoStatistics_ADShow(places[pageId - 1], places[pageId - 1]);
    }

    // Written when a page opens or a gift is taken; it does not tick.
    void RefreshTitle()
    {
        titleName.TextId = FirstTitle + selectPageId - 1;
        var s = Shop.GetGiftCdTime(selectPageId);
        timeText.Text = Texts.Format(s >= Day ? DaysText : HoursText, s / Day, s % Day / Hour, s % Hour / 60);
        var days = Shop.giftRechargeDays;
        dayText.Text = days.ToString();
        fillImage.Fill = days <= 1 ? days / 3f : (days - 1) / 6f + 1 / 3f;
    }

    // After a gift was taken.
    public void Refresh()
    {
        foreach (var btn in giftBtnItemList) btn.RefreshRedPoint();
        RefreshTitle();
    }

    public void Btn_OnCloseClick()
    {
        WindowNodeControl.Instance.RefreshState(RedPoints);
        WindowNodeControl.Instance.OnDequeueActionInvoke();
        UIPage.Close(this);
    }
}

public sealed class UIGiftBtnItem : Component
{
    public int pageId = 1;
    public Element selectGo, redPointGo;

    [NonSerialized] UINormalGiftPanel giftPanel;

    public void Select(int page, UINormalGiftPanel panel)
    {
        giftPanel = panel;
        selectGo.Shown = page == pageId;
        RefreshRedPoint();
    }

    public void RefreshRedPoint() => redPointGo.Shown = ShopDataMgr.Instance.IsCheckNormalGiftVideo(pageId);
    public void Btn_OnSelectClick() => giftPanel.SelectPage(pageId);
}

// A pack of the page: for money, for a video, or free; once a period.
public sealed class UINormalGiftItem : Component
{
    const int Gold = 2, ForMoney = 1, ForVideo = 2, Free = 3;

    public Element groupTrans, buyBtnGo, videoBtnGo, freeBtnGo, getGo, redPointGo;
    public List<Element> superValueGo;
    public UIAwardItem itemGo;
    public Label priceText;

    [NonSerialized] GiftInfo m_GiftInfo;
    [NonSerialized] UINormalGiftPanel giftPanel;
    [NonSerialized] readonly Claim claim = new();

    static ShopDataMgr Shop => ShopDataMgr.Instance;

    public void InitData(GiftInfo info, UINormalGiftPanel panel)
    {
        (m_GiftInfo, giftPanel) = (info, panel);
        // Gold counts hours of idle earnings.
        var perHour = ConfigAssetsMgr.Instance._offlineConfig.GetInfo(PlayerDataMgr.Instance.curChapterId)?.goldEarn ?? 1;
        var awards = info.awardList.Props();
        foreach (var award in awards)
            if (award.itemId == Gold) award.number *= perHour;
        UIAwardItem.Fill(itemGo, groupTrans, awards);
        if (info.payType == ForMoney) priceText.Text = Offers.Price(info.id);
        Refresh();
    }

    public void Refresh()
    {
        var (taken, type) = (Shop.IsCheckGiftBuy(m_GiftInfo.pageId, m_GiftInfo.id), m_GiftInfo.payType);
        (buyBtnGo.Shown, videoBtnGo.Shown, freeBtnGo.Shown, getGo.Shown) = (!taken && type == ForMoney, !taken && type == ForVideo, !taken && type == Free, taken);
        redPointGo.Shown = !taken && type != ForMoney;
        for (var i = 0; i < superValueGo.Count; i++) superValueGo[i].Shown = !taken && type == ForMoney && m_GiftInfo.pageId == i + 1;
    }

    public void Btn_OnBuyClick()
    {
        var gift = m_GiftInfo;
        WindowNodeControl.Instance.CreateOrder(gift.id, reply => ServerCB(gift, reply));
    }

    public void Btn_OnVideoClick()
    {
        var gift = m_GiftInfo;
        WindowNodeControl.Instance.ShowAd(gift.pageId switch { 1 => AdLocation.DailyGift, 2 => AdLocation.WeekGift, _ => AdLocation.MonthGift }, () => Take(gift));
    }

    public void Btn_OnFreeClick() => Take(m_GiftInfo);

    void Take(GiftInfo gift) => claim.Send((host, reply) => ServerSystem.Instance.BuyNormalGiftByVedioOrFree(host, reply, gift.id), reply => ServerCB(gift, reply));

    void ServerCB(GiftInfo gift, Json reply)
    {
        var items = ProbabilityDropMgr.Instance.Gain(reply["items"], $"NormalGift_Buy{gift.id}");
        if (gift.payType == ForMoney) Shop.SetGiftRechargeDays(reply["buyDayGiftCount"].Int);
        Shop.GiftBuySuccess(gift.pageId, gift.id);
        TAStatisticsControl.Instance.DoStatistics_BuyNormalGift(gift.id.ToString());
        if (!IsActive) return;
        Offers.ShowAward(items);
        Refresh();
        giftPanel.Refresh();
    }
}

// Diamonds for so many days with a purchase.
public sealed class UIPayGiftDayItem : Component
{
    public int dayNum = 1, awardId = 1;
    public UIAwardItem awardItem;
    public Label dayText;
    public Element maskGo;

    [NonSerialized] readonly Claim claim = new();

    static ShopDataMgr Shop => ShopDataMgr.Instance;

    public void Refresh()
    {
        dayText.Text = dayNum.ToString();
        var award = ConfigAssetsMgr.Instance.GetCommonParam().giftReward[awardId - 1];
        awardItem.InitData(new() { itemId = award.itemId, number = award.number });
        maskGo.Shown = Shop.IsCheckRechargeAward(dayNum);
    }

    public void Btn_OnGetAwardClick()
    {
        if (Shop.giftRechargeDays >= dayNum && !Shop.IsCheckRechargeAward(dayNum))
            claim.Send((host, reply) => ServerSystem.Instance.GetDailyGiftPayAward(host, reply, dayNum), "NormalGift_ScoreAward", _ =>
            {
                Shop.RecordRechargeAward(dayNum);
                TAStatisticsControl.Instance.DoStatistics_NormalGiftRecordAward(awardId.ToString());
                if (!IsActive) return;
                UIDynamicEffectMgr.Instance.CreateCurrencyEffect(1, (Element)Object);
                Refresh();
            });
    }
}
