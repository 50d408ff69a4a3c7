namespace Tables;

/// <summary>What an item is called and how it looks, whatever kind of thing it is.</summary>
public sealed class ItemInfo : IRow<ItemInfo>
{
    public int itemId;
    public int nameId;
    public string name = "";
    public Enums.ItemType itemType;
    public Enums.UseType useType;
    public string iconName = "";
    public string loadSpName = ""; // the plate under the picture
    public string frameName = "";
    public string prefabName = "";
    public float propValue; // skins: diamonds for a second one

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

public sealed class ItemConfig : AbstractConfig<ItemInfo>
{
    public override int KeyOf(ItemInfo row) => row.itemId;

    /// <summary>Whether an item is a piece of equipment. The kinds of items are told by the ranges of their ids.</summary>
    public static bool IsEquipment(int itemId) => itemId is >= 1010101 and <= 1069999;

    public static bool IsPet(int itemId) => itemId is >= 20000 and <= 29999;

    /// <summary>The picture of an item; "" for an unknown one, which shows nothing.</summary>
    public string IconOf(int itemId) => GetInfo(itemId)?.iconName ?? "";
}

public partial class ConfigTables
{
    public ItemConfig _itemConfig = new();
}
