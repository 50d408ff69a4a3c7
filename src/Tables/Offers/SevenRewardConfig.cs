namespace Tables;

/// <summary>What the event's score brings. Rows rise in score.</summary>
public sealed class SevenRewardInfo : IRow<SevenRewardInfo>
{
    public int index;
    public int scoreNum;
    public List<AwardClassInfo> awardList = [];
    public int showType; // 1 shows the piece of equipment, else a box

    public static SevenRewardInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            scoreNum = c.Int(),
            awardList = c.Awards(),
            showType = c.Int(),
        };
}

public sealed class SevenRewardConfig : AbstractConfig<SevenRewardInfo>
{
    public override int KeyOf(SevenRewardInfo row) => row.index;

    public int GetMaxIndex() => Rows.Count;
}

public partial class ConfigTables
{
    public SevenRewardConfig _sevenRewardConfig = new();
}
