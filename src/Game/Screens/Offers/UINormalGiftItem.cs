/*
 * Shows one gift and obtains it by payment, video or for free. A paid gift goes through an order,
 * the other two through Take and a server claim, a video gift only after its ad. The replies all
 * meet in ServerCB, which grants the items, marks the gift as taken in Shop and shows the award.
 * Refresh derives the buttons and tags from Shop and the gift's pay type.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>A pack of the page: for money, for a video, or free; once a period.</summary>
public sealed class UINormalGiftItem : Component
{
    public Element groupTrans,
        buyBtnGo,
        videoBtnGo,
        freeBtnGo,
        getGo,
        redPointGo;

    /// <summary>The "Great deal" tags of the three pages.</summary>
    public Element superValueGo_1,
        superValueGo_2,
        superValueGo_3;
    public Picture packImage;
    public UIAwardItem itemGo;
    public Label priceText;

    [NonSerialized]
    GiftInfo m_GiftInfo;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>Shows a gift with what it holds and how it is to be had.</summary>
    public void InitData(GiftInfo info)
    {
        m_GiftInfo = info;
        packImage.Sprite = $"offer_pack_{info.positionId}";
        // Some awards are reckoned from the gold earned in an hour at the current chapter; without
        // a row for the chapter, 1 is used.
        var goldAnHour = Config._offlineConfig.GetInfo(Account.CurChapterId)?.goldEarn ?? 1;
        UIAwardItem.Fill(itemGo, groupTrans, info.Awards(goldAnHour).Props());
        if (info.payType == GiftPayType.Money)
            priceText.Text = Offers.Price(info.id);
        Refresh();
    }

    /// <summary>
    /// At most one of the three buttons shows, and none once the gift is taken. The red point marks
    /// what costs no money, and a deal tag needs both a visible buy button and its own page.
    /// </summary>
    public void Refresh()
    {
        var taken = Shop.IsCheckGiftBuy(m_GiftInfo.pageId, m_GiftInfo.id);
        var type = m_GiftInfo.payType;
        buyBtnGo.Shown = !taken && type == GiftPayType.Money;
        videoBtnGo.Shown = !taken && type == GiftPayType.Video;
        freeBtnGo.Shown = !taken && type == GiftPayType.Free;
        getGo.Shown = taken;
        redPointGo.Shown = !taken && type != GiftPayType.Money;
        superValueGo_1.Shown = buyBtnGo.Shown && m_GiftInfo.pageId == NormalGiftPageId.Daily;
        superValueGo_2.Shown = buyBtnGo.Shown && m_GiftInfo.pageId == NormalGiftPageId.Weekly;
        superValueGo_3.Shown = buyBtnGo.Shown && m_GiftInfo.pageId == NormalGiftPageId.Monthly;
    }

    public void Btn_OnBuyClick()
    {
        // The panel reuses its cells when the page changes, so the gift is held here and passed on
        // to the reply; m_GiftInfo may be another by then.
        var gift = m_GiftInfo;
        Host.CreateOrder(gift.id, reply => ServerCB(gift, reply));
    }

    public void Btn_OnVideoClick()
    {
        var gift = m_GiftInfo;
        Host.ShowAd(AdLocationOf(gift.pageId), () => Take(gift));
    }

    /// <summary>Where the video for a gift of this page counts as shown.</summary>
    public static AdLocation AdLocationOf(int pageId) =>
        pageId switch
        {
            NormalGiftPageId.Daily => AdLocation.DailyGift,
            NormalGiftPageId.Weekly => AdLocation.WeekGift,
            _ => AdLocation.MonthGift,
        };

    public void Btn_OnFreeClick() => Take(m_GiftInfo);

    void Take(GiftInfo gift) =>
        claim.Send(
            (host, reply) => Send.BuyNormalGiftByVedioOrFree(host, reply, gift.id),
            reply => ServerCB(gift, reply)
        );

    void ServerCB(GiftInfo gift, Json reply)
    {
        var items = Items.GainOf(reply, $"NormalGift_Buy{gift.id}");
        // Only paid gifts count towards the recharge days, whose new value comes with the reply.
        if (gift.payType == GiftPayType.Money)
            Shop.SetGiftRechargeDays(reply);
        Shop.GiftBuySuccess(gift.pageId, gift.id);
        Analytics.DoStatistics_BuyNormalGift(gift.id.ToString());
        // The items are already granted by now; a closed screen misses only their display.
        if (IsActive)
            Offers.ShowAward(items);
    }
}
