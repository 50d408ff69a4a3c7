namespace Tables;

/// <summary>A rare pet attribute.</summary>
public sealed class PetSpecialAttInfo : IRow<PetSpecialAttInfo>
{
    public int index;
    public Enums.PetAddAttributeType type;
    public Enums.PetQuality qua;
    public string mes = "";

    /// <summary>The id of the text that describes it.</summary>
    public int mesId;
    public float value;
    public int psionic_limit;

    public static PetSpecialAttInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            type = c.Enum<Enums.PetAddAttributeType>(),
            qua = c.Enum<Enums.PetQuality>(),
            mes = c.Text(),
            mesId = c.Int(),
            value = c.Float(),
            psionic_limit = c.Int(),
        };
}

/// <summary>The rows of PetSpecialAttConfig.tsv, found by their <see cref="PetSpecialAttInfo.index"/>.</summary>
public sealed class PetSpecialAttConfig : AbstractConfig<PetSpecialAttInfo>
{
    public override int KeyOf(PetSpecialAttInfo row) => row.index;

    public int GetMaxIndex() => Rows.Count;
}

public partial class ConfigTables
{
    public PetSpecialAttConfig _petSpecialAttConfig = new();
}
