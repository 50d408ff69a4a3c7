namespace Tables;

/// <summary>Things to gather for a reward.</summary>
public sealed class CollectionInfo : IRow<CollectionInfo>
{
    public int index;
    public int type; // 1 items, else equipment slots
    public int quality; // of the equipment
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

public sealed class CollectionConfig : AbstractConfig<CollectionInfo>
{
    public override int KeyOf(CollectionInfo row) => row.index;

    public int GetMaxNumber() => Rows.Count;
}

public partial class ConfigTables
{
    public CollectionConfig _collectionConfig = new();
}
