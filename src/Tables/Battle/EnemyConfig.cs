namespace Tables;

/// <summary>A kind of enemy before stage and wave make it stronger.</summary>
public sealed class EnemyInfo : IRow<EnemyInfo>
{
    public int index;
    public string name = ""; // its model
    public Enums.EnemyType type;
    public float speed;
    public int hp;
    public int power; // HP it takes from the hero at a touch
    public List<int> dropList = []; // loot rows, rolled one after another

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

public sealed class EnemyConfig : AbstractConfig<EnemyInfo>
{
    public override int KeyOf(EnemyInfo row) => row.index;
}

public partial class ConfigTables
{
    public EnemyConfig _enemyConfig = new();
}
