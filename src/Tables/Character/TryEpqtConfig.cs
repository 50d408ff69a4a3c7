namespace Tables;

/// <summary>A weapon that may be tried in a run, and bought at a discount while it is.</summary>
public sealed class TryEpqtInfo : IRow<TryEpqtInfo>
{
    public int index;
    public int equipId;
    public int payId_normal;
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

public sealed class TryEpqtConfig : NumberedConfig<TryEpqtInfo>
{
    public override int KeyOf(TryEpqtInfo row) => row.index;

    public TryEpqtInfo? GetInfoByEquipment(int equipId) => Rows.Find(row => row.equipId == equipId);
}

public partial class ConfigTables
{
    public TryEpqtConfig _TryEpqtConfig = new();
}
