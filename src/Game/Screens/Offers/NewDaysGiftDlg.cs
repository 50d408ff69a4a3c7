using Engine;
using Tables;

namespace Game;

/// <summary>Two packs for new players that pay out over some login days, sold one by one or together.</summary>
public sealed class NewDaysGiftDlg : ScreenCycle
{
    const string Countdown = "NewDaysGiftDlg_CD";
    const int allPayIdDiscount = FixedPayIds.BothNewPlayerPacksSingly,
        allPayId = FixedPayIds.BothNewPlayerPacks;
    static readonly int[] allPayArray = FixedPayIds.NewPlayerPacks;

    public List<UINewDaysGiftPage> pageList;
    public List<UINewDaysGiftItem> giftList;
    public Label timeText,
        priceText,
        allPriceText_01,
        allPriceText_02;
    public Element timeGo,
        payBtnGo,
        allPayBtnGo,
        showGo_1401,
        showGo_1402;

    [NonSerialized]
    int curPayId = allPayArray[0];

    /// <summary>The seconds for which the packs are still on sale.</summary>
    public static double Window => (Shop.NewRoleGiftEnd - Clock.Now).TotalSeconds;

    /// <summary>What the clocks show. It goes by the date: a countdown stands still during a guide or a video.</summary>
    public static string TimeLeft => CountdownText.ClockForm(Window);

    protected override void Created()
    {
        for (var i = 0; i < pageList.Count; i++)
            pageList[i].InitData(allPayArray[i], this);
        allPriceText_01.Text = Offers.Price(allPayIdDiscount);
        allPriceText_02.Text = Offers.Price(allPayId);
    }

    protected override void Enabled()
    {
        Hear(Shop.OnNewRoleGiftRefreshAction, RefreshAward);
        SelectPage(curPayId);
        Countdowns.Regist(Countdown, Window, _ => timeText.Text = TimeLeft, endAction: null);
    }

    protected override void Disabled() => Countdowns.Remove(Countdown);

    /// <summary>Shows the pack of a pay id.</summary>
    public void SelectPage(int payId)
    {
        curPayId = payId;
        foreach (var page in pageList)
            page.Select(payId);
        showGo_1401.Shown = payId == allPayArray[0];
        showGo_1402.Shown = payId == allPayArray[1];
        for (var i = 0; i < giftList.Count; i++)
            giftList[i].InitData(payId, i + 1);
        priceText.Text = Offers.Price(payId);
        RefreshAward();
    }

    public void RefreshAward()
    {
        foreach (var page in pageList)
            page.RefreshRedPoint();
        foreach (var gift in giftList)
            gift.Refresh();
        var isOnSale = Shop.IsNewRoleGiftOnSale && Shop.AreNewRoleGiftsKnown;
        timeGo.Shown = isOnSale;
        payBtnGo.Shown = isOnSale && !Shop.CheckNewGiftBuy(curPayId);
        allPayBtnGo.Shown = isOnSale && !allPayArray.Any(Shop.CheckNewGiftBuy);
    }

    // The purchase itself grants nothing: the pack pays out day by day.
    public void Btn_OnBuyGiftClick()
    {
        if (!Shop.CheckNewGiftBuy(curPayId))
            Buy(curPayId, curPayId);
    }

    public void Btn_OnBuyAllGiftClick()
    {
        if (!allPayArray.Any(Shop.CheckNewGiftBuy))
            Buy(allPayId, allPayArray);
    }

    void Buy(int payId, params int[] packs) =>
        Host.CreateOrder(
            payId,
            _ =>
            {
                foreach (var pack in packs)
                    Shop.BuyNewRoleGift(pack);
            }
        );

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        Host.OnDequeueActionInvoke();
    }
}

/// <summary>The clock on the level page's button, as long as the packs are sold.</summary>
public sealed class UINewDaysGiftCDTime : Component
{
    const string Countdown = "NewDaysGiftButton_CD";

    public Label timeText;

    // The countdown runs on game time, which stands while the machine sleeps.
    protected override void Created() =>
        HearAlways(
            Host.OnNewDate,
            () =>
            {
                Object.Hide();
                Object.Show();
            }
        );

    protected override void Enabled()
    {
        if (!Shop.IsNewRoleGiftOnSale)
        {
            Object.Hide();
            return;
        }
        Countdowns.Regist(Countdown, NewDaysGiftDlg.Window, _ => timeText.Text = NewDaysGiftDlg.TimeLeft, Object.Hide);
    }

    protected override void Disabled() => Countdowns.Remove(Countdown);
}
