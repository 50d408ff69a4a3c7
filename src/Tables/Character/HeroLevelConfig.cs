namespace Tables;

/// <summary>One level of a hero, the same for all heroes.</summary>
public sealed class HeroLevelInfo : IRow<HeroLevelInfo>
{
    public int index;
    public int costId;

    /// <summary>The hero coins that the step to the next level costs.</summary>
    public int costNum;

    /// <summary>The hero's base attack at this level.</summary>
    public int hero_power;

    /// <summary>The hero's base HP at this level.</summary>
    public int hero_hp;

    public static HeroLevelInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            costId = c.Int(),
            costNum = c.Int(),
            hero_power = c.Int(),
            hero_hp = c.Int(),
        };
}

/// <summary>The rows of HeroLevelConfig.tsv, found by their <see cref="HeroLevelInfo.index"/>.</summary>
public sealed class HeroLevelConfig : AbstractConfig<HeroLevelInfo>
{
    public override int KeyOf(HeroLevelInfo row) => row.index;

    public int GetMaxNum() => Rows.Count;
}

public partial class ConfigTables
{
    public HeroLevelConfig _heroLevelConfig = new();
}
