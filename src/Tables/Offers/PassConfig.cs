namespace Tables;

public sealed class PassInfo : IRow<PassInfo>
{
    public int index;
    public int type; // 1 a level, 2 the box after the last one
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

public sealed class PassConfig : AbstractConfig<PassInfo>
{
    public override int KeyOf(PassInfo row) => row.index;

    public PassInfo? GetInfo(int type, int lv) => Rows.Find(row => row.type == type && row.level == lv);

    public List<PassInfo> GetInfoList(int type) => Rows.FindAll(row => row.type == type);

    public int GetMaxLevel(int type) =>
        Rows.Aggregate(1, (most, row) => row.type == type ? Math.Max(most, row.level) : most);
}

public partial class ConfigTables
{
    public PassConfig _PassConfig = new();
}
