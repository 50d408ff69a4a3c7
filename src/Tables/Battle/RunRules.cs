namespace Tables;

// Figures of a run that game and server both need.

/// <summary>The levels of a weapon that rules name.</summary>
public static class WeaponLevel
{
    /// <summary>The last level, at which a weapon takes its red form.</summary>
    public const int Red = 6;
}

/// <summary>The challenges of a passed stage.</summary>
public static class ChallengeRules
{
    /// <summary>The difficulties count from 1 to this.</summary>
    public const int Hardest = 3;
}
