namespace Tables;

/// <summary>A step of one of the event's target pages.</summary>
public sealed class SevenTargetInfo : IRow<SevenTargetInfo>
{
    public int index;

    /// <summary>What its page counts: 1 login days, 2 money spent.</summary>
    public int taskType;

    /// <summary>Its place on that page.</summary>
    public int unit;

    /// <summary>The count that completes it.</summary>
    public int value;

    /// <summary>The id of the text that describes it.</summary>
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

/// <summary>The rows of SevenTargetConfig.tsv, found by their <see cref="SevenTargetInfo.index"/>.</summary>
public sealed class SevenTargetConfig : AbstractConfig<SevenTargetInfo>
{
    public override int KeyOf(SevenTargetInfo row) => row.index;

    /// <summary>The step at a place of a page; null when there is none.</summary>
    public SevenTargetInfo? GetInfo(int typeId, int unit) =>
        Rows.Find(row => row.taskType == typeId && row.unit == unit);

    /// <summary>The steps of one page.</summary>
    public List<SevenTargetInfo> GetInfoList(int typeId) => Rows.FindAll(row => row.taskType == typeId);

    public int GetMaxIndex() => Rows.Count;
}

public partial class ConfigTables
{
    public SevenTargetConfig _SevenTargetConfig = new();
}
