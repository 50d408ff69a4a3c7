namespace Tables;

/// <summary>A task that earns raffle tickets.</summary>
public sealed class NewRaffleTaskInfo : IRow<NewRaffleTaskInfo>
{
    public int index;
    public int taskType; // 1 a step of a chain, 2 a task of its own
    public int taskId; // a TaskKind; the steps of a chain share it
    public int value;
    public List<AwardClassInfo> awardList = [];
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

public sealed class NewRaffleTaskConfig : NumberedConfig<NewRaffleTaskInfo>
{
    public override int KeyOf(NewRaffleTaskInfo row) => row.index;

    public List<NewRaffleTaskInfo> GetInfoListByType(int taskType) => Rows.FindAll(row => row.taskType == taskType);

    public List<NewRaffleTaskInfo> GetInfoList(int taskId) => Rows.FindAll(row => row.taskId == taskId);

    public List<int> GetTaskIdList(int taskType) =>
        [.. GetInfoListByType(taskType).Select(row => row.taskId).Distinct()];
}

public partial class ConfigTables
{
    public NewRaffleTaskConfig _NewRaffleTaskConfig = new();
}
