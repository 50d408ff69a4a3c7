namespace Tables;

/// <summary>A skin of a hero, with what it costs and what it adds.</summary>
public sealed class HeroSkinInfo : IRow<HeroSkinInfo>
{
    /// <summary>The skin's id, which is also that of the item whose picture shows it.</summary>
    public int skinId;
    public int heroId;
    public int skinTab;

    /// <summary>The item id of the pieces that unlock it.</summary>
    public int skinPieceId;

    /// <summary>How many pieces unlock it.</summary>
    public int costNum;

    /// <summary>The id of the text that says how to come by it.</summary>
    public int mesId;

    /// <summary>The ids of its rows in EntryConfig.tsv.</summary>
    public List<int> entryList = [];

    /// <summary>The id of the text that names it.</summary>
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

    /// <summary>The rows (not the ids) of a hero's skins, his own one first.</summary>
    public List<HeroSkinInfo> GetHeroSkinIdList(int heroId) => Rows.FindAll(row => row.heroId == heroId);

    public List<int> GetAllSkinIdList() => Rows.ConvertAll(row => row.skinId);
}

public partial class ConfigTables
{
    public HeroSkinConfig _HeroSkinConfig = new();
}
