namespace Tables;

/// <summary>An attribute that equipment, heroes, skins and daily buffs carry.</summary>
public sealed class EntryInfo : IRow<EntryInfo>
{
    public int index;

    /// <summary>Its id. Unless it only adds attack or HP, that is a <see cref="Perk"/>.</summary>
    public int entryId;
    public Enums.EntryType type;

    /// <summary>The percent of attack or HP that it adds; 0 for the other kinds.</summary>
    public int value;

    /// <summary>The id of the text that describes it.</summary>
    public int desId;
    public string destribe = "";

    public static EntryInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            entryId = c.Int(),
            type = c.Enum<Enums.EntryType>(),
            value = c.Int(),
            desId = c.Int(),
            destribe = c.Text(),
        };
}

/// <summary>The rows of EntryConfig.tsv, found by their <see cref="EntryInfo.entryId"/>.</summary>
public sealed class EntryConfig : AbstractConfig<EntryInfo>
{
    public override int KeyOf(EntryInfo row) => row.entryId;
}

public partial class ConfigTables
{
    public EntryConfig _entryConfig = new();
}
