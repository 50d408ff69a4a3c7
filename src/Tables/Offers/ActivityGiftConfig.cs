namespace Tables;

/// <summary>A pack sold during the event.</summary>
public sealed class ActivityGiftInfo : IRow<ActivityGiftInfo>
{
    public int id; // its pay id
    public List<AwardClassInfo> awardList = [];

    public static ActivityGiftInfo Parse(Cells c) => new() { id = c.Int(), awardList = c.AwardsOrNone() };
}

public sealed class ActivityGiftConfig : AbstractConfig<ActivityGiftInfo>
{
    public override int KeyOf(ActivityGiftInfo row) => row.id;

    /// <summary>Gives the table's own list, which must not be changed.</summary>
    public List<ActivityGiftInfo> GetInfoList() => lists;

    public int GetGiftNum() => Rows.Count;
}

public partial class ConfigTables
{
    public ActivityGiftConfig _activityGiftConfig = new();
}
