namespace Tables;

/// <summary>The rows of PayConfig.tsv that rules name. All others are found through the table of their offer.</summary>
public static class PayId
{
    public const int MonthCard = 203;
    public const int HighMonthCard = 204;
    public const int GoldFund = 206;
    public const int PetLicence = 207;
    public const int WeekCard = 208;
    public const int GoldPass = 209;

    /// <summary>The gold pass with some levels at once.</summary>
    public const int SuperPass = 210;
    public const int FirstGift = 301;
    public const int WheelSpin = 801;

    public static readonly int[] RafflePacks = [611, 612, 613, 614, 615, 616];
    public static readonly int[] SevenDayPacks = [621, 622, 623, 624, 625, 626];
    public static readonly int[] NewPlayerPacks = [1401, 1402];
}
