namespace Tables;

/// <summary>A reward for getting far in a stage.</summary>
public sealed class StageRewardInfo : IRow<StageRewardInfo>
{
    public int indexId;
    public int chapterId; // the stage
    public int timeCondition; // seconds to last
    public int type; // 1 last so long, 2 pass the stage
    public List<AwardClassInfo> passAward = [];

    public static StageRewardInfo Parse(Cells c) =>
        new()
        {
            indexId = c.Int(),
            chapterId = c.Int(),
            timeCondition = c.Int(),
            type = c.Int(),
            passAward = c.Awards(),
        };
}

public sealed class StageRewardConfig : AbstractConfig<StageRewardInfo>
{
    public override int KeyOf(StageRewardInfo row) => row.indexId;

    public List<StageRewardInfo> GetInfoList(int level) => Rows.FindAll(row => row.chapterId == level);

    public int GetMaxNumber() => Rows.Count;
}

public partial class ConfigTables
{
    public StageRewardConfig _stageRewardConfig = new();
    public StageRewardConfig _dailyStageRewardConfig = new();
}
