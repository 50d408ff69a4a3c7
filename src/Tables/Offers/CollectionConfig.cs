namespace Tables;

/// <summary>Things to gather for a reward.</summary>
public sealed class CollectionInfo : IRow<CollectionInfo>
{
    public int index;

    /// <summary>What <see cref="targetList"/> names: 1 items, 2 slots of the gear.</summary>
    public int type;

    /// <summary>The colour that the gear must have.</summary>
    public int quality;

    /// <summary>The items, or the slots, that must be gathered.</summary>
    public List<int> targetList = [];
    public int rewardNum;

    public static CollectionInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            type = c.Int(),
            quality = c.Int(),
            targetList = c.Ints(),
            rewardNum = c.Int(),
        };
}

/// <summary>The rows of CollectionConfig.tsv, found by their <see cref="CollectionInfo.index"/>.</summary>
public sealed class CollectionConfig : AbstractConfig<CollectionInfo>
{
    public override int KeyOf(CollectionInfo row) => row.index;

    /// <summary>How many rows the table has.</summary>
    public int GetMaxNumber() => Rows.Count;
}

public partial class ConfigTables
{
    public CollectionConfig _collectionConfig = new();
}
