namespace Tables;

/// <summary>A weapon that may be tried in a run, and bought at a discount while it is.</summary>
public sealed class TryEpqtInfo : IRow<TryEpqtInfo>
{
    public int index;

    /// <summary>The item id of the weapon.</summary>
    public int equipId;

    /// <summary>The row of PayConfig.tsv with its full price.</summary>
    public int payId_normal;

    /// <summary>The row of PayConfig.tsv with its price during the trial.</summary>
    public int payId_discount;

    public static TryEpqtInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            equipId = c.Int(),
            payId_normal = c.Int(),
            payId_discount = c.Int(),
        };
}

/// <summary>The rows of TryEpqtConfig.tsv, found by their <see cref="TryEpqtInfo.index"/>.</summary>
public sealed class TryEpqtConfig : NumberedConfig<TryEpqtInfo>
{
    public override int KeyOf(TryEpqtInfo row) => row.index;

    /// <summary>The trial of the weapon with this item id; null when it has none.</summary>
    public TryEpqtInfo? GetInfoByEquipment(int equipId) => Rows.Find(row => row.equipId == equipId);
}

public partial class ConfigTables
{
    public TryEpqtConfig _TryEpqtConfig = new();
}
