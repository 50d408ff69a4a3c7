namespace Tables;

/// <summary>A star task of a box stage.</summary>
public sealed class BoxStageRewardInfo : IRow<BoxStageRewardInfo>
{
    public int indexId;

    /// <summary>The box stage that it belongs to.</summary>
    public int chapterId;

    /// <summary>What earns the star: 1 passing the stage, 2 so many kills there.</summary>
    public int type;

    /// <summary>The kills that are needed.</summary>
    public int targetValue;
    public List<AwardClassInfo> passAward = [];

    /// <summary>Whether kills earn the star. Otherwise the stage must be passed.</summary>
    public bool IsForKills => type == 2;

    /// <summary>Whether the star is earned, with so many kills in its stage. Reaching the target is not enough.</summary>
    public bool IsDone(int kills, bool isPassed) => IsForKills ? kills > targetValue : isPassed;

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

/// <summary>The rows of BoxStageRewardConfig.tsv, found by their <see cref="BoxStageRewardInfo.indexId"/>.</summary>
public sealed class BoxStageRewardConfig : AbstractConfig<BoxStageRewardInfo>
{
    public override int KeyOf(BoxStageRewardInfo row) => row.indexId;

    /// <summary>The stars of one box stage, in their order.</summary>
    public List<BoxStageRewardInfo> GetInfoList(int level) =>
        Rows.Where(row => row.chapterId == level).OrderBy(row => row.indexId).ToList();

    /// <summary>The last box stage that has stars.</summary>
    public int GetMaxChapter() => Rows.Select(row => row.chapterId).Append(1).Max();

    public int GetMaxNumber() => Rows.Count;
}

public partial class ConfigTables
{
    public BoxStageRewardConfig _boxStageRewardConfig = new();
}
