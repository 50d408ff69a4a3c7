namespace Tables;

/// <summary>What an hour away from the game earns, by the highest stage reached.</summary>
public sealed class OfflineInfo : IRow<OfflineInfo>
{
    public int index;
    public string name = "";

    /// <summary>The stage that it holds for.</summary>
    public int level;
    public float stepTime;

    /// <summary>For how many seconds away the earnings grow.</summary>
    public float maxTime;
    public int itemId;

    /// <summary>The gold of one hour.</summary>
    public int goldEarn;

    /// <summary>The account experience of one hour.</summary>
    public int expEarn;
    public float fastEarningTime;

    public static OfflineInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            name = c.Text(),
            level = c.Int(),
            stepTime = c.Float(),
            maxTime = c.Float(),
            itemId = c.Int(),
            goldEarn = c.Int(),
            expEarn = c.Int(),
            fastEarningTime = c.Float(),
        };
}

/// <summary>The rows of OfflineConfig.tsv, found by their <see cref="OfflineInfo.index"/>.</summary>
public sealed class OfflineConfig : AbstractConfig<OfflineInfo>
{
    public override int KeyOf(OfflineInfo row) => row.index;

    /// <summary>Reads the sheet and sorts its rows by stage, lowest first.</summary>
    public override void reset(Sheet rows)
    {
        base.reset(rows);
        var sorted = lists.OrderBy(row => row.level).ToArray();
        lists.Clear();
        lists.AddRange(sorted);
    }

    /// <summary>The row of a stage. A stage without one earns like the highest.</summary>
    public override OfflineInfo? GetInfo(int sLevel) =>
        Rows.Find(row => row.level == sLevel) ?? Rows.FindLast(row => row.level >= 2);
}

public partial class ConfigTables
{
    public OfflineConfig _offlineConfig = new();
}
