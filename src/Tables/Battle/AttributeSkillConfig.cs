namespace Tables;

/// <summary>One level of one passive upgrade.</summary>
public sealed class AttributeSkillInfo : IRow<AttributeSkillInfo>
{
    public int index;
    public Enums.AttributeType type;
    public int level;

    /// <summary>The id of the text that names it.</summary>
    public int nameId;
    public string name = "";

    /// <summary>The boost's whole bonus at this level, in percent.</summary>
    public int addNum;

    /// <summary>The id of the text that describes it.</summary>
    public int desId;
    public string des = "";

    /// <summary>The name of its picture.</summary>
    public string spriteName = "";

    /// <summary>1 marks its card as exclusive.</summary>
    public int exclusivesTab;

    public static AttributeSkillInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            type = c.Enum<Enums.AttributeType>(),
            level = c.Int(),
            nameId = c.Int(),
            name = c.Text(),
            addNum = c.Int(),
            desId = c.Int(),
            des = c.Text(),
            spriteName = c.Text(),
            exclusivesTab = c.Int(),
        };
}

/// <summary>The rows of AttributeSkillConfig.tsv, found by boost and level.</summary>
public sealed class AttributeSkillConfig : SkillLevelConfig<Enums.AttributeType, AttributeSkillInfo>
{
    protected override Enums.AttributeType TypeOf(AttributeSkillInfo row) => row.type;

    protected override int LevelOf(AttributeSkillInfo row) => row.level;
}

public partial class ConfigTables
{
    public AttributeSkillConfig _attributeSkillConfig = new();
}
