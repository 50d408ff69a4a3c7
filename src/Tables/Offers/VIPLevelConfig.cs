namespace Tables;

/// <summary>A VIP level: what it takes, what it gives once, and its privileges.</summary>
public sealed class VIPLevelInfo : IRow<VIPLevelInfo>
{
    /// <summary>The level, from 1.</summary>
    public int f_viplv;

    /// <summary>The VIP experience, all told, that this level needs.</summary>
    public int f_exp;

    /// <summary>The reward that is claimed once.</summary>
    public List<ItemStrList> f_reward = [];

    /// <summary>The row of PayConfig.tsv by which the level's pack is sold.</summary>
    public int f_gift_id;

    /// <summary>Its privileges, each a <see cref="VipPrivilegeId"/> and its amount.</summary>
    public List<ItemStrList> f_privilege = [];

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

/// <summary>The rows of VIPLevelConfig.tsv, found by their <see cref="VIPLevelInfo.f_viplv"/>.</summary>
public sealed class VIPLevelConfig : AbstractConfig<VIPLevelInfo>
{
    public override int KeyOf(VIPLevelInfo row) => row.f_viplv;

    /// <summary>The row of a level. One beyond the top gives the top level, one below the first gives null.</summary>
    public override VIPLevelInfo? GetInfo(int sId) => base.GetInfo(Math.Min(sId, Rows.Count));

    /// <summary>How much of a <see cref="VipPrivilegeId"/> a level gives.</summary>
    public int Privilege(int level, int id) =>
        GetInfo(level)?.f_privilege.Find(privilege => privilege.id == id)?.num ?? 0;
}

public partial class ConfigTables
{
    public VIPLevelConfig vipLevelConfig = new();
}
