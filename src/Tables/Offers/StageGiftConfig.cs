namespace Tables;

/// <summary>An offer that opens once a stage is passed.</summary>
public sealed class StageGiftInfo : IRow<StageGiftInfo>
{
    /// <summary>Its row of PayConfig.tsv.</summary>
    public int id;

    /// <summary>The id of the stage that must be passed, whatever the name says.</summary>
    public int chapterLimit;
    public List<AwardClassInfo> awardList = [];

    public static StageGiftInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            chapterLimit = c.Int(),
            awardList = c.AwardsOrNone(),
        };
}

/// <summary>The rows of StageGiftConfig.tsv, found by their <see cref="StageGiftInfo.chapterLimit"/>.</summary>
public sealed class StageGiftConfig : AbstractConfig<StageGiftInfo>
{
    public override int KeyOf(StageGiftInfo row) => row.chapterLimit;

    /// <summary>The last stage that has an offer.</summary>
    public int GetMaxGiftChapterId() => Rows.Select(KeyOf).Append(1).Max();

    /// <summary>Whether passing this stage opens an offer.</summary>
    public bool IsCkeckGift(int chapterId) => GetInfo(chapterId) != null;
}

public partial class ConfigTables
{
    public StageGiftConfig _stageGiftConfig = new();
}
