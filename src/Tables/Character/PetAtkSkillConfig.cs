namespace Tables;

/// <summary>How a pet attacks.</summary>
public sealed class PetAtkSkillInfo : IRow<PetAtkSkillInfo>
{
    public int index;
    public int skillId;
    public Enums.PetSkillType type;
    public int lv;

    /// <summary>The id of the text that names it.</summary>
    public int m_nameId;
    public string m_Name = "";

    /// <summary>The id of the text that describes it.</summary>
    public int m_desId;
    public string describe = "";

    /// <summary>The damage of a hit at the hero's first level, in percent of the pet's attack.</summary>
    public int attactPower;

    /// <summary>The seconds that a shot or an area lasts.</summary>
    public float duration;
    public int num;

    /// <summary>The factor on the size of what it throws.</summary>
    public float size;

    /// <summary>The seconds between two attacks.</summary>
    public float cd;

    /// <summary>The speed of a shot, in units a second.</summary>
    public float speed;

    /// <summary>How many enemies a shot passes through.</summary>
    public int penetrate;

    /// <summary>The speed of its knock-back, in units a second.</summary>
    public float repelCoefficent;

    /// <summary>The percent that each further level of the hero adds to the damage.</summary>
    public float upValue;

    /// <summary>1 holds the pet still while it attacks.</summary>
    public int moveType;

    /// <summary>1 turns the pet to its target while it attacks.</summary>
    public int rotateType;

    /// <summary>The name of its picture.</summary>
    public string iconName = "";

    public static PetAtkSkillInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            skillId = c.Int(),
            type = c.Enum<Enums.PetSkillType>(),
            lv = c.Int(),
            m_nameId = c.Int(),
            m_Name = c.Text(),
            m_desId = c.Int(),
            describe = c.Text(),
            attactPower = c.Int(),
            duration = c.Float(),
            num = c.Int(),
            size = c.Float(),
            cd = c.Float(),
            speed = c.Float(),
            penetrate = c.Int(),
            repelCoefficent = c.Float(),
            upValue = c.Float(),
            moveType = c.Int(),
            rotateType = c.Int(),
            iconName = c.Text(),
        };
}

/// <summary>The rows of PetAtkSkillConfig.tsv, found by their <see cref="PetAtkSkillInfo.skillId"/>.</summary>
public sealed class PetAtkSkillConfig : AbstractConfig<PetAtkSkillInfo>
{
    public override int KeyOf(PetAtkSkillInfo row) => row.skillId;

    public PetAtkSkillInfo? GetInfo(Enums.PetSkillType type, int lv) =>
        Rows.FindLast(row => row.type == type && row.lv == lv);
}

public partial class ConfigTables
{
    public PetAtkSkillConfig _PetAtkSkillConfig = new();
}
