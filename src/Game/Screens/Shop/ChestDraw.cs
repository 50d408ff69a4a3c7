using Protocol;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>
/// What opening a chest of the shop does to the account, whether a cell of the shop asks for it
/// or the dialog's "One more".
/// </summary>
public static class ChestDraw
{
    public static CurrencyType KeyOf(BoxInfo chest) =>
        chest.keyId switch
        {
            Item.SilverKey => CurrencyType.WhiteKey,
            Item.GoldKey => CurrencyType.YellowKey,
            Item.StarKey => CurrencyType.SBoxKey,
            _ => CurrencyType.PetBoxKey,
        };

    /// <summary>How many keys for this chest the player has.</summary>
    public static int Keys(BoxInfo chest) => Currencies.GetCurrencyByType(KeyOf(chest));

    /// <summary>The price in diamonds for a <see cref="ChestOpenType"/>.</summary>
    public static int Price(BoxInfo chest, int openType) =>
        openType == ChestOpenType.Ten ? chest.buyTenPrice : chest.buyPrice;

    /// <summary>Whether the bag has room for what may come out. If not, the player is told.</summary>
    public static bool HasRoom(BoxInfo chest, int openType) =>
        chest.boxId != ChestBoxId.Pet || ShopSteps.HasPetCells(ChestOpenType.Draws(openType));

    /// <summary>
    /// Holds the one request for all chests. Keys and diamonds are only taken with the reply, so a second draw must
    /// wait for it.
    /// </summary>
    sealed class Opening : Engine.Single<Opening>
    {
        public readonly Claim Claim = new();
    }

    /// <summary>Asks the server to open the chest, books its answer, and then hands the contents to "shown".</summary>
    public static void Open(BoxInfo chest, int openType, bool isUseKey, Action<ShopDataMgr.OpenChestInfo> shown) =>
        Opening.Instance.Claim.Send(
            (host, cb) => Send.OpenChest(host, cb, chest.boxId, openType, isUseKey),
            "ShopChestGet",
            gains => shown(Book(chest, openType, isUseKey, gains))
        );

    static ShopDataMgr.OpenChestInfo Book(BoxInfo chest, int openType, bool isUseKey, List<PropItem> gains)
    {
        var draws = ChestOpenType.Draws(openType);
        var paidWith = Pay(chest, openType, isUseKey);
        var total = CountOpened(chest.boxId, draws);
        Analytics.DoStatistics_BoxBuy($"{draws}", $"{chest.boxId}", total, paidWith, GearAndPets(gains));
        Send.ChestList(Host, Shop.LoadingChestData);
        return new()
        {
            boxId = chest.boxId,
            num = draws,
            propList = gains,
        };
    }

    // Returns what the analytics call this way to pay.
    static string Pay(BoxInfo chest, int openType, bool isUseKey)
    {
        if (openType is ChestOpenType.FirstFree or ChestOpenType.Video)
            return "Free";
        if (isUseKey)
        {
            Currencies.SpendCurrency(KeyOf(chest), ChestOpenType.Draws(openType), $"ShopChestPayKey{chest.keyId}");
            return "Key";
        }
        var price = Price(chest, openType);
        Currencies.SpendCurrency(CurrencyType.Diamond, price, $"ShopChestPayDiamond{price}");
        return "Diamond";
    }

    static int CountOpened(int boxId, int draws) =>
        boxId switch
        {
            ChestBoxId.Silver => Shop.SilverBoxOpenTimes += draws,
            ChestBoxId.Gold => Shop.GolBoxOpenTimes += draws,
            ChestBoxId.Star => Shop.S_BoxOpenTimes += draws,
            ChestBoxId.Pet => Shop.PetBoxOpenTimes += draws,
            _ => 0,
        };

    static List<(string Quality, string Id)> GearAndPets(List<PropItem> gains) =>
        [
            .. from item in gains
            where ItemConfig.IsEquipment(item.itemId) || ItemConfig.IsPet(item.itemId)
            let quality = (EquipmentQuality)ShopSteps.QualityOf(item.itemId).Quality
            select ($"{quality}", $"{item.itemId}"),
        ];

    /// <summary>Adds an opening to the device's lifetime counts of gold and star chests, for the analytics.</summary>
    public static void CountShown(ShopDataMgr.OpenChestInfo opened)
    {
        if (opened.boxId == ChestBoxId.Gold)
            Analytics.UserSet(UserSetType.UserSet, "box_num", Save.totalGoldBoxOpenTimes += opened.num);
        if (opened.boxId == ChestBoxId.Star)
            Analytics.UserSet(UserSetType.UserSet, "s_box_num", Save.totalsBoxOpenTimes += opened.num);
    }
}
