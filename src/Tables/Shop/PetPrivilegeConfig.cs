namespace Tables;

/// <summary>
/// What the pet licence brings: 1 free sweeps, 2 boxes opening at once, 3 strength in box stages, 4 cheaper instant
/// opening.
/// </summary>
public sealed class PetPrivilegeInfo : IRow<PetPrivilegeInfo>
{
    public int index;
    public int id;
    public int value;

    /// <summary>The id of the text that describes it.</summary>
    public int desId;

    public static PetPrivilegeInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            id = c.Int(),
            value = c.Int(),
            desId = c.Int(),
        };
}

/// <summary>The rows of PetPrivilegeConfig.tsv, found by their <see cref="PetPrivilegeInfo.index"/>.</summary>
public sealed class PetPrivilegeConfig : NumberedConfig<PetPrivilegeInfo>
{
    public override int KeyOf(PetPrivilegeInfo row) => row.index;
}

public partial class ConfigTables
{
    public PetPrivilegeConfig _PetPrivilegeConfig = new();
}
