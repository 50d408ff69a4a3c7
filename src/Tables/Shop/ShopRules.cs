namespace Tables;

// Figures of the shop and its draws that no table holds. The server decides by them, and the screens show them.

/// <summary>A discount is written as the price in tenths of the full one.</summary>
public static class Tenths
{
    public const int FullPrice = 10;
}

/// <summary>The shop's goods of the day.</summary>
public static class DailyShopRules
{
    /// <summary>The slot whose diamonds are free once a day, and then for videos.</summary>
    public const int FreeSlot = 1;
}

/// <summary>The boxes that are won in box stages and take their time to open.</summary>
public static class TimedBoxRules
{
    /// <summary>How many boxes an account can hold.</summary>
    public const int Slots = 8;

    /// <summary>
    /// The box that is promised after so many others while the next box stage is at most <see cref="LastEarlyStage"/>.
    /// </summary>
    public const int EarlyGuarantee = Item.SilverBox;

    /// <summary>The box that is promised after that.</summary>
    public const int LateGuarantee = Item.GoldenBox;
    public const int LastEarlyStage = 3;

    /// <summary>The box that is promised next while this is the next box stage to pass.</summary>
    public static int GuaranteeAt(int nextStage) => nextStage <= LastEarlyStage ? EarlyGuarantee : LateGuarantee;

    /// <summary>Opening a box early costs its row's price once for each so many seconds.</summary>
    public const int SecondsPerPrice = 720;

    /// <summary>A counting box never costs more than so many times that price.</summary>
    public const int MostPrices = 250;
}

/// <summary>The sweeps of box stages that each day has. CommonConfig.tsv counts those for diamonds.</summary>
public static class SweepRules
{
    /// <summary>The free ones. The pet licence adds to them.</summary>
    public const int Free = 1;
    public const int Videos = 1;
}

/// <summary>The pet licence, a card for the box stages.</summary>
public static class PetLicence
{
    public const int Days = 30;

    /// <summary>The box that it gives each day.</summary>
    public const int DailyBox = Item.SilverBox;

    // Its privileges, as rows of PetPrivilegeConfig.tsv.
    public const int MoreSweeps = 1;
    public const int BoxesAtOnce = 2;
    public const int CheaperOpening = 4;

    /// <summary>
    /// The price of opening a box with this discount in percent. The rounding needs the steps in this order.
    /// </summary>
    public static int Discounted(int price, int percent) => (int)MathF.Round((1 - percent * .01f) * price);
}

/// <summary>The rows of SurprisedBoxConfig.tsv. The bargains between them are in <see cref="FixedPayIds"/>.</summary>
public static class SurpriseBoxId
{
    public const int Daily = 701;

    /// <summary>A bargain's two companions have its id plus once and twice this.</summary>
    public const int CompanionStep = 4;
}

/// <summary>What a surprise box other than the daily one is, as "boxType".</summary>
public static class SurpriseBoxType
{
    public const int Bargain = 2;
    public const int FirstCompanion = 3;
    public const int SecondCompanion = 4;
}

/// <summary>The lucky wheel.</summary>
public static class WheelRules
{
    /// <summary>From this VIP level on, one more spin is on sale.</summary>
    public const int VipOfExtraSpin = 3;
}

/// <summary>The limits of the ticket raffle and the kinds of its tasks.</summary>
public static class TicketRaffleRules
{
    public const int MostTicketsAtOnce = 10;

    /// <summary>The class of tasks that form chains of targets.</summary>
    public const int ChainTasks = 1;

    /// <summary>The class of tasks that stand alone.</summary>
    public const int SingleTasks = 2;
}

/// <summary>The ranking by purchases.</summary>
public static class RankingRules
{
    public const int Places = 20;
}
