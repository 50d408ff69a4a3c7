using System.Numerics;

namespace Tables;

/// <summary>A wave of a stage: who comes, when, how many and how strong.</summary>
public sealed class WaveEnemyInfo : IRow<WaveEnemyInfo>
{
    public int id;

    /// <summary>The seconds from the wave's start until its common enemies come.</summary>
    public float interval;

    /// <summary>The second of the run's clock at which it starts. That of the last wave is the time to reach.</summary>
    public float startRunTime;

    /// <summary>The kinds of its common enemies.</summary>
    public List<int> ListEnemyId = [];

    /// <summary>How many of each kind of common enemy are kept alive.</summary>
    public List<int> ListEnemyNum = [];

    /// <summary>The factor on the HP of its enemies.</summary>
    public float hpIncreased;

    /// <summary>The factor on the attack of its enemies.</summary>
    public float powIncreased;

    /// <summary>The factor on the speed of its enemies.</summary>
    public float speedIncreased;

    /// <summary>The kinds that come in a formation or as bosses.</summary>
    public List<int> specialEnemyIdList = [];

    /// <summary>How many of each special kind come.</summary>
    public List<int> specialEnemyNumList = [];

    /// <summary>How the special enemies come: a <see cref="WaveFormation"/>.</summary>
    public int behaviorId;

    /// <summary>The seconds from the common enemies to the special ones.</summary>
    public float specialInterval;

    /// <summary>How far the camera stands back, from 1; 0 leaves it as it is.</summary>
    public int cameraParamId;

    /// <summary>The banner that announces it: a <see cref="WaveWarning"/>, or 0 for none.</summary>
    public int warningId;

    /// <summary>The least and the greatest distance from the hero at which enemies appear, in units.</summary>
    public Vector2 spawnerVector2;

    /// <summary>The seconds between two counts of the living, after which the missing ones are replaced.</summary>
    public float checkInterval;

    /// <summary>An enemy that is more units than this from the hero is brought back.</summary>
    public float pullEnemyDistance;

    /// <summary>The seconds between two searches for enemies that are too far away.</summary>
    public float pullEnemyIntervial;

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

/// <summary>The rows of WaveEnemyConfig.tsv, found by their <see cref="WaveEnemyInfo.id"/>.</summary>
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
