namespace Tables;

/// <summary>An item and its number, as OpenRewardConfig.tsv names them.</summary>
public sealed class OpenRewardHave : IRow<OpenRewardHave>
{
    public int id;
    public int num;

    public static OpenRewardHave Parse(Cells c) => new() { id = c.Int(), num = c.Int() };
}

/// <summary>A row of OpenRewardConfig.tsv. The table is loaded and checked, but no feature reads it.</summary>
public sealed class OpenRewardInfo : IRow<OpenRewardInfo>
{
    public int f_index;
    public float f_value;
    public OpenRewardHave openRewardHave = null!;

    public static OpenRewardInfo Parse(Cells c) =>
        new()
        {
            f_index = c.Int(),
            f_value = c.Float(),
            openRewardHave = c.Record<OpenRewardHave>(),
        };
}

/// <summary>The rows of OpenRewardConfig.tsv, found by their <see cref="OpenRewardInfo.f_index"/>.</summary>
public sealed class OpenRewardConfig : AbstractConfig<OpenRewardInfo>
{
    public override int KeyOf(OpenRewardInfo row) => row.f_index;

    public int GetGiftNum() => Rows.Count;
}

public partial class ConfigTables
{
    public OpenRewardConfig _openRewardConfig = new();
}
