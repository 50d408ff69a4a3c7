namespace Tables;

/// <summary>A hero: his grades, what they cost and which perks they bring.</summary>
public sealed class HeroInfo : IRow<HeroInfo>
{
    public int index;

    /// <summary>The hero's id, which is also his item's.</summary>
    public int heroId;

    /// <summary>One number for each grade. Only their count is read.</summary>
    public List<int> heroGrade = [];

    /// <summary>The highest level at grade 1, 2 and so on.</summary>
    public List<int> levelLimit = [];

    /// <summary>The item id of the hero's tokens.</summary>
    public int pieceId;

    /// <summary>The tokens that each grade costs. The first unlocks the hero.</summary>
    public List<int> costNum = [];

    /// <summary>The <see cref="Perk"/> that each grade brings.</summary>
    public List<int> skillList = [];

    /// <summary>The id of the text that names it.</summary>
    public int nameId;

    /// <summary>The id of the text that describes it.</summary>
    public int mesId;

    public static HeroInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            heroId = c.Int(),
            heroGrade = c.Ints(),
            levelLimit = c.Ints(),
            pieceId = c.Int(),
            costNum = c.Ints(),
            skillList = c.IntsOrNone(),
            nameId = c.Int(),
            mesId = c.Int(),
        };
}

/// <summary>The rows of HeroConfig.tsv, found by their <see cref="HeroInfo.heroId"/>.</summary>
public sealed class HeroConfig : AbstractConfig<HeroInfo>
{
    public override int KeyOf(HeroInfo row) => row.heroId;

    protected override bool FirstWins => true;

    /// <summary>The ids of all heroes, in the order of the sheet.</summary>
    public List<int> GetHeroIdList() => Rows.ConvertAll(row => row.heroId);
}

public partial class ConfigTables
{
    public HeroConfig _heroConfig = new();
}
