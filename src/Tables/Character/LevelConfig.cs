namespace Tables;

/// <summary>An account level.</summary>
public sealed class LevelInfo : IRow<LevelInfo>
{
    public int index;

    /// <summary>The experience that completes this level.</summary>
    public int exp;

    /// <summary>The rewards that come with this level.</summary>
    public List<AwardClassInfo> passAward = [];

    public static LevelInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            exp = c.Int(),
            passAward = c.Awards(),
        };
}

/// <summary>The rows of LevelConfig.tsv, found by their <see cref="LevelInfo.index"/>.</summary>
public sealed class LevelConfig : AbstractConfig<LevelInfo>
{
    public override int KeyOf(LevelInfo row) => row.index;
}

public partial class ConfigTables
{
    public LevelConfig _levelConfig = new();
}
