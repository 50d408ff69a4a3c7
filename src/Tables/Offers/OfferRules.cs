namespace Tables;

// Figures and codes of the offers that game and server both need.

/// <summary>The gifts of the day, week and month.</summary>
public static class GiftRules
{
    /// <summary>After so many days with a purchase in one month there is a reward.</summary>
    public static readonly int[] RewardDays = [1, 3, 5];
}

/// <summary>The bank has so many pages, each with so many blocks. Both count from 1.</summary>
public static class InvestRules
{
    public const int Pages = 2;
    public const int Blocks = 3;
}

/// <summary>The growth fund. Its rounds count from 1; the server calls them pages.</summary>
public static class FundRules
{
    public const int Rounds = 4;

    /// <summary>This round opens only with the pets.</summary>
    public const int LateRound = 4;
}

/// <summary>How many days a card lasts.</summary>
public static class CardDays
{
    public const int Month = 30;
    public const int Week = 7;
}

/// <summary>The pages of targets in the new player's week.</summary>
public static class SevenTargetType
{
    public const int Logins = 1;
    public const int MoneySpent = 2;
    public const int Packs = 3;
}

/// <summary>The two kinds of rows in PassConfig.tsv.</summary>
public static class PassRowType
{
    public const int Level = 1;

    /// <summary>The box that every level beyond the last one brings.</summary>
    public const int Box = 2;
}

/// <summary>The idle loot, in seconds.</summary>
public static class IdleRules
{
    /// <summary>Loot can be claimed once it has gathered for so long.</summary>
    public const int LeastSeconds = 600;

    /// <summary>A quick earning brings the loot of this time.</summary>
    public const int QuickSeconds = 14400;
}
