namespace Tables;

/// <summary>A star task of a box stage.</summary>
public sealed class BoxStageRewardInfo : IRow<BoxStageRewardInfo>
{
    public int indexId;
    public int chapterId; // the box stage
    public int type; // 1 pass it, 2 kill so many enemies there
    public int targetValue;
    public List<AwardClassInfo> passAward = [];

    /// <summary>Whether kills earn the star. Otherwise the stage must be passed.</summary>
    public bool IsForKills => type == 2;

    public static BoxStageRewardInfo Parse(Cells c) =>
        new()
        {
            indexId = c.Int(),
            chapterId = c.Int(),
            type = c.Int(),
            targetValue = c.Int(),
            passAward = c.Awards(),
        };
}

public sealed class BoxStageRewardConfig : AbstractConfig<BoxStageRewardInfo>
{
    public override int KeyOf(BoxStageRewardInfo row) => row.indexId;

    public List<BoxStageRewardInfo> GetInfoList(int level) =>
        Rows.Where(row => row.chapterId == level).OrderBy(row => row.indexId).ToList();

    public int GetMaxChapter() => Rows.Select(row => row.chapterId).Append(1).Max();

    public int GetMaxNumber() => Rows.Count;
}

public partial class ConfigTables
{
    public BoxStageRewardConfig _boxStageRewardConfig = new();
}
