namespace Tables;

/// <summary>A picture or a frame for the player's profile, and what it takes to own it.</summary>
public sealed class PalyerIconInfo : IRow<PalyerIconInfo>
{
    public int itemId;
    public Enums.AvatarType type;

    /// <summary>What wins it: an <see cref="AvatarLock"/>.</summary>
    public int lockedType;

    /// <summary>The item, VIP level, stage or form of pet that wins it.</summary>
    public int lockValue;

    /// <summary>The id of the text that describes it.</summary>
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

/// <summary>The rows of PalyerIconConfig.tsv, found by their <see cref="PalyerIconInfo.itemId"/>.</summary>
public sealed class PalyerIconConfig : AbstractConfig<PalyerIconInfo>
{
    public override int KeyOf(PalyerIconInfo row) => row.itemId;

    /// <summary>All pictures and frames that are won by this <see cref="AvatarLock"/>.</summary>
    public List<PalyerIconInfo> GetInfoList(int lockeType) => Rows.FindAll(row => row.lockedType == lockeType);

    /// <summary>All pictures, or all frames.</summary>
    public List<PalyerIconInfo> GetInfoList(Enums.AvatarType type) => Rows.FindAll(row => row.type == type);

    public int GetMaxLevel() => Rows.Count;
}

public partial class ConfigTables
{
    public PalyerIconConfig _PalyerIconConfig = new();
}
