namespace Tables;

/// <summary>What the event's score brings. Rows rise in score.</summary>
public sealed class SevenRewardInfo : IRow<SevenRewardInfo>
{
    public int index;

    /// <summary>The score that it needs.</summary>
    public int scoreNum;
    public List<AwardClassInfo> awardList = [];

    /// <summary>How it is shown: 1 as its piece of gear, anything else as a box.</summary>
    public int showType;

    public static SevenRewardInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            scoreNum = c.Int(),
            awardList = c.Awards(),
            showType = c.Int(),
        };
}

/// <summary>The rows of SevenRewardConfig.tsv, found by their <see cref="SevenRewardInfo.index"/>.</summary>
public sealed class SevenRewardConfig : AbstractConfig<SevenRewardInfo>
{
    public override int KeyOf(SevenRewardInfo row) => row.index;

    public int GetMaxIndex() => Rows.Count;
}

public partial class ConfigTables
{
    public SevenRewardConfig _sevenRewardConfig = new();
}
