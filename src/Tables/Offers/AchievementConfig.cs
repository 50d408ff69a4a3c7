namespace Tables;

/// <summary>A step of a chain of achievements.</summary>
public sealed class AchievementInfo : IRow<AchievementInfo>
{
    public int id;

    /// <summary>What is counted: a <see cref="TaskKind"/>. All steps of a chain share it.</summary>
    public int taskType;

    /// <summary>Its place in the chain.</summary>
    public int taskIndex;

    /// <summary>The id of the text that describes it.</summary>
    public int desId;
    public string des = "";

    /// <summary>The count that completes it.</summary>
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

/// <summary>The rows of AchievementConfig.tsv, found by their <see cref="AchievementInfo.id"/>.</summary>
public sealed class AchievementConfig : AbstractConfig<AchievementInfo>
{
    public override int KeyOf(AchievementInfo row) => row.id;

    public AchievementInfo? GetInfo(int taskType, int index) =>
        Rows.Find(row => row.taskType == taskType && row.taskIndex == index);

    /// <summary>The steps of one chain, in their order.</summary>
    public List<AchievementInfo> GetInfoList(int taskType) =>
        [.. Rows.Where(row => row.taskType == taskType).OrderBy(row => row.taskIndex)];

    /// <summary>The number of chains.</summary>
    public int GetTaskIndexNum() => Rows.Aggregate(1, (most, row) => Math.Max(most, row.taskType));
}

public partial class ConfigTables
{
    public AchievementConfig _achievementConfig = new();
}
