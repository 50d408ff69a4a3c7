namespace Tables;

/// <summary>What a new player's pack brings on one of its days.</summary>
public sealed class DaysGiftInfo : IRow<DaysGiftInfo>
{
    public int index;
    public int id; // the pack's pay id
    public int dayId;
    public List<AwardClassInfo> awardList = [];

    public static DaysGiftInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            id = c.Int(),
            dayId = c.Int(),
            awardList = c.AwardsOrNone(),
        };
}

public sealed class DaysGiftConfig : AbstractConfig<DaysGiftInfo>
{
    public override int KeyOf(DaysGiftInfo row) => row.index;

    public DaysGiftInfo? GetInfo(int id, int dayId) => Rows.Find(row => row.id == id && row.dayId == dayId);
}

public partial class ConfigTables
{
    public DaysGiftConfig _DaysGiftConfig = new();
}
