namespace Tables;

/// <summary>A slot of the daily shop. The server draws its goods from the three lists once a day.</summary>
public sealed class ShopDailyInfo : IRow<ShopDailyInfo>
{
    public int index;
    public int chapterId;
    public int positionId;
    public int payType; // the item it is paid with, 0 for none
    public Enums.ShopPropType awardType;
    public List<RandomParams> awardList = []; // item and price of one
    public List<RandomParams> numberList = []; // how many, and the weight of that
    public List<RandomParams> discountList = []; // tenths of the price, and the weight of that

    /// <summary>Whether a slot can sell this item for a price. The first slot's diamonds are given away instead.</summary>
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

public sealed class ShopDailyConfig : AbstractConfig<ShopDailyInfo>
{
    public override int KeyOf(ShopDailyInfo row) => row.index;
}

public partial class ConfigTables
{
    public ShopDailyConfig _shopDailyConfig = new();
}
