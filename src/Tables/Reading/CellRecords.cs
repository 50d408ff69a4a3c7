namespace Tables;

/// <summary>So many of an item: a reward or a price.</summary>
[Serializable]
public sealed class AwardClassInfo : IRow<AwardClassInfo>
{
    public int itemId;
    public int number;

    public static AwardClassInfo Parse(Cells c) => new() { itemId = c.Int(), number = c.Int() };

    public static AwardClassInfo Parse(IReadOnlyList<string> cells) =>
        new() { itemId = Common.ToInt(cells[0]), number = Common.ToInt(cells[1]) };

    /// <summary>Reads rewards from texts such as "7,2".</summary>
    public static List<AwardClassInfo> ParseAwardClassInfo(IReadOnlyList<string> texts) =>
        texts.Select(text => Parse(new Cells(text, ','))).ToList();
}

/// <summary>A range, or any other pair of numbers.</summary>
public sealed class RandomParams : IRow<RandomParams>
{
    /// <summary>The first number, or the lower end.</summary>
    public int params_1;

    /// <summary>The second number, or the upper end.</summary>
    public int params_2;

    public static RandomParams Parse(Cells c) => new() { params_1 = c.Int(), params_2 = c.Int() };

    public static List<RandomParams> ParseRandoParams(IReadOnlyList<string> texts) =>
        texts.Select(text => Parse(new Cells(text, ','))).ToList();
}

/// <summary>A reward or a privilege of a VIP level.</summary>
public sealed class ItemStrList : IRow<ItemStrList>
{
    /// <summary>The item, or the <see cref="VipPrivilegeId"/>.</summary>
    public int id;

    /// <summary>How many of the item, or the amount of the privilege.</summary>
    public int num;

    public static ItemStrList Parse(Cells c) => new() { id = c.Int(), num = c.Int() };

    public static List<ItemStrList> ParseAwardClassInfo(IReadOnlyList<string> texts) =>
        texts.Select(text => Parse(new Cells(text, ','))).ToList();
}

/// <summary>So many of an item, with the chance that it is drawn. In a grant the number is a signed change.</summary>
public sealed class PropItem : IRow<PropItem>
{
    public int itemId;

    /// <summary>Its chance against the others that can be drawn.</summary>
    public int weight;
    public int number;

    public static PropItem Parse(Cells c) =>
        new()
        {
            itemId = c.Int(),
            weight = c.Int(),
            number = c.Int(),
        };
}

/// <summary>The items of one loot row.</summary>
public sealed class PropItemContent
{
    public List<PropItem> itemList = [];
}
