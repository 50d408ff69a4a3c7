namespace Tables;

/// <summary>A prize of the daily raffle. The first is the grand prize.</summary>
public sealed class RaffleInfo : IRow<RaffleInfo>
{
    public int index;
    public int itemId;
    public int itemNum;

    /// <summary>Its chance against the others that can be drawn.</summary>
    public int weight;

    /// <summary>Which frame it is shown in, counted from 1.</summary>
    public int loadId;

    public static RaffleInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            itemId = c.Int(),
            itemNum = c.Int(),
            weight = c.Int(),
            loadId = c.Int(),
        };
}

/// <summary>The rows of RaffleConfig.tsv, found by their <see cref="RaffleInfo.index"/>.</summary>
public sealed class RaffleConfig : NumberedConfig<RaffleInfo>
{
    public override int KeyOf(RaffleInfo row) => row.index;
}

public partial class ConfigTables
{
    public RaffleConfig _RaffleConfig = new();
}
