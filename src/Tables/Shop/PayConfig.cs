namespace Tables;

/// <summary>Something sold for money. The store knows it as "iap_" and its id.</summary>
public sealed class PayInfo : IRow<PayInfo>
{
    public int id;
    public int desLanguageId;
    public string des = "";
    public string price = "";
    public List<AwardClassInfo> awardList = [];
    public bool isFirstDouble;

    public static PayInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            desLanguageId = c.Int(),
            des = c.Text(),
            price = c.Text(),
            awardList = c.AwardsOrNone(),
            isFirstDouble = c.Flag(),
        };
}

public sealed class PayConfig : AbstractConfig<PayInfo>
{
    public override int KeyOf(PayInfo row) => row.id;
}

public partial class ConfigTables
{
    public PayConfig _payConfig = new();
}
