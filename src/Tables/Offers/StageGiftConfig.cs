namespace Tables;

/// <summary>An offer that opens once a stage is passed.</summary>
public sealed class StageGiftInfo : IRow<StageGiftInfo>
{
    public int id; // pay id
    public int chapterLimit; // the stage
    public List<AwardClassInfo> awardList = [];

    public static StageGiftInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            chapterLimit = c.Int(),
            awardList = c.AwardsOrNone(),
        };
}

public sealed class StageGiftConfig : AbstractConfig<StageGiftInfo>
{
    public override int KeyOf(StageGiftInfo row) => row.chapterLimit;

    public int GetMaxGiftChapterId() => Rows.Select(KeyOf).Append(1).Max();

    public bool IsCkeckGift(int chapterId) => GetInfo(chapterId) != null;
}

public partial class ConfigTables
{
    public StageGiftConfig _stageGiftConfig = new();
}
