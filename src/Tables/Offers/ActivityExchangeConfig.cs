namespace Tables;

/// <summary>What the event's tokens buy.</summary>
public sealed class ActivityExchangeInfo : IRow<ActivityExchangeInfo>
{
    public int id;
    public int targetItemId;
    public int targetItemNum;
    public int payItemId;
    public int payItemNum;

    /// <summary>How many times it can be bought.</summary>
    public int exchangeLimit;

    public static ActivityExchangeInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            targetItemId = c.Int(),
            targetItemNum = c.Int(),
            payItemId = c.Int(),
            payItemNum = c.Int(),
            exchangeLimit = c.Int(),
        };
}

/// <summary>The rows of ActivityExchangeConfig.tsv, found by their <see cref="ActivityExchangeInfo.id"/>.</summary>
public sealed class ActivityExchangeConfig : AbstractConfig<ActivityExchangeInfo>
{
    public override int KeyOf(ActivityExchangeInfo row) => row.id;

    /// <summary>How many rows the table has.</summary>
    public int GetGiftNum() => Rows.Count;
}

public partial class ConfigTables
{
    public ActivityExchangeConfig _activityExchangeConfig = new();
}
