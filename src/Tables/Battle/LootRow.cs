namespace Tables;

/// <summary>The rows of ProbabilityConfig.tsv that the battle draws from by name.</summary>
public static class LootRow
{
    /// <summary>The gems that lie around the hero when a run starts.</summary>
    public const int StartGems = 301;

    /// <summary>The gems that are scattered out of sight all through a run.</summary>
    public const int AmbientGems = 302;

    /// <summary>The range of the rows that drop experience gems. Every common enemy names one of them.</summary>
    public const int FirstOfGems = 301,
        LastOfGems = 309;

    /// <summary>What the first stage drops in place of a treasure box late in a run.</summary>
    public const int SmallTreasure = 404;

    /// <summary>A treasure box, which spins the roulette.</summary>
    public const int TreasureBox = 405;

    /// <summary>What a supply crate holds, unless its stage names another row.</summary>
    public const int Crate = 408;
}
