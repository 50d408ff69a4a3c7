namespace Tables;

/// <summary>A task on one of the event's seven days.</summary>
public sealed class SevenTaskInfo : IRow<SevenTaskInfo>
{
    public int index;

    /// <summary>What is counted: a <see cref="TaskKind"/>.</summary>
    public int taskId;
    public int day;

    /// <summary>Its place within the day.</summary>
    public int missionId;

    /// <summary>The count that completes it.</summary>
    public int targetNumber;
    public int recordType;

    /// <summary>The id of the text that describes it.</summary>
    public int desId;
    public string mes = "";
    public int itemId;
    public int itemNum;
    public int scoreId;

    /// <summary>The event's score that it adds.</summary>
    public int scoreNum;

    public static SevenTaskInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            taskId = c.Int(),
            day = c.Int(),
            missionId = c.Int(),
            targetNumber = c.Int(),
            recordType = c.Int(),
            desId = c.Int(),
            mes = c.Text(),
            itemId = c.Int(),
            itemNum = c.Int(),
            scoreId = c.Int(),
            scoreNum = c.Int(),
        };
}

/// <summary>The rows of SevenTaskConfig.tsv, found by their <see cref="SevenTaskInfo.index"/>.</summary>
public sealed class SevenTaskConfig : AbstractConfig<SevenTaskInfo>
{
    Dictionary<int, List<SevenTaskInfo>>? days;

    // The days in the order of their first rows, each by mission.
    Dictionary<int, List<SevenTaskInfo>> Days =>
        days ??= lists
            .GroupBy(row => row.day)
            .ToDictionary(day => day.Key, day => day.OrderBy(row => row.missionId).ToList());

    public override int KeyOf(SevenTaskInfo row) => row.index;

    public override void reset(Sheet rows)
    {
        days = null;
        base.reset(rows);
    }

    /// <summary>The tasks of one day, in their order. The list is the caller's own.</summary>
    public List<SevenTaskInfo> GetInfoList(int dayId) => [.. Days.GetValueOrDefault(dayId) ?? []];

    public override SevenTaskInfo? GetInfo(int index) =>
        Days.Values.SelectMany(day => day).FirstOrDefault(row => row.index == index);
}

public partial class ConfigTables
{
    public SevenTaskConfig _sevenTaskConfig = new();
}
