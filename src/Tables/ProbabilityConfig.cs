namespace Tables;

/// <summary>A loot row: one of its items is drawn by weight.</summary>
public sealed class ProbabilityInfo : IRow<ProbabilityInfo>
{
    public int index;
    public string name = "";

    /// <summary>The items that can be drawn, with their weights.</summary>
    public PropItemContent content = null!;

    public static ProbabilityInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            name = c.Text(),
            content = new PropItemContent { itemList = c.Records<PropItem>() },
        };
}

/// <summary>The rows of ProbabilityConfig.tsv, found by their <see cref="ProbabilityInfo.index"/>.</summary>
public sealed class ProbabilityConfig : AbstractConfig<ProbabilityInfo>
{
    public override int KeyOf(ProbabilityInfo row) => row.index;
}

public partial class ConfigTables
{
    public ProbabilityConfig _probabilityConfig = new();
}
