namespace Tables;

/// <summary>A slot of the daily shop. The server draws its goods from the three lists once a day.</summary>
public sealed class ShopDailyInfo : IRow<ShopDailyInfo>
{
    public int index;
    public int chapterId;

    /// <summary>Its place in the shop.</summary>
    public int positionId;

    /// <summary>The item that it is paid with; 0 when it is free.</summary>
    public int payType;
    public Enums.ShopPropType awardType;

    /// <summary>The goods that it may sell, each as the item and the price of one.</summary>
    public List<RandomParams> awardList = [];

    /// <summary>How many it may sell, each as the number and its weight.</summary>
    public List<RandomParams> numberList = [];

    /// <summary>
    /// The discounts that it may have, each as the tenths of the price that are paid and their weight.
    /// </summary>
    public List<RandomParams> discountList = [];

    /// <summary>
    /// Whether a slot can sell this item for a price. The first slot's diamonds are given away instead.
    /// </summary>
    public static bool IsForSale(int itemId) =>
        itemId is >= Item.FirstBlueprint and <= Item.LastBlueprint || ItemConfig.IsEquipment(itemId);

    public static ShopDailyInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            chapterId = c.Int(),
            positionId = c.Int(),
            payType = c.Int(),
            awardType = c.Enum<Enums.ShopPropType>(),
            awardList = c.Records<RandomParams>(),
            numberList = c.Records<RandomParams>(),
            discountList = c.Records<RandomParams>(),
        };
}

/// <summary>The rows of ShopDailyConfig.tsv, found by their <see cref="ShopDailyInfo.index"/>.</summary>
public sealed class ShopDailyConfig : AbstractConfig<ShopDailyInfo>
{
    public override int KeyOf(ShopDailyInfo row) => row.index;
}

public partial class ConfigTables
{
    public ShopDailyConfig _shopDailyConfig = new();
}
