namespace Tables;

public sealed class HeroInfo : IRow<HeroInfo>
{
    public int index;
    public int heroId;
    public List<int> heroGrade = []; // only how many there are counts
    public List<int> levelLimit = []; // highest level at grade 1, 2, ...
    public int pieceId;
    public List<int> costNum = []; // pieces for each step of grade, the first unlocks the hero
    public List<int> skillList = []; // one entry gained with each grade
    public int nameId;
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

public sealed class HeroConfig : AbstractConfig<HeroInfo>
{
    public override int KeyOf(HeroInfo row) => row.heroId;

    protected override bool FirstWins => true;

    public List<int> GetHeroIdList() => Rows.ConvertAll(row => row.heroId);
}

public partial class ConfigTables
{
    public HeroConfig _heroConfig = new();
}
