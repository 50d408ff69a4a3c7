namespace Tables;

/// <summary>An account level.</summary>
public sealed class LevelInfo : IRow<LevelInfo>
{
    public int index;
    public int exp; // completes the level
    public List<AwardClassInfo> passAward = [];

    public static LevelInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            exp = c.Int(),
            passAward = c.Awards(),
        };
}

public sealed class LevelConfig : AbstractConfig<LevelInfo>
{
    public override int KeyOf(LevelInfo row) => row.index;
}

public partial class ConfigTables
{
    public LevelConfig _levelConfig = new();
}
