namespace Tables;

public sealed class OpenRewardHave : IRow<OpenRewardHave>
{
    public int id;
    public int num;

    public static OpenRewardHave Parse(Cells c) => new() { id = c.Int(), num = c.Int() };
}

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

public sealed class OpenRewardConfig : AbstractConfig<OpenRewardInfo>
{
    public override int KeyOf(OpenRewardInfo row) => row.f_index;

    public int GetGiftNum() => Rows.Count;
}

public partial class ConfigTables
{
    public OpenRewardConfig _openRewardConfig = new();
}
