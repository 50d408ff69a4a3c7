namespace Tables;

/// <summary>A chest of the shop.</summary>
public sealed class BoxInfo : IRow<BoxInfo>
{
    public int boxId;

    /// <summary>The id of the text that names it.</summary>
    public int nameLanguageId;

    /// <summary>The item id of the key that opens it.</summary>
    public int keyId;
    public int buyItemId;

    /// <summary>The diamonds that one opening costs without a key.</summary>
    public int buyPrice;

    /// <summary>The diamonds that ten openings cost.</summary>
    public int buyTenPrice;
    public int dayMaxNumber;
    public int cd;
    public int desLanguageId;

    /// <summary>The chances in percent that its tip shows, one for each line.</summary>
    public List<string> showProbabilyList = [];
    public int minimumLanguageId;

    /// <summary>The chest score that one opening gives.</summary>
    public int integral;

    public static BoxInfo Parse(Cells c) =>
        new()
        {
            boxId = c.Int(),
            nameLanguageId = c.Skip(1).Int(),
            keyId = c.Skip(7).Int(),
            buyItemId = c.Int(),
            buyPrice = c.Int(),
            buyTenPrice = c.Int(),
            dayMaxNumber = c.Skip(1).Int(),
            cd = c.Int(),
            desLanguageId = c.Skip(1).Int(),
            showProbabilyList = c.Skip(1).Texts(),
            minimumLanguageId = c.Int(),
            integral = c.Skip(5).Int(),
        };
}

/// <summary>The rows of BoxConfig.tsv, found by their <see cref="BoxInfo.boxId"/>.</summary>
public sealed class BoxConfig : AbstractConfig<BoxInfo>
{
    public override int KeyOf(BoxInfo row) => row.boxId;
}

public partial class ConfigTables
{
    public BoxConfig _boxConfig = new();
}
