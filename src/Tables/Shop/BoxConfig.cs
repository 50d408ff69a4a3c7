namespace Tables;

/// <summary>A chest of the shop.</summary>
public sealed class BoxInfo : IRow<BoxInfo>
{
    public int boxId;
    public int nameLanguageId;
    public int keyId; // opens it
    public int buyItemId;
    public int buyPrice; // diamonds without a key
    public int buyTenPrice; // diamonds for ten
    public int dayMaxNumber;
    public int cd;
    public int desLanguageId;
    public List<string> showProbabilyList = []; // a line each
    public int minimumLanguageId;
    public int integral; // chest score of an opening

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

public sealed class BoxConfig : AbstractConfig<BoxInfo>
{
    public override int KeyOf(BoxInfo row) => row.boxId;
}

public partial class ConfigTables
{
    public BoxConfig _boxConfig = new();
}
