namespace Tables;

/// <summary>What the first purchase brings on each of its days.</summary>
public sealed class FirstGiftInfo : IRow<FirstGiftInfo>
{
    public int index; // the day
    public int dayId;
    public List<AwardClassInfo> awardList = [];

    public static FirstGiftInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            dayId = c.Int(),
            awardList = c.AwardsOrNone(),
        };
}

public sealed class FirstGiftConfig : AbstractConfig<FirstGiftInfo>
{
    public override int KeyOf(FirstGiftInfo row) => row.index;

    public int GetMaxCount() => Rows.Count;
}

public partial class ConfigTables
{
    public FirstGiftConfig _firstGiftConfig = new();
}
