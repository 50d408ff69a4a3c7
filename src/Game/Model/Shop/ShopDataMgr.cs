using System.Globalization;
using Engine;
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
        public int index,
            itemId,
            awardNum;
        public int payCd; // seconds until it can be bought again
        public int payNum,
            discount;
        public int dailyBuyTimes; // left
    }

    public sealed record ChestInfoC
    {
        public int boxId;
        public int adCd,
            freeCount; // seconds to the next draw by video, and how many are left
        public bool isFirstFree;
        public int minimumTims,
            sMinimunTimes; // draws left until each guaranteed prize
    }

    /// <summary>What a chest held, for its dialog.</summary>
    public sealed class OpenChestInfo
    {
        public int boxId,
            num;
        public List<PropItem> propList = [];
    }

    public sealed class ShopGoldClass
    {
        public int index,
            buyNumbers,
            cd;
        public int state; // 1 free, 2 after a video, 3 for diamonds
    }

    public sealed class SecrectShopItem
    {
        public int positionId,
            index,
            itemId,
            awardNum,
            payNum,
            discount;
        public int buyTimes = 1; // left
    }

    public Dictionary<int, GoodsItemData> dailyDic { get; private set; } = []; // by slot
    int refreshSeconds;

    public int GetRefreshSeconds() => refreshSeconds;

    public Dictionary<int, ChestInfoC> dailyChestDic { get; private set; } = [];
    int sBoxDayNum; // seconds of the S chest's period
    public int S_BoxDayNum => sBoxDayNum;
    int boxScoreAccumulate; // the chest score, which buys equipment
    public int GetBoxScoreAccumulate => boxScoreAccumulate;
    public OrderedDictionary<int, ShopGoldClass> shopGoldDic { get; private set; } = [];
    public OrderedDictionary<int, SecrectShopItem> secretShopDic { get; private set; } = [];

    public readonly Signal OnOpenChestRefreshClick = new();
    public readonly Signal OnAddBoxScoreAction = new();
    public readonly Signal OnRefreshRedPointAction = new();
    public readonly Signal OnRefreshSecretShopItem = new();
    public readonly Signal OnDailyGoodsAction = new();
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

    public void LoadingDailyData(Json reply)
    {
        var goods = reply["dailyShopList"]
            .Select(item => new GoodsItemData
            {
                index = item["index"].Int,
                itemId = item["itemId"].Int,
                awardNum = item["itemNum"].Int,
                payCd = item["payCd"].Int,
                payNum = item["itemPrice"].Int,
                discount = item["itemDiscount"].Int,
                dailyBuyTimes = item["payCount"].Int,
            })
            .ToDictionary(item =>
                config.GetInfo(item.index)?.positionId ?? throw new FormatException($"no daily goods {item.index}")
            );
        refreshSeconds = reply["refreshSeconds"].Int;
        dailyDic = goods;
        OnDailyGoodsAction.Raise();
    }

    public GoodsItemData? GetGoodsItem(int gId) => dailyDic.GetValueOrDefault(gId);

    public void LoadingChestData(Json reply)
    {
        var chests = reply["boxList"]
            .Select(chest => new ChestInfoC
            {
                boxId = chest["boxId"].Int,
                adCd = chest["adCD"].Int,
                freeCount = chest["freeCount"].Int,
                isFirstFree = chest["isFirstFree"].Bool,
                minimumTims = chest["minimumTimes"].Int,
                sMinimunTimes = chest["sMinimumTimes"].Int,
            })
            .ToDictionary(chest => chest.boxId);
        var seconds = reply["continueSeconds"].Int;
        var score = reply["boxScore"].Int;

        sBoxDayNum = seconds;
        boxScoreAccumulate = score;
        dailyChestDic = chests;
        if (chests.TryGetValue(ChestBoxId.Star, out var sChest))
            Report("s_box_remaining", sChest.sMinimunTimes);
        OnAddBoxScoreAction.Raise();
    }

    /// <summary>A copy of the chest's state; all zero for a chest that has not been loaded.</summary>
    public ChestInfoC GetChestInfo(int boxId) =>
        dailyChestDic.TryGetValue(boxId, out var chest) ? chest with { } : new();

    public void LoadingSBoxTime(int seconds) => sBoxDayNum = seconds;

    public void LoadingBpxScoreData(int num) => boxScoreAccumulate = num;

    /// <summary>Books the exchange of the chest score and returns what it brought.</summary>
    public List<PropItem> TakeScoreReward(Json reply)
    {
        LoadingBpxScoreData(reply["boxScore"].Int);
        var gains = Items.Gain(reply["addItems"], "EquipmentExchange");
        if (gains.Count > 0)
            Analytics.DoStatistics_GoldEquipmentExchange(gains[0].itemId.ToString());
        return gains;
    }

    /// <summary>
    /// How often this chest was ever opened on this device. The next three are the same for the other chests.
    /// </summary>
    public int SilverBoxOpenTimes
    {
        get => Save.silverBoxOpenTimes;
        set => Save.silverBoxOpenTimes = value;
    }
    public int GolBoxOpenTimes
    {
        get => Save.goldBoxOpenTimes;
        set => Save.goldBoxOpenTimes = value;
    }
    public int S_BoxOpenTimes
    {
        get => Save.s_BoxOpenTimes;
        set => Save.s_BoxOpenTimes = value;
    }
    public int PetBoxOpenTimes
    {
        get => Save.petBoxOpenTimes;
        set => Save.petBoxOpenTimes = value;
    }

    public void LoadingShopGoldData(Json reply)
    {
        shopGoldDic = reply["buyGoldList"]
            .ById(
                pack => pack.index,
                pack => new ShopGoldClass
                {
                    index = pack["index"].Int,
                    buyNumbers = pack["enableBuyCnt"].Int,
                    cd = pack["cd"].Int,
                    state = pack["state"].Int,
                }
            );
        OnGoldPacksAction.Raise();
    }

    public void LoadingSecrectShopData(Json reply)
    {
        secretShopDic = reply["shopList"]
            .ById(
                goods => goods.positionId,
                goods => new SecrectShopItem
                {
                    positionId = goods["pos"].Int,
                    index = goods["index"].Int,
                    itemId = goods["item"]["id"].Int,
                    awardNum = goods["item"]["num"].Int,
                    payNum = goods["price"].Int,
                    discount = goods["discount"].Int,
                }
            );
        OnRefreshSecretShopItem.Raise();
    }

    /// <summary>Forgets the last visit's goods: the server draws new ones, at other prices, for each visit.</summary>
    public void ClearSecrectShop()
    {
        secretShopDic = [];
        OnRefreshSecretShopItem.Raise();
    }

    public SecrectShopItem? GetSecrectShopItem(int gId) => secretShopDic.GetValueOrDefault(gId);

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
        string.Create(CultureInfo.InvariantCulture, $"$ {Price(payId) * mul}");

    static float Price(int payId) =>
        float.Parse(Config._payConfig.GetInfo(payId)?.price ?? "0", CultureInfo.InvariantCulture);
}
