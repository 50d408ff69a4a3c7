namespace Tables;

/// <summary>One level of the tree that grows essence for pets.</summary>
public sealed class TreeExpInfo : IRow<TreeExpInfo>
{
    public int index;

    /// <summary>The experience that the step from the level below takes.</summary>
    public int exp;

    /// <summary>The seconds in which <see cref="itemNum"/> essence grows.</summary>
    public int outPutTime;
    public int itemId;

    /// <summary>The essence that grows in <see cref="outPutTime"/> seconds.</summary>
    public int itemNum;

    /// <summary>The essence that all its fruits hold together.</summary>
    public int volume;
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

/// <summary>The rows of TreeConfig.tsv, found by their <see cref="TreeExpInfo.index"/>.</summary>
public sealed class TreeConfig : NumberedConfig<TreeExpInfo>
{
    public override int KeyOf(TreeExpInfo row) => row.index;
}

public partial class ConfigTables
{
    public TreeConfig _TreeConfig = new();
}
