namespace Tables;

/// <summary>How the special enemies of a wave come: the column behaviorId of WaveEnemyConfig.tsv.</summary>
public static class WaveFormation
{
    /// <summary>In four packs, one after another, from the corners.</summary>
    public const int Packs = 1;

    /// <summary>In four packs, one after another, from the sides.</summary>
    public const int PacksAside = 2;

    /// <summary>All at once, in a ring around the hero.</summary>
    public const int Ring = 3;

    /// <summary>As bosses, in an arena.</summary>
    public const int Bosses = 4;
}

/// <summary>The banner that announces a wave: the column warningId of WaveEnemyConfig.tsv.</summary>
public static class WaveWarning
{
    public const int Horde = 1;
    public const int Boss = 2;
}
