namespace Tables;

/// <summary>One level of a pet, the same for all pets.</summary>
public sealed class PetLevelInfo : IRow<PetLevelInfo>
{
    public int index;

    /// <summary>The essence that the step from the level below costs.</summary>
    public int pieceValue;

    public static PetLevelInfo Parse(Cells c) => new() { index = c.Int(), pieceValue = c.Int() };
}

/// <summary>The rows of PetLevelConfig.tsv, found by their <see cref="PetLevelInfo.index"/>.</summary>
public sealed class PetLevelConfig : AbstractConfig<PetLevelInfo>
{
    public override int KeyOf(PetLevelInfo row) => row.index;

    /// <summary>All the essence that has gone into a pet of this level, and that comes back from it.</summary>
    public int EssenceIn(int level) => Rows.Where(row => row.index <= level).Sum(row => row.pieceValue);
}

public partial class ConfigTables
{
    public PetLevelConfig _petLevelConfig = new();
}
