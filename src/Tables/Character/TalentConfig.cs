namespace Tables;

/// <summary>A talent: ordinary ones up to 2000, main ones above.</summary>
public sealed class TalentInfo : IRow<TalentInfo>
{
    public int index;

    /// <summary>
    /// What it raises: an <see cref="Enums.PlayerAttributeType"/>, or for a main talent a <see cref="TalentPerk"/>.
    /// </summary>
    public int attributeType;

    /// <summary>The attack or HP that an ordinary talent adds.</summary>
    public int addValue;

    /// <summary>The talent that must be learnt first; 0 for the first of its line.</summary>
    public int beforeId;

    /// <summary>The account level that it needs, which is also its row on the talent page.</summary>
    public int levelLimit;
    public int positionId;

    /// <summary>Whether it is an ordinary or a main talent: a <see cref="TalentLine"/>.</summary>
    public int talentType;

    /// <summary>Its place within its row.</summary>
    public int sortId;

    /// <summary>The name of its picture.</summary>
    public string spriteName = "";
    public string m_Name = "";
    public string destribe = "";

    /// <summary>The id of the text that names it.</summary>
    public int nameLanguageId;

    /// <summary>The id of the text that describes it.</summary>
    public int desLanguageId;

    /// <summary>The item that pays for it.</summary>
    public int itemId;
    public int price;

    public static TalentInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            attributeType = c.Int(),
            addValue = c.Int(),
            beforeId = c.Int(),
            levelLimit = c.Int(),
            positionId = c.Int(),
            talentType = c.Int(),
            sortId = c.Int(),
            spriteName = c.Text(),
            m_Name = c.Text(),
            destribe = c.Text(),
            nameLanguageId = c.Int(),
            desLanguageId = c.Int(),
            itemId = c.Int(),
            price = c.Int(),
        };
}

/// <summary>The rows of TalentConfig.tsv, found by their <see cref="TalentInfo.index"/>.</summary>
public sealed class TalentConfig : AbstractConfig<TalentInfo>
{
    public override int KeyOf(TalentInfo row) => row.index;

    /// <summary>The talents of one <see cref="TalentLine"/> in the row of an account level, in their order.</summary>
    public List<TalentInfo> GetInfo(int typeId, int level) =>
        Rows.Where(row => row.talentType == typeId && row.levelLimit == level).OrderBy(row => row.sortId).ToList();

    /// <summary>The ids of all main talents.</summary>
    public List<int> GetAllMainTalentList() =>
        Rows.Where(row => row.talentType == TalentLine.Main).Select(row => row.index).ToList();

    /// <summary>The highest account level that has a row of talents.</summary>
    public int GetMaxInfoLevel() => Rows.Select(row => row.levelLimit).Append(1).Max();

    public int GetMaxCount() => Rows.Count;

    /// <summary>
    /// The id of the last ordinary talent in the row of a level; the very first one for a level without a row.
    /// </summary>
    public int GetLevelLimitMax(int level) =>
        Rows.Where(row => row.talentType == TalentLine.Ordinary && row.levelLimit == level)
            .Select(row => row.index)
            .Append(TalentLine.FirstOrdinary)
            .Max();
}

public partial class ConfigTables
{
    public TalentConfig _talentConfig = new();
}
