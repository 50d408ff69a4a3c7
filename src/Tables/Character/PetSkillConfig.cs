namespace Tables;

/// <summary>A passive skill of a pet, in one quality.</summary>
public sealed class PetSkillInfo : IRow<PetSkillInfo>
{
    public int index;
    public int skillTypeId; // what it does
    public int skillQua; // one below the colour it is shown in
    public int addValue;
    public string name = "";
    public int nameId;
    public string mes = "";
    public int mesId;
    public string iconName = "";
    public string loadIconName = "";
    public int weight;
    public int qualityNameId;

    public static PetSkillInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            skillTypeId = c.Int(),
            skillQua = c.Int(),
            addValue = c.Int(),
            name = c.Text(),
            nameId = c.Int(),
            mes = c.Text(),
            mesId = c.Int(),
            iconName = c.Text(),
            loadIconName = c.Text(),
            weight = c.Int(),
            qualityNameId = c.Int(),
        };
}

public sealed class PetSkillConfig : AbstractConfig<PetSkillInfo>
{
    public override int KeyOf(PetSkillInfo row) => row.index;

    /// <summary>
    /// Draws a skill for the pictures that flicker by during a refining. The real skill is the server's choice.
    /// </summary>
    public int RandomSkill(Func<int, int, int> between) => between(1, Math.Max(1, Rows.Count));
}

public partial class ConfigTables
{
    public PetSkillConfig _petSkillConfig = new();
}
