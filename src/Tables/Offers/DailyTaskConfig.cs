namespace Tables;

public sealed class DailyTaskInfo : IRow<DailyTaskInfo>
{
    public int id;
    public int taskType; // a TaskKind
    public int desId;
    public string des = "";
    public int value;
    public AwardClassInfo award = null!; // its number counts as activity points
    public int taskTab; // 1 needs the gold pass
    public int openState; // 1 in use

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

public sealed class DailyTaskConfig : AbstractConfig<DailyTaskInfo>
{
    public override int KeyOf(DailyTaskInfo row) => row.id;

    public int GetMaxNum() => Rows.Count;
}

public partial class ConfigTables
{
    public DailyTaskConfig _dailyTaskConfig = new();
}
