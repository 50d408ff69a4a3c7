namespace Tables;

/// <summary>What the day's activity points bring. Rows rise in points.</summary>
public sealed class DailyRewardInfo : IRow<DailyRewardInfo>
{
    public int id;

    /// <summary>The activity points that it needs.</summary>
    public int value;
    public List<AwardClassInfo> awardList = [];

    public static DailyRewardInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            value = c.Int(),
            awardList = c.Awards(),
        };
}

/// <summary>The rows of DailyRewardConfig.tsv, found by their <see cref="DailyRewardInfo.id"/>.</summary>
public sealed class DailyRewardConfig : AbstractConfig<DailyRewardInfo>
{
    public override int KeyOf(DailyRewardInfo row) => row.id;

    public int GetMaxNum() => Rows.Count;
}

public partial class ConfigTables
{
    public DailyRewardConfig _dailyRewardConfig = new();
}
