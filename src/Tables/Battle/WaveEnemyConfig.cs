using System.Numerics;

namespace Tables;

/// <summary>A wave of a stage: who comes, when, how many and how strong.</summary>
public sealed class WaveEnemyInfo : IRow<WaveEnemyInfo>
{
    public int id;
    public float interval; // seconds from the wave's start to its batch
    public float startRunTime; // run clock; on the last wave also the time to reach
    public List<int> ListEnemyId = [];
    public List<int> ListEnemyNum = []; // kept alive of each
    public float hpIncreased;
    public float powIncreased;
    public float speedIncreased;
    public List<int> specialEnemyIdList = [];
    public List<int> specialEnemyNumList = [];
    public int behaviorId; // how the special enemies come
    public float specialInterval; // seconds from the batch to the special enemies
    public int cameraParamId;
    public int warningId; // 1 horde, 2 boss
    public Vector2 spawnerVector2; // inner and outer ring
    public float checkInterval; // seconds between two counts of the living
    public float pullEnemyDistance; // stragglers beyond it are pulled back
    public float pullEnemyIntervial; // seconds between two pulls

    public static WaveEnemyInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            interval = c.Float(),
            startRunTime = c.Float(),
            ListEnemyId = c.Ints(',', ' '),
            ListEnemyNum = c.Ints(',', ' '),
            hpIncreased = c.Hundredths(),
            powIncreased = c.Hundredths(),
            speedIncreased = c.Hundredths(),
            specialEnemyIdList = c.Ints(',', ' '),
            specialEnemyNumList = c.Ints(',', ' '),
            behaviorId = c.Int(),
            specialInterval = c.Float(),
            cameraParamId = c.Int(),
            warningId = c.Int(),
            spawnerVector2 = Pair(c),
            checkInterval = c.Float(),
            pullEnemyDistance = c.Float(),
            pullEnemyIntervial = c.Float(),
        };

    static Vector2 Pair(Cells c) =>
        c.Ints(',') is [var inner, var outer, ..] ? new Vector2(inner, outer) : throw c.Wrong("two numbers are needed");
}

public sealed class WaveEnemyConfig : AbstractConfig<WaveEnemyInfo>
{
    /// <summary>The waves of all stages, in the order of the sheet.</summary>
    public List<WaveEnemyInfo> _list => lists;

    public override int KeyOf(WaveEnemyInfo row) => row.id;

    public int GetLevelMax() => Rows.Count;
}

public partial class ConfigTables
{
    public WaveEnemyConfig _waveEnemyConfig = new();
}
