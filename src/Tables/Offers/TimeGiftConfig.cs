namespace Tables;

/// <summary>A pack that something in the game puts on offer for a while.</summary>
public sealed class TimeGiftInfo : IRow<TimeGiftInfo>
{
    /// <summary>Its id, which is also its row of PayConfig.tsv.</summary>
    public int id;

    /// <summary>What puts it on offer: a <see cref="TimeGiftType"/>.</summary>
    public int giftType;

    /// <summary>The id of the text that describes it.</summary>
    public int languageId;
    public string giftName = "";

    /// <summary>
    /// The numbers of that condition: how many defeats, or the slot and rung of the piece, or the level.
    /// </summary>
    public List<int> conditionList = [];

    /// <summary>For how many seconds it is on offer.</summary>
    public int duration;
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

/// <summary>The rows of TimeGiftConfig.tsv, found by their <see cref="TimeGiftInfo.id"/>.</summary>
public sealed class TimeGiftConfig : AbstractConfig<TimeGiftInfo>
{
    Dictionary<int, List<TimeGiftInfo>>? _dicL;

    public override int KeyOf(TimeGiftInfo row) => row.id;

    public override void reset(Sheet rows)
    {
        _dicL = null;
        base.reset(rows);
    }

    /// <summary>
    /// The packs of one <see cref="TimeGiftType"/>. The list is the table's own and must not be changed.
    /// </summary>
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
