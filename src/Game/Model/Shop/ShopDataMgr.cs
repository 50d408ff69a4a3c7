using System.Globalization;
using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// All that is sold or given away. This file holds the shop's own pages; its other files say which offers they add.
/// </summary>
public sealed partial class ShopDataMgr : Model<ShopDataMgr>
{
    /// <summary>A slot of the daily shop.</summary>
    public sealed class GoodsItemData
    {
        /// <summary>Its row in the table, the item and how many of it.</summary>
        public int index,
            itemId,
            awardNum;

        /// <summary>The seconds until it can be had again.</summary>
        public int payCd;

        /// <summary>Its price, and that price in tenths of the full one.</summary>
        public int payNum,
            discount;

        /// <summary>How often it can still be had today.</summary>
        public int dailyBuyTimes;
    }

    /// <summary>How the player stands with one chest of the shop.</summary>
    public sealed record ChestInfoC
    {
        public int boxId;

        /// <summary>The seconds until the next draw for a video, and how many of those are left today.</summary>
        public int adCd,
            freeCount;

        /// <summary>Whether the one free draw of a new account is still to come.</summary>
        public bool isFirstFree;

        /// <summary>The draws left until the promised quality, and until the promised star piece.</summary>
        public int minimumTims,
            sMinimunTimes;
    }

    /// <summary>What a chest held, for its dialog.</summary>
    public sealed class OpenChestInfo
    {
        /// <summary>The chest, and how many draws were made.</summary>
        public int boxId,
            num;

        /// <summary>What came out. It is granted already.</summary>
        public List<PropItem> propList = [];
    }

    /// <summary>How one gold pack is to be had.</summary>
    public sealed class ShopGoldClass
    {
        /// <summary>Its row in the table, how often it is left, and the seconds until the next time.</summary>
        public int index,
            buyNumbers,
            cd;

        /// <summary>Its <see cref="GoldPackState"/>.</summary>
        public int state;
    }

    /// <summary>One of the secret shop's goods.</summary>
    public sealed class SecrectShopItem
    {
        /// <summary>
        /// Its place and number, the item and how many of it, its price in diamonds and that price in tenths.
        /// </summary>
        public int positionId,
            index,
            itemId,
            awardNum,
            payNum,
            discount;

        /// <summary>How often it can still be bought.</summary>
        public int buyTimes = 1;
    }

    public Dictionary<int, GoodsItemData> dailyDic { get; private set; } = []; // by slot
    int refreshSeconds;

    /// <summary>The seconds that the day's goods had left when they were loaded.</summary>
    public int GetRefreshSeconds() => refreshSeconds;

    public Dictionary<int, ChestInfoC> dailyChestDic { get; private set; } = [];
    int sBoxDayNum; // seconds of the S chest's period

    /// <summary>The seconds, despite the name, that the star chest had left when it was loaded.</summary>
    public int S_BoxDayNum => sBoxDayNum;

    int boxScoreAccumulate; // the chest score, which buys equipment

    /// <summary>The points that opened chests have brought. They buy a star piece.</summary>
    public int GetBoxScoreAccumulate => boxScoreAccumulate;

    /// <summary>The gold packs by their rows.</summary>
    public OrderedDictionary<int, ShopGoldClass> shopGoldDic { get; private set; } = [];

    public OrderedDictionary<int, SecrectShopItem> secretShopDic { get; private set; } = [];

    /// <summary>Raised when the dialog of an opened chest has closed.</summary>
    public readonly Signal OnOpenChestRefreshClick = new();

    /// <summary>Raised when the chests and their points were loaded.</summary>
    public readonly Signal OnAddBoxScoreAction = new();

    /// <summary>Raised when any red point or entry of the main window may have changed.</summary>
    public readonly Signal OnRefreshRedPointAction = new();

    /// <summary>Raised when the secret shop's goods have changed.</summary>
    public readonly Signal OnRefreshSecretShopItem = new();

    /// <summary>Raised when the day's goods were loaded.</summary>
    public readonly Signal OnDailyGoodsAction = new();

    /// <summary>Raised when the gold packs were loaded.</summary>
    public readonly Signal OnGoldPacksAction = new();

    ShopDailyConfig config = null!;
    MonthConfig _monthConfig = null!;
    PiggyBankConfig piggBankConfig = null!;
    ActivityGiftConfig _activityGiftConfig = null!;
    ActivityExchangeConfig _activityExchangeConfig = null!;
    TimeGiftConfig m_TimeGiftConfig = null!;
    GiftConfig n_GiftConfig = null!;
    FoundationConfig _FoundationConfig = null!;

    public ShopDataMgr()
    {
        LoadingConfigData();
        LoadingPiggBankData();
    }

    /// <summary>Takes the tables from their holder: at creation, and again whenever they have been replaced.</summary>
    public void LoadingConfigData()
    {
        config = Config._shopDailyConfig;
        _monthConfig = Config._monthConfig;
        piggBankConfig = Config._piggyBankConfig;
        _activityGiftConfig = Config._activityGiftConfig;
        _activityExchangeConfig = Config._activityExchangeConfig;
        m_TimeGiftConfig = Config._timeGiftConfig;
        n_GiftConfig = Config._giftConfig;
        _FoundationConfig = Config._foundationConfig;
    }

    /// <summary>Replaces the day's goods with the server's.</summary>
    public void LoadingDailyData(Json reply)
    {
        var day = reply.As<ShopDailyInfoListReply>();
        dailyDic = day
            .dailyShopList.Select(item => new GoodsItemData
            {
                index = item.index,
                itemId = item.itemId,
                awardNum = item.itemNum,
                payCd = item.payCd,
                payNum = item.itemPrice,
                discount = item.itemDiscount,
                dailyBuyTimes = item.payCount,
            })
            .ToDictionary(item =>
                config.GetInfo(item.index)?.positionId ?? throw new FormatException($"no daily goods {item.index}")
            );
        refreshSeconds = day.refreshSeconds;
        OnDailyGoodsAction.Raise();
    }

    /// <summary>The day's goods in a slot, from 1; null before they are loaded.</summary>
    public GoodsItemData? GetGoodsItem(int gId) => dailyDic.GetValueOrDefault(gId);

    /// <summary>Replaces the chests and their points with the server's.</summary>
    public void LoadingChestData(Json reply)
    {
        var chests = reply.As<ChestListReply>();
        sBoxDayNum = chests.continueSeconds;
        boxScoreAccumulate = chests.boxScore;
        dailyChestDic = chests.boxList.ToDictionary(
            chest => chest.boxId,
            chest => new ChestInfoC
            {
                boxId = chest.boxId,
                adCd = chest.adCD,
                freeCount = chest.freeCount,
                isFirstFree = chest.isFirstFree,
                minimumTims = chest.minimumTimes,
                sMinimunTimes = chest.sMinimumTimes,
            }
        );
        if (dailyChestDic.TryGetValue(ChestBoxId.Star, out var sChest))
            Report("s_box_remaining", sChest.sMinimunTimes);
        OnAddBoxScoreAction.Raise();
    }

    /// <summary>A copy of the chest's state; all zero for a chest that has not been loaded.</summary>
    public ChestInfoC GetChestInfo(int boxId) =>
        dailyChestDic.TryGetValue(boxId, out var chest) ? chest with { } : new();

    /// <summary>Takes the seconds that the star chest has left from the sign-in.</summary>
    public void LoadingSBoxTime(int seconds) => sBoxDayNum = seconds;

    public void LoadingBpxScoreData(int num) => boxScoreAccumulate = num;

    /// <summary>Books the exchange of the chest score and returns what it brought.</summary>
    public List<PropItem> TakeScoreReward(Json reply)
    {
        var exchange = reply.As<BoxScore_RewardReply>();
        LoadingBpxScoreData(exchange.boxScore);
        var gains = Items.Gain(exchange.addItems, "EquipmentExchange");
        if (gains.Count > 0)
            Analytics.DoStatistics_GoldEquipmentExchange(gains[0].itemId.ToString());
        return gains;
    }

    /// <summary>How often the silver chest was ever opened on this device.</summary>
    public int SilverBoxOpenTimes
    {
        get => Save.silverBoxOpenTimes;
        set => Save.silverBoxOpenTimes = value;
    }

    /// <summary>How often the gold chest was ever opened on this device.</summary>
    public int GolBoxOpenTimes
    {
        get => Save.goldBoxOpenTimes;
        set => Save.goldBoxOpenTimes = value;
    }

    /// <summary>How often the star chest was ever opened on this device.</summary>
    public int S_BoxOpenTimes
    {
        get => Save.s_BoxOpenTimes;
        set => Save.s_BoxOpenTimes = value;
    }

    /// <summary>How often the pet chest was ever opened on this device.</summary>
    public int PetBoxOpenTimes
    {
        get => Save.petBoxOpenTimes;
        set => Save.petBoxOpenTimes = value;
    }

    /// <summary>Replaces the gold packs with the server's.</summary>
    public void LoadingShopGoldData(Json reply)
    {
        shopGoldDic = reply
            .As<GoldDataListReply>()
            .buyGoldList.Select(pack => new ShopGoldClass
            {
                index = pack.index,
                buyNumbers = pack.enableBuyCnt,
                cd = pack.cd,
                state = pack.state,
            })
            .ById(pack => pack.index);
        OnGoldPacksAction.Raise();
    }

    /// <summary>Takes the goods of a visit to the secret shop.</summary>
    public void LoadingSecrectShopData(Json reply)
    {
        secretShopDic = reply
            .As<GetSecrectShopDataReply>()
            .shopList.Select(goods => new SecrectShopItem
            {
                positionId = goods.pos,
                index = goods.index,
                itemId = goods.item.id,
                awardNum = goods.item.num,
                payNum = goods.price,
                discount = goods.discount,
            })
            .ById(goods => goods.positionId);
        OnRefreshSecretShopItem.Raise();
    }

    /// <summary>Forgets the last visit's goods: the server draws new ones, at other prices, for each visit.</summary>
    public void ClearSecrectShop()
    {
        secretShopDic = [];
        OnRefreshSecretShopItem.Raise();
    }

    /// <summary>The secret shop's goods in a place, from 1; null before they are loaded.</summary>
    public SecrectShopItem? GetSecrectShopItem(int gId) => secretShopDic.GetValueOrDefault(gId);

    /// <summary>Counts the goods in that place as bought.</summary>
    public void BuySecrectShopItem(int gId)
    {
        if (GetSecrectShopItem(gId) is { } goods)
            goods.buyTimes--;
        OnRefreshSecretShopItem.Raise();
    }

    /// <summary>Tells the red points that much may have changed. Nothing of the reply is kept here.</summary>
    public void LoadingRedPoint(Json reply) => OnRefreshRedPointAction.Raise();

    /// <summary>Whether something is free, or the chest score is enough for its exchange.</summary>
    public bool CheckShopPanelRedPoint() =>
        boxScoreAccumulate >= Settings.EqptExchangeValue
        || GetChestInfo(ChestBoxId.Silver) is { freeCount: > 0, adCd: <= 0 }
        || GetChestInfo(ChestBoxId.Gold) is { freeCount: > 0, adCd: <= 0 }
        || GetGoodsItem(DailyShopRules.FreeSlot) is { dailyBuyTimes: > 0, payCd: <= 0 }
        // Each stage has gold packs of its own, so the free one is found by its state.
        || shopGoldDic.Values.Any(pack =>
            pack is { state: GoldPackState.Free } or { state: GoldPackState.ForVideo, cd: <= 0 }
        );

    /// <summary>The price of a pay id, times <paramref name="mul"/>, as it is shown.</summary>
    public string GetShopPopupPrice(int payId, int mul) =>
        string.Create(CultureInfo.InvariantCulture, $"$ {(float)Config._payConfig.PriceOf(payId) * mul}");

    /// <summary>What is sold under a pay id, in the player's language; a chapter's pack with the chapter.</summary>
    public string ProductName(int payId)
    {
        var pack = Config._stageGiftConfig.Rows.Find(pack => pack.id == payId);
        return Texts.Format(
            Config._payConfig.GetInfo(payId)?.desLanguageId ?? 0,
            Config._stageConfig.GetInfo(pack?.chapterLimit ?? 0)?.chapterId
        );
    }
}
