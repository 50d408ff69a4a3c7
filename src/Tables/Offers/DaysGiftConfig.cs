namespace Tables;

/// <summary>What a new player's pack brings on one of its days.</summary>
public sealed class DaysGiftInfo : IRow<DaysGiftInfo>
{
    public int index;

    /// <summary>The pack's row of PayConfig.tsv.</summary>
    public int id;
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

/// <summary>The rows of DaysGiftConfig.tsv, found by their <see cref="DaysGiftInfo.index"/>.</summary>
public sealed class DaysGiftConfig : AbstractConfig<DaysGiftInfo>
{
    public override int KeyOf(DaysGiftInfo row) => row.index;

    /// <summary>What the pack with this pay id brings on a day; null when it brings nothing.</summary>
    public DaysGiftInfo? GetInfo(int id, int dayId) => Rows.Find(row => row.id == id && row.dayId == dayId);
}

public partial class ConfigTables
{
    public DaysGiftConfig _DaysGiftConfig = new();
}
