using Engine;
using Protocol;
using Tables;

namespace Game;

// Shop, payments and offers.
public partial class ServerSystem
{
    public WebRequest ChestList(Component host, Action<Json>? cb) => Send(host, ServerCommand.ChestList, null, cb);

    /// <param name="openType">A <see cref="ChestOpenType"/>.</param>
    public WebRequest OpenChest(Component host, Action<Json>? cb, int boxId, int openType, bool isUseKey) =>
        Send(
            host,
            ServerCommand.OpenChest,
            new
            {
                boxId,
                openType,
                useKey = isUseKey,
            },
            cb
        );

    public WebRequest ShopDailyInfoList(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.ShopDailyInfoList, null, cb);

    public WebRequest BuyDailyGoods(
        Component host,
        Action<Json>? cb,
        int index,
        Action<ServerResult>? resultCb = null
    ) => Send(host, ServerCommand.BuyDailyGoods, new { index }, cb, resultCb);

    public WebRequest BuyGoldGoods(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.BuyGoldGoods, new { index }, cb);

    public WebRequest DiamondDataList(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.DiamondDataList, null, cb);

    public WebRequest GoldDataList(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GoldDataList, null, cb);

    public WebRequest GetSecrectShopData(Component host, Action<Json>? cb, int stageId) =>
        Send(host, ServerCommand.GetSecrectShopData, new { stageId }, cb);

    public WebRequest BuySecretShopItem(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.BuySecretShopItem, new { index }, cb);

    /// <summary>Orders something that costs money. The reply names the order.</summary>
    public WebRequest CreatePayOrder(
        Component host,
        Action<Json>? cb,
        int index,
        Action<ServerResult>? resultCb = null
    ) => Send(host, ServerCommand.CreatePayOrder, new { index }, cb, resultCb);

    public WebRequest GetGooglePayFinish(
        Component host,
        Action<Json>? cb,
        string purchaseData,
        string signature,
        int orderId
    ) =>
        Send(
            host,
            ServerCommand.GetGooglePayFinish,
            new
            {
                purchaseData,
                signature,
                orderId,
            },
            cb
        );

    /// <summary>Fetches what was paid for and never delivered.</summary>
    public WebRequest RepairOrder(Component host, Action<Json>? cb) => Send(host, ServerCommand.RepairOrder, null, cb);

    public WebRequest GetMothlyCardAward(Component host, Action<Json>? cb, int mothType) =>
        Send(host, ServerCommand.GetMothlyCardAward, new { mothType }, cb);

    public WebRequest MonthCardStatue(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.MonthCardStatue, null, cb);

    public WebRequest GetFirstBuyGift(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetFirstBuyGift, new { index }, cb);

    public WebRequest GetFirstRechargeReward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetFirstRechargeReward, null, cb);

    public WebRequest GetFoundationData_New(Component host, Action<Json>? cb, int page) =>
        Send(host, ServerCommand.GetFoundationData_New, new { page }, cb);

    /// <summary>
    /// Claims a step of a fund. The type is the fund's id less 1, the level the role level of the step.
    /// </summary>
    public WebRequest GetFoundationReward_New(Component host, Action<Json>? cb, int page, int type, int level) =>
        Send(
            host,
            ServerCommand.GetFoundationReward_New,
            new
            {
                page,
                type,
                level,
            },
            cb
        );

    public WebRequest NormalDailyGiftData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.NormalDailyGiftData, null, cb);

    public WebRequest GetDailyGiftPayAward(Component host, Action<Json>? cb, int day) =>
        Send(host, ServerCommand.GetDailyGiftPayAward, new { dayNum = day }, cb);

    public WebRequest BuyNormalGiftByVedioOrFree(Component host, Action<Json>? cb, int fIndex) =>
        Send(host, ServerCommand.BuyNormalGiftByVedioOrFree, new { fIndex }, cb);

    public WebRequest ActivityGiftData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.ActivityGiftData, null, cb);

    public WebRequest GetNewRoleDaysGiftData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetNewRoleDaysGiftData, null, cb);

    /// <param name="type">The pay id of the gift.</param>
    public WebRequest GetNewRoleDaysReward(Component host, Action<Json>? cb, int days, int type) =>
        Send(host, ServerCommand.GetNewRoleDaysReward, new { days, type }, cb);

    public WebRequest GetInvestBankData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetInvestBankData, null, cb);

    public WebRequest GetInvestBankReward(Component host, Action<Json>? cb, int days, int type, int investId) =>
        Send(
            host,
            ServerCommand.GetInvestBankReward,
            new
            {
                days,
                type,
                investId,
            },
            cb
        );

    public WebRequest BuyInvestBank_Diamond(Component host, Action<Json>? cb, int type, int investId) =>
        Send(host, ServerCommand.BuyInvestBank_Diamond, new { type, investId }, cb);

    public WebRequest GetPassData(Component host, Action<Json>? cb) => Send(host, ServerCommand.GetPassData, null, cb);

    /// <param name="type">A <see cref="PassTrack"/>.</param>
    public WebRequest GetPassReward(Component host, Action<Json>? cb, int level, int type) =>
        Send(host, ServerCommand.GetPassReward, new { level, type }, cb);

    public WebRequest PassLevelUp(Component host, Action<Json>? cb) => Send(host, ServerCommand.PassLevelUp, null, cb);

    public WebRequest GetVipData(Component host, Action<Json>? cb) => Send(host, ServerCommand.GetVipData, null, cb);

    /// <param name="pickupType">A <see cref="VipPickup"/>.</param>
    public WebRequest BuyVipData(Component host, int level, int pickupType, Action<Json>? cb) =>
        Send(host, ServerCommand.BuyVipData, new { level, pickupType }, cb);

    public WebRequest GetVipAdData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetVipAdData, null, cb);
}
