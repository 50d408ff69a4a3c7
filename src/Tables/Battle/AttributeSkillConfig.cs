namespace Tables;

/// <summary>One level of one passive upgrade.</summary>
public sealed class AttributeSkillInfo : IRow<AttributeSkillInfo>
{
    public int index;
    public Enums.AttributeType type;
    public int level;
    public int nameId;
    public string name = "";
    public int addNum; // percent in all at this level
    public int desId;
    public string des = "";
    public string spriteName = "";
    public int exclusivesTab; // 1 marks an exclusive option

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

public sealed class AttributeSkillConfig : SkillLevelConfig<Enums.AttributeType, AttributeSkillInfo>
{
    protected override Enums.AttributeType TypeOf(AttributeSkillInfo row) => row.type;

    protected override int LevelOf(AttributeSkillInfo row) => row.level;
}

public partial class ConfigTables
{
    public AttributeSkillConfig _attributeSkillConfig = new();
}
