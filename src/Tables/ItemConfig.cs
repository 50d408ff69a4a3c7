namespace Tables;

/// <summary>What an item is called and how it looks, whatever kind of thing it is.</summary>
public sealed class ItemInfo : IRow<ItemInfo>
{
    public int itemId;

    /// <summary>The id of the text that names it.</summary>
    public int nameId;
    public string name = "";
    public Enums.ItemType itemType;

    /// <summary>Whether the item is kept, or opened at once by the loot row of its id.</summary>
    public Enums.UseType useType;

    /// <summary>The name of its picture.</summary>
    public string iconName = "";

    /// <summary>The name of the plate under its picture.</summary>
    public string loadSpName = "";

    /// <summary>The name of the frame around its picture.</summary>
    public string frameName = "";

    /// <summary>The name of its model.</summary>
    public string prefabName = "";

    /// <summary>
    /// For a skin, its worth in diamonds. For a battle prop, its experience, gold or percent of HP.
    /// </summary>
    public float propValue;

    /// <summary>For a skin, the diamonds that come in place of a second one.</summary>
    public int DiamondsForDouble => (int)MathF.Round(propValue);

    public static ItemInfo Parse(Cells c) =>
        new()
        {
            itemId = c.Int(),
            nameId = c.Int(),
            name = c.Text(),
            itemType = c.Enum<Enums.ItemType>(),
            useType = c.Enum<Enums.UseType>(),
            iconName = c.Text(),
            loadSpName = c.Text(),
            frameName = c.Text(),
            prefabName = c.Text(),
            propValue = c.Float(),
        };
}

/// <summary>The rows of ItemConfig.tsv, found by their <see cref="ItemInfo.itemId"/>.</summary>
public sealed class ItemConfig : AbstractConfig<ItemInfo>
{
    /// <summary>The lowest and the highest id that a piece of equipment can have.</summary>
    public const int FirstPiece = 1010101,
        LastPiece = 1069999;

    public override int KeyOf(ItemInfo row) => row.itemId;

    /// <summary>
    /// Whether an item is a piece of equipment. The kinds of items are told by the ranges of their ids.
    /// </summary>
    public static bool IsEquipment(int itemId) => itemId is >= FirstPiece and <= LastPiece;

    /// <summary>Whether an item is a pet.</summary>
    public static bool IsPet(int itemId) => itemId is >= Item.FirstPet and <= Item.LastPet;

    /// <summary>The picture of an item; "" for an unknown one, which shows nothing.</summary>
    public string IconOf(int itemId) => GetInfo(itemId)?.iconName ?? "";
}

public partial class ConfigTables
{
    public ItemConfig _itemConfig = new();
}
