namespace Tables;

/// <summary>A step of a chain of achievements.</summary>
public sealed class AchievementInfo : IRow<AchievementInfo>
{
    public int id;
    public int taskType; // the chain, a TaskKind; numbered from 1
    public int taskIndex; // place in the chain
    public int desId;
    public string des = "";
    public int value;
    public AwardClassInfo award = null!;

    public static AchievementInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            taskType = c.Int(),
            taskIndex = c.Int(),
            desId = c.Int(),
            des = c.Text(),
            value = c.Int(),
            award = c.Award(),
        };
}

public sealed class AchievementConfig : AbstractConfig<AchievementInfo>
{
    public override int KeyOf(AchievementInfo row) => row.id;

    public AchievementInfo? GetInfo(int taskType, int index) =>
        Rows.Find(row => row.taskType == taskType && row.taskIndex == index);

    public List<AchievementInfo> GetInfoList(int taskType) =>
        [.. Rows.Where(row => row.taskType == taskType).OrderBy(row => row.taskIndex)];

    /// <summary>The number of chains.</summary>
    public int GetTaskIndexNum() => Rows.Aggregate(1, (most, row) => Math.Max(most, row.taskType));
}

public partial class ConfigTables
{
    public AchievementConfig _achievementConfig = new();
}
