namespace Tables;

public sealed class PetLevelInfo : IRow<PetLevelInfo>
{
    public int index;
    public int pieceValue; // essence to come here from the level below

    public static PetLevelInfo Parse(Cells c) => new() { index = c.Int(), pieceValue = c.Int() };
}

public sealed class PetLevelConfig : AbstractConfig<PetLevelInfo>
{
    public override int KeyOf(PetLevelInfo row) => row.index;
}

public partial class ConfigTables
{
    public PetLevelConfig _petLevelConfig = new();
}
