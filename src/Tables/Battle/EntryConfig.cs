namespace Tables;

/// <summary>An attribute that equipment, heroes, skins and daily buffs carry.</summary>
public sealed class EntryInfo : IRow<EntryInfo>
{
    public int index;
    public int entryId;
    public Enums.EntryType type;
    public int value; // percent, for attack and HP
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

public sealed class EntryConfig : AbstractConfig<EntryInfo>
{
    public override int KeyOf(EntryInfo row) => row.entryId;
}

public partial class ConfigTables
{
    public EntryConfig _entryConfig = new();
}
