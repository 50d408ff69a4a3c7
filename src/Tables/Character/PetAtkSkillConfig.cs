namespace Tables;

/// <summary>How a pet attacks.</summary>
public sealed class PetAtkSkillInfo : IRow<PetAtkSkillInfo>
{
    public int index;
    public int skillId;
    public Enums.PetSkillType type;
    public int lv;
    public int m_nameId;
    public string m_Name = "";
    public int m_desId;
    public string describe = "";
    public int attactPower; // percent of the pet's attack
    public float duration;
    public int num;
    public float size;
    public float cd;
    public float speed;
    public int penetrate;
    public float repelCoefficent;
    public float upValue; // percent gained with each level of the run
    public int moveType;
    public int rotateType;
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
