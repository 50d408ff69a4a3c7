namespace Tables;

/// <summary>What an investment pays on one login day.</summary>
public sealed class InvestInfo : IRow<InvestInfo>
{
    public int index;
    public int pageId;
    public int blockId;
    public int payType; // 1 diamonds, 2 money
    public int price; // diamonds, or the pay id
    public int days;
    public List<AwardClassInfo> awardList = [];
    public int languageId;

    public static InvestInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            pageId = c.Int(),
            blockId = c.Int(),
            payType = c.Int(),
            price = c.Int(),
            days = c.Int(),
            awardList = c.AwardsOrNone(),
            languageId = c.Int(),
        };
}

/// <summary>Price, pay type and text of an investment stand in its first day.</summary>
public sealed class InvestConfig : AbstractConfig<InvestInfo>
{
    public override int KeyOf(InvestInfo row) => row.index;

    public InvestInfo? GetInfo(int pageId, int blockId, int days) =>
        Rows.Find(row => row.pageId == pageId && row.blockId == blockId && row.days == days);

    public int GetMaxDay(int pageId) =>
        Rows.Aggregate(1, (most, row) => row.pageId == pageId ? Math.Max(most, row.days) : most);
}

public partial class ConfigTables
{
    public InvestConfig _InvestConfig = new();
}
