using System.Globalization;
using Engine;
using Tables;

namespace Game;

// The one way to buy for money, and the one way to watch a video for a reward. Screens hand over what they sell and what to do with it.
public sealed partial class WindowNodeControl
{
    const string None = "None";

    /// <summary>Calls back once, with what the server delivered; never when the purchase fails or is left.</summary>
    public void CreateOrder(int payId, Action<Json> delivered)
    {
        if (SocketClientControl.Instance.CreateOrderClick(payId, delivered) is not { } purchase)
            return;
        var priceText = Config._payConfig.GetInfo(payId)?.price ?? "0";
        var price = float.Parse(priceText, CultureInfo.InvariantCulture);
        Send.CreatePayOrder(
            this,
            order =>
            {
                purchase.OrderId = order["orderId"].Text;
                Analytics.DoStatistics_OrderStart(purchase.OrderId, None, price, payId, IsFirstPay, None);
                SocketClientControl.Instance.OrderSuccessTA(purchase, () => Book(purchase, payId, price, priceText));
                SDKControl.Instance.Buy(
                    StoreProductId.Of(payId),
                    purchase.OrderId,
                    (isSuccess, purchaseData, signature) =>
                    {
                        if (isSuccess)
                            Paid(purchase, payId, price, purchaseData, signature);
                        else
                        {
                            SocketClientControl.Instance.Drop(purchase);
                            Analytics.DoStatistics_OrderFail(
                                purchase.OrderId,
                                None,
                                price,
                                payId,
                                IsFirstPay,
                                None,
                                None
                            );
                        }
                    }
                );
            },
            payId,
            result =>
            {
                if (!result.IsAccepted)
                    SocketClientControl.Instance.Drop(purchase);
            }
        );
    }

    static bool IsFirstPay => Shop.GetPayNumber() <= 0;

    void Paid(Purchase purchase, int payId, float price, string purchaseData, string signature)
    {
        if (Json.TryParse(purchaseData, out var receipt) && receipt.Has("orderId"))
        {
            Save.purchaseOrderId = receipt["orderId"].Text;
            Analytics.DoStatistics_OrderPaySuccess(
                purchase.OrderId,
                None,
                price,
                payId,
                IsFirstPay,
                None,
                Save.purchaseOrderId
            );
        }
        Send.GetGooglePayFinish(
            this,
            null,
            purchaseData,
            signature,
            int.Parse(purchase.OrderId, CultureInfo.InvariantCulture)
        );
    }

    void Book(Purchase purchase, int payId, float price, string priceText)
    {
        var storeOrderId = Save.purchaseOrderId;
        Save.purchaseOrderId = "";
        GetVipData();
        Analytics.DoStatistics_OrderSuccess(purchase.OrderId, None, price, payId, IsFirstPay, None, storeOrderId);
        var milestones = ADjustAgent.Instance;
        if (Save.allLognInDays == 1)
            milestones.ADjustEventCustom(AdjustEventName.NewUserPay);
        if (payId == 301)
            milestones.ADjustEventCustom(AdjustEventName.BuyFirstGift);
        if (payId == 204)
            milestones.ADjustEventCustom(AdjustEventName.BuyHighMonthCard);
        if (payId == 206)
            milestones.ADjustEventCustom(AdjustEventName.BuyGoldFoundation);
        AppsFlyerControl.Instance.SendEvent(priceText);
        Shop.AddPay(price);
        Account.ChangeDifficult_Pay();
        Screens.HideTip(UITipId.Waiting);
    }

    /// <summary>
    /// Calls back once the video was watched to its end, or at once for who has bought himself free of them.
    /// </summary>
    public void ShowAd(AdLocation location, Action? watched)
    {
        if (Shop.IsActiveMothyCardSkill(MonthCardSkillId.NoAds))
            watched?.Invoke();
        else
            SDKControl.Instance.ShowAd(
                location,
                isWatched =>
                {
                    if (isWatched)
                        watched?.Invoke();
                },
                AdType.VIDEO
            );
    }
}
