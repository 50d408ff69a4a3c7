namespace Tables;

/// <summary>A task of the event; its tokens pay for the exchange.</summary>
public sealed class ActivityTaskInfo : IRow<ActivityTaskInfo>
{
    public int id;

    /// <summary>What is counted: a <see cref="TaskKind"/>.</summary>
    public int taskType;

    /// <summary>The id of the text that describes it.</summary>
    public int desId;
    public string des = "";

    /// <summary>The count that completes it.</summary>
    public int value;
    public int awardItemId;
    public int awardItemNum;

    public static ActivityTaskInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            taskType = c.Int(),
            desId = c.Int(),
            des = c.Text(),
            value = c.Int(),
            awardItemId = c.Int(),
            awardItemNum = c.Int(),
        };
}

/// <summary>The rows of ActivityTaskConfig.tsv, found by their <see cref="ActivityTaskInfo.id"/>.</summary>
public sealed class ActivityTaskConfig : AbstractConfig<ActivityTaskInfo>
{
    public override int KeyOf(ActivityTaskInfo row) => row.id;

    /// <summary>How many rows the table has.</summary>
    public int GetTaskNum() => Rows.Count;
}

public partial class ConfigTables
{
    public ActivityTaskConfig _activityTaskConfig = new();
}
