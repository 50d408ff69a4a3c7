namespace Tables;

/// <summary>A prize of the daily raffle. The first is the grand prize.</summary>
public sealed class RaffleInfo : IRow<RaffleInfo>
{
    public int index;
    public int itemId;
    public int itemNum;
    public int weight;
    public int loadId; // its frame, counted from 1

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

public sealed class RaffleConfig : NumberedConfig<RaffleInfo>
{
    public override int KeyOf(RaffleInfo row) => row.index;
}

public partial class ConfigTables
{
    public RaffleConfig _RaffleConfig = new();
}
