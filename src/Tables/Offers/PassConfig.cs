namespace Tables;

/// <summary>The rewards of one level of the season pass, on both tracks.</summary>
public sealed class PassInfo : IRow<PassInfo>
{
    public int index;

    /// <summary>1 for a level, 2 for the box that comes again and again after the last level.</summary>
    public int type;
    public int level;
    public List<AwardClassInfo> freeList = [];
    public List<AwardClassInfo> goldList = [];

    public static PassInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            type = c.Int(),
            level = c.Int(),
            freeList = c.AwardsOrNone(),
            goldList = c.AwardsOrNone(),
        };
}

/// <summary>The rows of PassConfig.tsv, found by their <see cref="PassInfo.index"/>.</summary>
public sealed class PassConfig : AbstractConfig<PassInfo>
{
    public override int KeyOf(PassInfo row) => row.index;

    /// <summary>The row of a <see cref="PassInfo.type"/> at a level; null when there is none.</summary>
    public PassInfo? GetInfo(int type, int lv) => Rows.Find(row => row.type == type && row.level == lv);

    /// <summary>All rows of a <see cref="PassInfo.type"/>.</summary>
    public List<PassInfo> GetInfoList(int type) => Rows.FindAll(row => row.type == type);

    /// <summary>The highest level that has a row of this <see cref="PassInfo.type"/>.</summary>
    public int GetMaxLevel(int type) =>
        Rows.Aggregate(1, (most, row) => row.type == type ? Math.Max(most, row.level) : most);
}

public partial class ConfigTables
{
    public PassConfig _PassConfig = new();
}
