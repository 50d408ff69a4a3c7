namespace Tables;

/// <summary>One size of the piggy bank. Their pay ids follow each other.</summary>
public sealed class PiggyBankInfo : IRow<PiggyBankInfo>
{
    /// <summary>Its id, which is also its row of PayConfig.tsv.</summary>
    public int id;

    /// <summary>The diamonds that it starts with.</summary>
    public int initialValue;

    /// <summary>The diamonds at which it is full.</summary>
    public int targetValue;

    /// <summary>The diamonds that each minute of a run adds.</summary>
    public int addValue;

    public static PiggyBankInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            initialValue = c.Int(),
            targetValue = c.Int(),
            addValue = c.Int(),
        };
}

/// <summary>The rows of PiggyBankConfig.tsv, found by their <see cref="PiggyBankInfo.id"/>.</summary>
public sealed class PiggyBankConfig : AbstractConfig<PiggyBankInfo>
{
    public override int KeyOf(PiggyBankInfo row) => row.id;

    public override PiggyBankInfo? GetInfo(int sId) => base.GetInfo(sId) ?? lists.FirstOrDefault();

    /// <summary>The id of the largest piggy bank.</summary>
    public int MaxPayId() => Rows.Aggregate(FixedPayIds.FirstPiggyBank, (most, row) => Math.Max(most, row.id));

    /// <summary>The id of the smallest piggy bank.</summary>
    public int MinPayId() => Rows.Aggregate(FixedPayIds.LastPiggyBank, (least, row) => Math.Min(least, row.id));
}

public partial class ConfigTables
{
    public PiggyBankConfig _piggyBankConfig = new();
}
