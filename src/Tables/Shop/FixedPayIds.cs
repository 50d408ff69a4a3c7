namespace Tables;

/// <summary>The rows of PayConfig.tsv that game and server know by number. Other tables name the rest.</summary>
public static class FixedPayIds
{
    public const int FirstDiamondPack = 101;

    /// <summary>The ids up to this one are kept for diamond packs.</summary>
    public const int LastDiamondPack = 199;
    public const int SilverFund = 201;

    public const int GoldFund = 206;
    public const int MonthCard = 203;
    public const int HighMonthCard = 204;
    public const int WeekCard = 208;
    public const int PetLicence = 207;
    public const int GoldPass = 209;

    /// <summary>The gold pass with some levels at once.</summary>
    public const int SuperPass = 210;
    public const int FirstGift = 301;
    public const int FirstPiggyBank = 401;
    public const int LastPiggyBank = 499;
    public const int FirstTimeGift = 2101;

    /// <summary>The surprise boxes that are sold one after the other.</summary>
    public const int FirstBargain = 702,
        LastBargain = 705;
    public const int WheelSpin = 801;

    public const int SmallNewPlayerPack = 1401;
    public const int LargeNewPlayerPack = 1402;
    public const int BothNewPlayerPacks = 1499;

    /// <summary>Not for sale: the price of both packs bought singly, which is shown struck out.</summary>
    public const int BothNewPlayerPacksSingly = 1498;

    public static readonly int[] RafflePacks = [611, 612, 613, 614, 615, 616];
    public static readonly int[] SevenDayPacks = [621, 622, 623, 624, 625, 626];
    public static readonly int[] NewPlayerPacks = [SmallNewPlayerPack, LargeNewPlayerPack];
    public static readonly int[] Bargains = [.. Enumerable.Range(FirstBargain, LastBargain - FirstBargain + 1)];

    /// <summary>What the table must hold.</summary>
    public static IEnumerable<int> All =>
        [
            .. Enumerable.Range(FirstDiamondPack, count: 6),
            SilverFund,
            GoldFund,
            MonthCard,
            HighMonthCard,
            WeekCard,
            PetLicence,
            GoldPass,
            SuperPass,
            FirstGift,
            .. Enumerable.Range(FirstPiggyBank, count: 5),
            .. RafflePacks,
            .. SevenDayPacks,
            .. Bargains,
            WheelSpin,
            .. NewPlayerPacks,
            BothNewPlayerPacks,
            BothNewPlayerPacksSingly,
            .. Enumerable.Range(FirstTimeGift, count: 10),
        ];
}
