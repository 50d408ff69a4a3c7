namespace Tables;

public sealed class VIPLevelInfo : IRow<VIPLevelInfo>
{
    public int f_viplv;
    public int f_exp;
    public List<ItemStrList> f_reward = [];
    public int f_gift_id; // pay id of the level's pack
    public List<ItemStrList> f_privilege = []; // privilege and value

    public static VIPLevelInfo Parse(Cells c) =>
        new()
        {
            f_viplv = c.Int(),
            f_exp = c.Int(),
            f_reward = c.Records<ItemStrList>(),
            f_gift_id = c.Int(),
            f_privilege = c.Records<ItemStrList>(),
        };
}

public sealed class VIPLevelConfig : AbstractConfig<VIPLevelInfo>
{
    public override int KeyOf(VIPLevelInfo row) => row.f_viplv;

    /// <summary>The row of a level. One beyond the top gives the top level, one below the first gives null.</summary>
    public override VIPLevelInfo? GetInfo(int sId) => base.GetInfo(Math.Min(sId, Rows.Count));
}

public partial class ConfigTables
{
    public VIPLevelConfig vipLevelConfig = new();
}
