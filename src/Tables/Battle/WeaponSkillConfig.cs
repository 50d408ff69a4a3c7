namespace Tables;

/// <summary>One level of one weapon.</summary>
public sealed class WeaponSkillInfo : IRow<WeaponSkillInfo>
{
    public int index;
    public Enums.WeaponType type;
    public int level;

    /// <summary>The id of the text that names it.</summary>
    public int nameId;
    public string name = "";

    /// <summary>The damage of a hit, in percent of the hero's attack.</summary>
    public int attactPower;

    /// <summary>The seconds that a shot or an area lasts.</summary>
    public float duration;

    /// <summary>How many shots a volley has.</summary>
    public int num;

    /// <summary>The factor on the size of its shots and areas.</summary>
    public float size;

    /// <summary>The seconds between two volleys.</summary>
    public float cd;

    /// <summary>The speed of a shot in units a second; for what circles the hero, in degrees a second.</summary>
    public float speed;

    /// <summary>How many enemies a shot passes through.</summary>
    public int penetrate;

    /// <summary>The id of the text that describes it.</summary>
    public int desId;
    public string des = "";

    /// <summary>The name of its picture.</summary>
    public string spriteName = "";

    /// <summary>The speed of its knock-back, in units a second.</summary>
    public float repelCoefficent;

    /// <summary>The boost that the hero must hold for the weapon to turn red.</summary>
    public int redMust;

    /// <summary>The shortest wait between two volleys that bonuses can reach, in seconds.</summary>
    public float limitCd;

    /// <summary>The seconds between two hits on the same enemy.</summary>
    public float attackInterval;

    /// <summary>1 marks a weapon that can only be had by wearing it.</summary>
    public int exclusivesTab;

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

/// <summary>The rows of WeaponSkillConfig.tsv, found by weapon and level.</summary>
public sealed class WeaponSkillConfig : SkillLevelConfig<Enums.WeaponType, WeaponSkillInfo>
{
    protected override Enums.WeaponType TypeOf(WeaponSkillInfo row) => row.type;

    protected override int LevelOf(WeaponSkillInfo row) => row.level;

    /// <summary>The weapons that this boost turns red.</summary>
    public List<int> GetAttributeWeaponList(Enums.RougeOptionsType type) =>
        ByType.Where(weapon => weapon.Value[0].redMust == (int)type).Select(weapon => (int)weapon.Key).ToList();
}

public partial class ConfigTables
{
    public WeaponSkillConfig _weaponSkillConfig = new();
}
