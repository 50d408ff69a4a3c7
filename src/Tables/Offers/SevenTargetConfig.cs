namespace Tables;

/// <summary>A step of one of the event's target pages.</summary>
public sealed class SevenTargetInfo : IRow<SevenTargetInfo>
{
    public int index;
    public int taskType; // 1 login days, 2 money spent
    public int unit; // place on its page
    public int value;
    public int languageId;
    public string mes = "";
    public List<AwardClassInfo> awardList = [];

    public static SevenTargetInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            taskType = c.Int(),
            unit = c.Int(),
            value = c.Int(),
            languageId = c.Int(),
            mes = c.Text(),
            awardList = c.Awards(),
        };
}

public sealed class SevenTargetConfig : AbstractConfig<SevenTargetInfo>
{
    public override int KeyOf(SevenTargetInfo row) => row.index;

    public SevenTargetInfo? GetInfo(int typeId, int unit) =>
        Rows.Find(row => row.taskType == typeId && row.unit == unit);

    public List<SevenTargetInfo> GetInfoList(int typeId) => Rows.FindAll(row => row.taskType == typeId);

    public int GetMaxIndex() => Rows.Count;
}

public partial class ConfigTables
{
    public SevenTargetConfig _SevenTargetConfig = new();
}
