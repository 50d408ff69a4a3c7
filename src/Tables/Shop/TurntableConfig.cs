namespace Tables;

/// <summary>A sector of the lucky wheel.</summary>
public sealed class TurntableInfo : IRow<TurntableInfo>
{
    public int f_index;

    /// <summary>The factor on the prize when the wheel stops here.</summary>
    public int f_multiple;

    /// <summary>Its chance against the other sectors.</summary>
    public int f_probability;

    public static TurntableInfo Parse(Cells c) =>
        new()
        {
            f_index = c.Int(),
            f_multiple = c.Int(),
            f_probability = c.Int(),
        };
}

/// <summary>The rows of TurntableConfig.tsv, found by their <see cref="TurntableInfo.f_index"/>.</summary>
public sealed class TurntableConfig : AbstractConfig<TurntableInfo>
{
    public override int KeyOf(TurntableInfo row) => row.f_index;

    /// <summary>Gives the table's own list, which must not be changed.</summary>
    public List<TurntableInfo> GetInfoList() => lists;
}

public partial class ConfigTables
{
    public TurntableConfig _turntableConfig = new();
}
