using System.Globalization;
using Engine;
using Protocol;
using Tables;

namespace Game;

// The one way to buy for money, and the one way to watch a video for a reward. Screens hand over what they sell and
// what to do with it.
public sealed partial class WindowNodeControl
{
    const string None = "None";

    /// <summary>A purchase together with the pay id and price that analytics is told.</summary>
    sealed record Sale(Purchase Purchase, int PayId, decimal Dollars)
    {
        public string OrderId => Purchase.OrderId;
        public float Price => (float)Dollars;
    }

    static bool IsFirstPay => Shop.GetPayNumber() <= 0;

    /// <summary>
    /// Buys for money. Calls back once, with what the server delivered; never when the purchase fails or is left.
    /// </summary>
    public void CreateOrder(int payId, Action<Json> delivered)
    {
        if (SocketClientControl.Instance.CreateOrderClick(payId, delivered) is not { } purchase)
            return;
        var sale = new Sale(purchase, payId, Config._payConfig.PriceOf(payId));
        Send.CreatePayOrder(
            this,
            order => Ordered(sale, order),
            payId,
            result =>
            {
                if (!result.IsAccepted)
                    SocketClientControl.Instance.Drop(purchase);
            }
        );
    }

    void Ordered(Sale sale, Json order)
    {
        sale.Purchase.TakeOrder(order);
        Analytics.DoStatistics_OrderStart(sale.OrderId, None, sale.Price, sale.PayId, IsFirstPay, None);
        SocketClientControl.Instance.OrderSuccessTA(sale.Purchase, () => Delivered(sale));
        SDKControl.Instance.Buy(
            StoreProductId.Of(sale.PayId),
            sale.OrderId,
            (isSuccess, purchaseData, signature) =>
            {
                if (isSuccess)
                    Paid(sale, purchaseData, signature);
                else
                    NotPaid(sale);
            }
        );
    }

    static void NotPaid(Sale sale)
    {
        SocketClientControl.Instance.Drop(sale.Purchase);
        Analytics.DoStatistics_OrderFail(sale.OrderId, None, sale.Price, sale.PayId, IsFirstPay, None, None);
    }

    void Paid(Sale sale, string purchaseData, string signature)
    {
        if (GooglePurchase.OrderIdOf(purchaseData) is { } storeId)
        {
            Save.purchaseOrderId = storeId;
            Analytics.DoStatistics_OrderPaySuccess(
                sale.OrderId,
                None,
                sale.Price,
                sale.PayId,
                IsFirstPay,
                None,
                storeId
            );
        }
        var orderId = int.Parse(sale.OrderId, CultureInfo.InvariantCulture);
        Send.GetGooglePayFinish(this, cb: null, purchaseData, signature, orderId);
    }

    /// <summary>
    /// For commands that claim what was paid for. What a failed one has left, the server hands out by repair; the
    /// screen's data are asked for behind that.
    /// </summary>
    public Action<ServerResult> RepairIfFailed(Action askAgain) =>
        result =>
        {
            if (result.IsAccepted)
                return;
            RepairOrder();
            askAgain();
        };

    void Delivered(Sale sale)
    {
        var storeId = Save.purchaseOrderId;
        Save.purchaseOrderId = "";
        GetVipData();
        Analytics.DoStatistics_OrderSuccess(sale.OrderId, None, sale.Price, sale.PayId, IsFirstPay, None, storeId);

        var milestones = ADjustAgent.Instance;
        if (Save.allLognInDays == 1)
            milestones.ADjustEventCustom(AdjustEventName.NewUserPay);
        if (sale.PayId == FixedPayIds.FirstGift)
            milestones.ADjustEventCustom(AdjustEventName.BuyFirstGift);
        if (sale.PayId == FixedPayIds.HighMonthCard)
            milestones.ADjustEventCustom(AdjustEventName.BuyHighMonthCard);
        if (sale.PayId == FixedPayIds.GoldFund)
            milestones.ADjustEventCustom(AdjustEventName.BuyGoldFoundation);
        AppsFlyerControl.Instance.SendEvent(sale.Dollars.ToString(CultureInfo.InvariantCulture));

        Shop.AddPay(sale.Price);
        Account.ChangeDifficult_Pay();
        Screens.HideTip(UITipId.Waiting);
    }

    /// <summary>
    /// Plays a video and calls back when it was watched to its end. With a no-ads card it calls back at once.
    /// </summary>
    public void ShowAd(AdLocation location, Action? watched)
    {
        if (Shop.IsActiveMothyCardSkill(MonthCardSkillId.NoAds))
            Watched();
        else
            SDKControl.Instance.ShowAd(
                location,
                isWatched =>
                {
                    if (isWatched)
                        Watched();
                },
                AdType.VIDEO
            );

        void Watched()
        {
            watched?.Invoke();
            // It may have finished a task of the event, whose page can lie open below.
            Send.ActivityTaskData(this, Shop.LoadingActivityData);
        }
    }
}
