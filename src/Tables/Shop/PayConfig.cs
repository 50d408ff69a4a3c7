using System.Globalization;

namespace Tables;

/// <summary>Something sold for money. The store knows it as "iap_" and its id.</summary>
public sealed class PayInfo : IRow<PayInfo>
{
    public int id;

    /// <summary>The id of the text that describes it.</summary>
    public int desLanguageId;
    public string des = "";

    /// <summary>The price as it is shown, such as "4.99".</summary>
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

/// <summary>The rows of PayConfig.tsv, found by their <see cref="PayInfo.id"/>.</summary>
public sealed class PayConfig : AbstractConfig<PayInfo>
{
    public override int KeyOf(PayInfo row) => row.id;

    /// <summary>The price of a pay id in dollars; 0 for an unknown one.</summary>
    public decimal PriceOf(int payId) => decimal.Parse(GetInfo(payId)?.price ?? "0", CultureInfo.InvariantCulture);
}

public partial class ConfigTables
{
    public PayConfig _payConfig = new();
}
