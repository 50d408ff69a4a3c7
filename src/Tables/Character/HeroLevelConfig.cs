namespace Tables;

/// <summary>One level of a hero, the same for all heroes.</summary>
public sealed class HeroLevelInfo : IRow<HeroLevelInfo>
{
    public int index;
    public int costId;
    public int costNum; // hero coins to leave this level
    public int hero_power;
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

public sealed class HeroLevelConfig : AbstractConfig<HeroLevelInfo>
{
    public override int KeyOf(HeroLevelInfo row) => row.index;

    public int GetMaxNum() => Rows.Count;
}

public partial class ConfigTables
{
    public HeroLevelConfig _heroLevelConfig = new();
}
