namespace Tables;

/// <summary>A kind of enemy before stage and wave make it stronger.</summary>
public sealed class EnemyInfo : IRow<EnemyInfo>
{
    public int index;

    /// <summary>The name of its template in content/enemies.txt, and of its model.</summary>
    public string name = "";
    public Enums.EnemyType type;

    /// <summary>Its speed, in units a second.</summary>
    public float speed;
    public int hp;

    /// <summary>The HP that its touch takes from the hero.</summary>
    public int power;

    /// <summary>The rows of ProbabilityConfig.tsv that its death draws from, one after another.</summary>
    public List<int> dropList = [];

    public static EnemyInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            name = c.Text(),
            type = c.Enum<Enums.EnemyType>(),
            speed = c.Float(),
            hp = c.Int(),
            power = c.Int(),
            dropList = c.Ints(),
        };
}

/// <summary>The rows of EnemyConfig.tsv, found by their <see cref="EnemyInfo.index"/>.</summary>
public sealed class EnemyConfig : AbstractConfig<EnemyInfo>
{
    public override int KeyOf(EnemyInfo row) => row.index;
}

public partial class ConfigTables
{
    public EnemyConfig _enemyConfig = new();
}
