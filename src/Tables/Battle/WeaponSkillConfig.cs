namespace Tables;

/// <summary>One level of one weapon.</summary>
public sealed class WeaponSkillInfo : IRow<WeaponSkillInfo>
{
    public int index;
    public Enums.WeaponType type;
    public int level;
    public int nameId;
    public string name = "";
    public int attactPower; // percent of the hero's attack
    public float duration; // seconds a shot or an area lasts
    public int num; // shots in a volley
    public float size;
    public float cd; // seconds between volleys
    public float speed;
    public int penetrate; // enemies a shot passes through
    public int desId;
    public string des = "";
    public string spriteName = "";
    public float repelCoefficent; // push of a hit
    public int redMust; // the option that turns level 5 red
    public float limitCd; // the shortest cd
    public float attackInterval; // seconds between two hits on one enemy
    public int exclusivesTab; // 1 marks an equipment weapon

    /// <summary>A copy of the row, which a run may scale.</summary>
    public WeaponSkillInfo Copy() => (WeaponSkillInfo)MemberwiseClone();

    public static WeaponSkillInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            type = c.Enum<Enums.WeaponType>(),
            level = c.Int(),
            nameId = c.Int(),
            name = c.Text(),
            attactPower = c.Int(),
            duration = c.Float(),
            num = c.Int(),
            size = c.Float(),
            cd = c.Float(),
            speed = c.Float(),
            penetrate = c.Int(),
            desId = c.Int(),
            des = c.Text(),
            spriteName = c.Text(),
            repelCoefficent = c.Float(),
            redMust = c.Int(),
            limitCd = c.Float(),
            attackInterval = c.Float(),
            exclusivesTab = c.Int(),
        };
}

public sealed class WeaponSkillConfig : SkillLevelConfig<Enums.WeaponType, WeaponSkillInfo>
{
    protected override Enums.WeaponType TypeOf(WeaponSkillInfo row) => row.type;

    protected override int LevelOf(WeaponSkillInfo row) => row.level;

    /// <summary>The weapons that turn red with this option.</summary>
    public List<int> GetAttributeWeaponList(Enums.RougeOptionsType type) =>
        ByType.Where(weapon => weapon.Value[0].redMust == (int)type).Select(weapon => (int)weapon.Key).ToList();
}

public partial class ConfigTables
{
    public WeaponSkillConfig _weaponSkillConfig = new();
}
