namespace Tables;

/// <summary>A pack that something in the game puts on offer for a while.</summary>
public sealed class TimeGiftInfo : IRow<TimeGiftInfo>
{
    public int id; // also its pay id
    public int giftType; // 1 defeats in a row, 2 the first piece of a kind, 3 a role level
    public int languageId;
    public string giftName = "";
    public List<int> conditionList = []; // 1 how many; 2 slot and rung; 3 the level
    public int duration; // seconds
    public List<AwardClassInfo> awardList = [];

    public static TimeGiftInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            giftType = c.Int(),
            languageId = c.Int(),
            giftName = c.Text(),
            conditionList = c.Ints(','),
            duration = c.Int(),
            awardList = c.AwardsOrNone(),
        };
}

public sealed class TimeGiftConfig : AbstractConfig<TimeGiftInfo>
{
    Dictionary<int, List<TimeGiftInfo>>? _dicL;

    public override int KeyOf(TimeGiftInfo row) => row.id;

    public override void reset(Sheet rows)
    {
        _dicL = null;
        base.reset(rows);
    }

    /// <summary>Gives the table's own list, which must not be changed.</summary>
    public List<TimeGiftInfo> GetInfoList(int giftType)
    {
        _dicL ??= lists.GroupBy(row => row.giftType).ToDictionary(type => type.Key, type => type.ToList());
        return _dicL.GetValueOrDefault(giftType) ?? [];
    }
}

public partial class ConfigTables
{
    public TimeGiftConfig _timeGiftConfig = new();
}
