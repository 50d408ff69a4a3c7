namespace Tables;

/// <summary>A reward for getting far in a stage.</summary>
public sealed class StageRewardInfo : IRow<StageRewardInfo>
{
    public int indexId;

    /// <summary>The id of the stage that it belongs to, whatever the name says.</summary>
    public int chapterId;

    /// <summary>The seconds that the hero must last.</summary>
    public int timeCondition;

    /// <summary>What earns it: a <see cref="StageRewardType"/>.</summary>
    public int type;
    public List<AwardClassInfo> passAward = [];

    /// <summary>Whether it is earned, when the hero has lasted so many seconds.</summary>
    public bool IsDone(int seconds, bool isPassed) =>
        type == StageRewardType.Survive ? seconds >= timeCondition : isPassed;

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

/// <summary>The rows of a table of stage rewards, found by their <see cref="StageRewardInfo.indexId"/>.</summary>
public sealed class StageRewardConfig : AbstractConfig<StageRewardInfo>
{
    public override int KeyOf(StageRewardInfo row) => row.indexId;

    /// <summary>The rewards of one stage.</summary>
    public List<StageRewardInfo> GetInfoList(int level) => Rows.FindAll(row => row.chapterId == level);

    /// <summary>How many rows the table has.</summary>
    public int GetMaxNumber() => Rows.Count;
}

public partial class ConfigTables
{
    public StageRewardConfig _stageRewardConfig = new();
    public StageRewardConfig _dailyStageRewardConfig = new();
}
