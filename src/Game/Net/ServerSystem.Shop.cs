using Engine;
using Protocol;

namespace Game;

// Shop, payments and offers.
public partial class ServerSystem
{
    /// <summary>Asks for the chests and their points.</summary>
    public WebRequest ChestList(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.ChestList, parameters: null, cb);

    /// <summary>Opens a chest of the shop.</summary>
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

    /// <summary>Asks for the day's goods.</summary>
    public WebRequest ShopDailyInfoList(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.ShopDailyInfoList, parameters: null, cb);

    /// <summary>Buys one of the day's goods, by its row.</summary>
    public WebRequest BuyDailyGoods(
        Component host,
        Action<Json>? cb,
        int index,
        Action<ServerResult>? resultCb = null
    ) => Send(host, ServerCommand.BuyDailyGoods, new { index }, cb, resultCb);

    /// <summary>Buys a gold pack, by its row.</summary>
    public WebRequest BuyGoldGoods(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.BuyGoldGoods, new { index }, cb);

    /// <summary>Asks which diamond packs still count double.</summary>
    public WebRequest DiamondDataList(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.DiamondDataList, parameters: null, cb);

    /// <summary>Asks for the gold packs.</summary>
    public WebRequest GoldDataList(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GoldDataList, parameters: null, cb);

    /// <summary>Has the server draw the goods for a visit to the secret shop.</summary>
    public WebRequest GetSecrectShopData(Component host, Action<Json>? cb, int stageId) =>
        Send(host, ServerCommand.GetSecrectShopData, new { stageId }, cb);

    /// <summary>Buys one of the secret shop's goods.</summary>
    public WebRequest BuySecretShopItem(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.BuySecretShopItem, new { index }, cb);

    /// <summary>Orders something that costs money. The reply names the order.</summary>
    public WebRequest CreatePayOrder(
        Component host,
        Action<Json>? cb,
        int index,
        Action<ServerResult>? resultCb = null
    ) => Send(host, ServerCommand.CreatePayOrder, new { index }, cb, resultCb);

    /// <summary>Hands in the store's receipt for an order. The goods come over the socket.</summary>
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
    public WebRequest RepairOrder(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.RepairOrder, parameters: null, cb);

    /// <summary>Claims a card's diamonds of the day. The type is the card's row.</summary>
    public WebRequest GetMothlyCardAward(Component host, Action<Json>? cb, int mothType) =>
        Send(host, ServerCommand.GetMothlyCardAward, new { mothType }, cb);

    /// <summary>Asks how the three cards stand.</summary>
    public WebRequest MonthCardStatue(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.MonthCardStatue, parameters: null, cb);

    /// <summary>Claims a day of the first gift that comes day by day.</summary>
    public WebRequest GetFirstBuyGift(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetFirstBuyGift, new { index }, cb);

    /// <summary>Claims the gift for the first purchase.</summary>
    public WebRequest GetFirstRechargeReward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetFirstRechargeReward, parameters: null, cb);

    /// <summary>Asks for one round of the fund.</summary>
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

    /// <summary>Asks for the gifts of the day, week and month.</summary>
    public WebRequest NormalDailyGiftData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.NormalDailyGiftData, parameters: null, cb);

    /// <summary>Claims the reward for so many days with a purchase.</summary>
    public WebRequest GetDailyGiftPayAward(Component host, Action<Json>? cb, int day) =>
        Send(host, ServerCommand.GetDailyGiftPayAward, new { dayNum = day }, cb);

    /// <summary>Takes a gift that costs no money.</summary>
    public WebRequest BuyNormalGiftByVedioOrFree(Component host, Action<Json>? cb, int fIndex) =>
        Send(host, ServerCommand.BuyNormalGiftByVedioOrFree, new { fIndex }, cb);

    /// <summary>Asks which packs of the event are bought.</summary>
    public WebRequest ActivityGiftData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.ActivityGiftData, parameters: null, cb);

    /// <summary>Asks for the new player's packs.</summary>
    public WebRequest GetNewRoleDaysGiftData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetNewRoleDaysGiftData, parameters: null, cb);

    /// <summary>Claims a day of a new player's pack.</summary>
    /// <param name="type">The pay id of the gift.</param>
    public WebRequest GetNewRoleDaysReward(Component host, Action<Json>? cb, int days, int type) =>
        Send(host, ServerCommand.GetNewRoleDaysReward, new { days, type }, cb);

    /// <summary>Asks for the bank.</summary>
    public WebRequest GetInvestBankData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetInvestBankData, parameters: null, cb);

    /// <summary>Claims an investment's payouts up to that day. The type is the page, the id the block.</summary>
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

    /// <summary>Buys an investment for diamonds. The type is the page, the id the block.</summary>
    public WebRequest BuyInvestBank_Diamond(Component host, Action<Json>? cb, int type, int investId) =>
        Send(host, ServerCommand.BuyInvestBank_Diamond, new { type, investId }, cb);

    /// <summary>Asks for the season pass.</summary>
    public WebRequest GetPassData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetPassData, parameters: null, cb);

    /// <summary>Claims a track of the pass up to the player's level.</summary>
    /// <param name="type">A <see cref="PassTrack"/>.</param>
    public WebRequest GetPassReward(Component host, Action<Json>? cb, int level, int type) =>
        Send(host, ServerCommand.GetPassReward, new { level, type }, cb);

    /// <summary>Buys the pass's next level for diamonds.</summary>
    public WebRequest PassLevelUp(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.PassLevelUp, parameters: null, cb);

    /// <summary>Asks for all VIP data.</summary>
    public WebRequest GetVipData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetVipData, parameters: null, cb);

    /// <summary>Claims something of a VIP level, or notes that the player was told of it.</summary>
    /// <param name="pickupType">A <see cref="VipPickup"/>.</param>
    public WebRequest BuyVipData(
        Component host,
        int level,
        int pickupType,
        Action<Json>? cb,
        Action<ServerResult>? resultCb = null
    ) => Send(host, ServerCommand.BuyVipData, new { level, pickupType }, cb, resultCb);

    /// <summary>Claims the VIP points for a watched video.</summary>
    public WebRequest GetVipAdData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetVipAdData, parameters: null, cb);
}
