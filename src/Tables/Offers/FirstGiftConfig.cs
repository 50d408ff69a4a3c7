namespace Tables;

/// <summary>What the first purchase brings on each of its days.</summary>
public sealed class FirstGiftInfo : IRow<FirstGiftInfo>
{
    /// <summary>The day, from 1.</summary>
    public int index;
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

/// <summary>The rows of FirstGiftConfig.tsv, found by their <see cref="FirstGiftInfo.index"/>.</summary>
public sealed class FirstGiftConfig : AbstractConfig<FirstGiftInfo>
{
    public override int KeyOf(FirstGiftInfo row) => row.index;

    public int GetMaxCount() => Rows.Count;
}

public partial class ConfigTables
{
    public FirstGiftConfig _firstGiftConfig = new();
}
