namespace Tables;

/// <summary>One level of the tree that grows essence for pets.</summary>
public sealed class TreeExpInfo : IRow<TreeExpInfo>
{
    public int index;
    public int exp; // to come here from the level below
    public int outPutTime; // seconds for itemNum units
    public int itemId;
    public int itemNum;
    public int volume; // held by all its fruits together
    public string str = "";

    public static TreeExpInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            exp = c.Int(),
            outPutTime = c.Int(),
            itemId = c.Int(),
            itemNum = c.Int(),
            volume = c.Int(),
            str = c.Text(),
        };
}

public sealed class TreeConfig : NumberedConfig<TreeExpInfo>
{
    public override int KeyOf(TreeExpInfo row) => row.index;
}

public partial class ConfigTables
{
    public TreeConfig _TreeConfig = new();
}
