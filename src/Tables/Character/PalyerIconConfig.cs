namespace Tables;

/// <summary>A picture or a frame for the player's profile, and what it takes to own it.</summary>
public sealed class PalyerIconInfo : IRow<PalyerIconInfo>
{
    public int itemId;
    public Enums.AvatarType type;
    public int lockedType; // 1 an item, 2 a VIP level, 3 a stage, 4 a pet form
    public int lockValue;
    public int languageId;

    public static PalyerIconInfo Parse(Cells c) =>
        new()
        {
            itemId = c.Int(),
            type = c.Enum<Enums.AvatarType>(),
            lockedType = c.Int(),
            lockValue = c.Int(),
            languageId = c.Int(),
        };
}

public sealed class PalyerIconConfig : AbstractConfig<PalyerIconInfo>
{
    public override int KeyOf(PalyerIconInfo row) => row.itemId;

    public List<PalyerIconInfo> GetInfoList(int lockeType) => Rows.FindAll(row => row.lockedType == lockeType);

    public List<PalyerIconInfo> GetInfoList(Enums.AvatarType type) => Rows.FindAll(row => row.type == type);

    public int GetMaxLevel() => Rows.Count;
}

public partial class ConfigTables
{
    public PalyerIconConfig _PalyerIconConfig = new();
}
