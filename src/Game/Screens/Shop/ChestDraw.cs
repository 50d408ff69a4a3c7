using Tables;
using static Tables.Enums;

namespace Game;

// What opening a chest of the shop does to the account: from its cells, and once more from the dialog that shows what was inside.
public static class ChestDraw
{
    public const int Free = 1,
        Video = 2,
        One = 3,
        Ten = 4;
    const int Silver = 40101,
        Gold = 40201,
        Star = 40301,
        Pet = 40401;

    public static CurrencyType KeyOf(BoxInfo chest) =>
        chest.keyId switch
        {
            3 => CurrencyType.WhiteKey,
            4 => CurrencyType.YellowKey,
            10 => CurrencyType.SBoxKey,
            _ => CurrencyType.PetBoxKey,
        };

    public static int Keys(BoxInfo chest) => Currencies.GetCurrencyByType(KeyOf(chest));

    public static int Price(BoxInfo chest, int openType) => openType == Ten ? chest.buyTenPrice : chest.buyPrice;

    public static int Draws(int openType) => openType == Ten ? 10 : 1;

    // Gold chests are never sold one more for diamonds.
    public static bool SellsAgain(BoxInfo chest) => chest.boxId != Gold;

    public static bool HasRoom(BoxInfo chest, int openType) =>
        chest.boxId != Pet || ShopSteps.HasPetCells(Draws(openType));

    // Asks the server; "shown" gets what came, when it is the account's.
    public static void Open(
        Claim claim,
        BoxInfo chest,
        int openType,
        bool isUseKey,
        Action<ShopDataMgr.OpenChestInfo> shown
    ) =>
        claim.Send(
            (host, cb) => Send.OpenChest(host, cb, chest.boxId, openType, isUseKey),
            "ShopChestGet",
            gains =>
            {
                var draws = Draws(openType);
                Pay(chest, openType, isUseKey);
                Analytics.DoStatistics_BoxBuy(
                    draws.ToString(),
                    chest.boxId.ToString(),
                    CountOpened(chest.boxId, draws),
                    openType <= Video ? "Free"
                        : isUseKey ? "Key"
                        : "Diamond",
                    Worthy(gains)
                );
                Send.ChestList(Host, Shop.LoadingChestData);
                shown(
                    new()
                    {
                        boxId = chest.boxId,
                        num = draws,
                        propList = gains,
                    }
                );
            }
        );

    static void Pay(BoxInfo chest, int openType, bool isUseKey)
    {
        if (openType <= Video)
            return;
        var price = Price(chest, openType);
        if (isUseKey)
            Currencies.SpendCurrency(KeyOf(chest), Draws(openType), $"ShopChestPayKey{chest.keyId}");
        else
            Currencies.SpendCurrency(CurrencyType.Diamond, price, $"ShopChestPayDiamond{price}");
    }

    static int CountOpened(int boxId, int draws) =>
        boxId switch
        {
            Silver => Shop.SilverBoxOpenTimes += draws,
            Gold => Shop.GolBoxOpenTimes += draws,
            Star => Shop.S_BoxOpenTimes += draws,
            Pet => Shop.PetBoxOpenTimes += draws,
            _ => 0,
        };

    static List<(string, string)> Worthy(List<PropItem> gains) =>
        [
            .. gains
                .Where(item => ItemConfig.IsEquipment(item.itemId) || ItemConfig.IsPet(item.itemId))
                .Select(item =>
                    (((EquipmentQuality)ShopSteps.QualityOf(item.itemId).Quality).ToString(), item.itemId.ToString())
                ),
        ];

    // All that were ever opened on this device.
    public static void CountShown(ShopDataMgr.OpenChestInfo opened)
    {
        var save = Save;
        var analytics = Analytics;
        if (opened.boxId == Gold)
            analytics.UserSet(UserSetType.UserSet, "box_num", save.totalGoldBoxOpenTimes += opened.num);
        if (opened.boxId == Star)
            analytics.UserSet(UserSetType.UserSet, "s_box_num", save.totalsBoxOpenTimes += opened.num);
    }
}
