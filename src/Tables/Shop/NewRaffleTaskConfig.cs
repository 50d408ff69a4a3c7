namespace Tables;

/// <summary>A task that earns raffle tickets.</summary>
public sealed class NewRaffleTaskInfo : IRow<NewRaffleTaskInfo>
{
    public int index;

    /// <summary>1 for a step of a chain, 2 for a task of its own.</summary>
    public int taskType;

    /// <summary>What is counted: a <see cref="TaskKind"/>. The steps of a chain share it.</summary>
    public int taskId;

    /// <summary>The count that completes it.</summary>
    public int value;
    public List<AwardClassInfo> awardList = [];

    /// <summary>The id of the text that describes it.</summary>
    public int languageId;
    public string mes = "";

    public static NewRaffleTaskInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            taskType = c.Int(),
            taskId = c.Int(),
            value = c.Int(),
            awardList = c.Awards(),
            languageId = c.Int(),
            mes = c.Text(),
        };
}

/// <summary>The rows of NewRaffleTaskConfig.tsv, found by their <see cref="NewRaffleTaskInfo.index"/>.</summary>
public sealed class NewRaffleTaskConfig : NumberedConfig<NewRaffleTaskInfo>
{
    public override int KeyOf(NewRaffleTaskInfo row) => row.index;

    /// <summary>All steps of chains (1), or all tasks of their own (2).</summary>
    public List<NewRaffleTaskInfo> GetInfoListByType(int taskType) => Rows.FindAll(row => row.taskType == taskType);

    /// <summary>The tasks that count one <see cref="TaskKind"/>.</summary>
    public List<NewRaffleTaskInfo> GetInfoList(int taskId) => Rows.FindAll(row => row.taskId == taskId);

    /// <summary>The kinds that the chains (1), or the tasks of their own (2), count.</summary>
    public List<int> GetTaskIdList(int taskType) =>
        [.. GetInfoListByType(taskType).Select(row => row.taskId).Distinct()];
}

public partial class ConfigTables
{
    public NewRaffleTaskConfig _NewRaffleTaskConfig = new();
}
