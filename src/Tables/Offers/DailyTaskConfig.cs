namespace Tables;

/// <summary>A task that can be done anew every day.</summary>
public sealed class DailyTaskInfo : IRow<DailyTaskInfo>
{
    public int id;

    /// <summary>What is counted: a <see cref="TaskKind"/>.</summary>
    public int taskType;

    /// <summary>The id of the text that describes it.</summary>
    public int desId;
    public string des = "";

    /// <summary>The count that completes it.</summary>
    public int value;

    /// <summary>Its reward, whose number also counts as activity points.</summary>
    public AwardClassInfo award = null!;

    /// <summary>1 marks a task that needs the gold pass.</summary>
    public int taskTab;

    /// <summary>1 marks a task that is in use.</summary>
    public int openState;

    /// <summary>Whether only owners of the gold pass may claim the task.</summary>
    public bool NeedsGoldPass => taskTab == 1;

    /// <summary>Whether the task is listed at all.</summary>
    public bool IsInUse => openState == 1;

    public static DailyTaskInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            taskType = c.Int(),
            desId = c.Int(),
            des = c.Text(),
            value = c.Int(),
            award = c.Award(),
            taskTab = c.Int(),
            openState = c.Int(),
        };
}

/// <summary>The rows of DailyTaskConfig.tsv, found by their <see cref="DailyTaskInfo.id"/>.</summary>
public sealed class DailyTaskConfig : AbstractConfig<DailyTaskInfo>
{
    public override int KeyOf(DailyTaskInfo row) => row.id;

    /// <summary>How many rows the table has.</summary>
    public int GetMaxNum() => Rows.Count;
}

public partial class ConfigTables
{
    public DailyTaskConfig _dailyTaskConfig = new();
}
