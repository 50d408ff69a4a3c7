namespace Tables;

/// <summary>A passive skill of a pet, in one quality.</summary>
public sealed class PetSkillInfo : IRow<PetSkillInfo>
{
    public int index;

    /// <summary>What it does: a <see cref="PetPerk"/>.</summary>
    public int skillTypeId;

    /// <summary>Its quality, which is one below the number of the colour that it is shown in.</summary>
    public int skillQua;

    /// <summary>The number that fills its description; its unit depends on what the skill does.</summary>
    public int addValue;
    public string name = "";

    /// <summary>The id of the text that names it.</summary>
    public int nameId;
    public string mes = "";

    /// <summary>The id of the text that describes it.</summary>
    public int mesId;

    /// <summary>The name of its picture.</summary>
    public string iconName = "";
    public string loadIconName = "";

    /// <summary>Its chance against the others that can be drawn.</summary>
    public int weight;

    /// <summary>The id of the text that names its quality.</summary>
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

/// <summary>The rows of PetSkillConfig.tsv, found by their <see cref="PetSkillInfo.index"/>.</summary>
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
