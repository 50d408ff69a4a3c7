namespace Tables;

/// <summary>A task of the event; its tokens pay for the exchange.</summary>
public sealed class ActivityTaskInfo : IRow<ActivityTaskInfo>
{
    public int id;
    public int taskType; // a TaskKind
    public int desId;
    public string des = "";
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

public sealed class ActivityTaskConfig : AbstractConfig<ActivityTaskInfo>
{
    public override int KeyOf(ActivityTaskInfo row) => row.id;

    public int GetTaskNum() => Rows.Count;
}

public partial class ConfigTables
{
    public ActivityTaskConfig _activityTaskConfig = new();
}
