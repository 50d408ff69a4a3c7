namespace Tables;

public sealed class HeroSkinInfo : IRow<HeroSkinInfo>
{
    public int skinId; // also the item whose picture shows the skin
    public int heroId;
    public int skinTab;
    public int skinPieceId;
    public int costNum; // pieces to unlock it
    public int mesId; // how to come by it
    public List<int> entryList = [];
    public int nameId;

    public static HeroSkinInfo Parse(Cells c) =>
        new()
        {
            skinId = c.Int(),
            heroId = c.Int(),
            skinTab = c.Int(),
            skinPieceId = c.Int(),
            costNum = c.Int(),
            mesId = c.Int(),
            entryList = c.IntsOrNone(),
            nameId = c.Int(),
        };
}

/// <summary>The first skin of a hero is the one it comes with.</summary>
public sealed class HeroSkinConfig : AbstractConfig<HeroSkinInfo>
{
    public override int KeyOf(HeroSkinInfo row) => row.skinId;

    protected override bool FirstWins => true;

    public List<HeroSkinInfo> GetHeroSkinIdList(int heroId) => Rows.FindAll(row => row.heroId == heroId);

    public List<int> GetAllSkinIdList() => Rows.ConvertAll(row => row.skinId);
}

public partial class ConfigTables
{
    public HeroSkinConfig _HeroSkinConfig = new();
}
