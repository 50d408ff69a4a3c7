namespace Tables;

/// <summary>A pack sold during the event.</summary>
public sealed class ActivityGiftInfo : IRow<ActivityGiftInfo>
{
    /// <summary>Its id, which is also its row of PayConfig.tsv.</summary>
    public int id;
    public List<AwardClassInfo> awardList = [];

    public static ActivityGiftInfo Parse(Cells c) => new() { id = c.Int(), awardList = c.AwardsOrNone() };
}

/// <summary>The rows of ActivityGiftConfig.tsv, found by their <see cref="ActivityGiftInfo.id"/>.</summary>
public sealed class ActivityGiftConfig : AbstractConfig<ActivityGiftInfo>
{
    public override int KeyOf(ActivityGiftInfo row) => row.id;

    /// <summary>Gives the table's own list, which must not be changed.</summary>
    public List<ActivityGiftInfo> GetInfoList() => lists;

    /// <summary>How many rows the table has.</summary>
    public int GetGiftNum() => Rows.Count;
}

public partial class ConfigTables
{
    public ActivityGiftConfig _activityGiftConfig = new();
}
