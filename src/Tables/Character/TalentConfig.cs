namespace Tables;

/// <summary>A talent: ordinary ones up to 2000, main ones above.</summary>
public sealed class TalentInfo : IRow<TalentInfo>
{
    public int index;
    public int attributeType; // Enums.PlayerAttributeType; main talents have codes of their own
    public int addValue;
    public int beforeId; // must be unlocked first
    public int levelLimit; // account level, and row of the talent page
    public int positionId;
    public int talentType; // 1 ordinary, 2 main
    public int sortId; // order within the row
    public string spriteName = "";
    public string m_Name = "";
    public string destribe = "";
    public int nameLanguageId;
    public int desLanguageId;
    public int itemId; // what pays for it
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

public sealed class TalentConfig : AbstractConfig<TalentInfo>
{
    const int FirstOrdinary = 1001;

    public override int KeyOf(TalentInfo row) => row.index;

    public List<TalentInfo> GetInfo(int typeId, int level) =>
        Rows.Where(row => row.talentType == typeId && row.levelLimit == level).OrderBy(row => row.sortId).ToList();

    public List<int> GetAllMainTalentList() => Rows.Where(row => row.talentType == 2).Select(row => row.index).ToList();

    public int GetMaxInfoLevel() => Rows.Select(row => row.levelLimit).Append(1).Max();

    public int GetMaxCount() => Rows.Count;

    public int GetLevelLimitMax(int level) =>
        Rows.Where(row => row.talentType == 1 && row.levelLimit == level)
            .Select(row => row.index)
            .Append(FirstOrdinary)
            .Max();
}

public partial class ConfigTables
{
    public TalentConfig _talentConfig = new();
}
