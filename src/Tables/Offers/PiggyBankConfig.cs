namespace Tables;

/// <summary>One size of the piggy bank. Their pay ids follow each other.</summary>
public sealed class PiggyBankInfo : IRow<PiggyBankInfo>
{
    public int id; // its pay id
    public int initialValue; // diamonds it starts with
    public int targetValue; // diamonds it holds
    public int addValue; // diamonds for each minute of a run

    public static PiggyBankInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            initialValue = c.Int(),
            targetValue = c.Int(),
            addValue = c.Int(),
        };
}

public sealed class PiggyBankConfig : AbstractConfig<PiggyBankInfo>
{
    public override int KeyOf(PiggyBankInfo row) => row.id;

    public override PiggyBankInfo? GetInfo(int sId) => base.GetInfo(sId) ?? lists.FirstOrDefault();

    public int MaxPayId() => Rows.Aggregate(401, (most, row) => Math.Max(most, row.id));

    public int MinPayId() => Rows.Aggregate(499, (least, row) => Math.Min(least, row.id));
}

public partial class ConfigTables
{
    public PiggyBankConfig _piggyBankConfig = new();
}
