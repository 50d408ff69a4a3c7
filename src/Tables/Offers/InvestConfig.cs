namespace Tables;

/// <summary>What an investment pays on one login day.</summary>
public sealed class InvestInfo : IRow<InvestInfo>
{
    public int index;
    public int pageId;

    /// <summary>Which investment of its page it belongs to.</summary>
    public int blockId;

    /// <summary>How the investment is paid for: an <see cref="InvestPayType"/>.</summary>
    public int payType;

    /// <summary>The diamonds that it costs, or its row of PayConfig.tsv.</summary>
    public int price;

    /// <summary>The login day on which this row pays, from 1.</summary>
    public int days;
    public List<AwardClassInfo> awardList = [];

    /// <summary>The id of the text that describes it.</summary>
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

/// <summary>The days of all investments. An investment's price, pay type and text stand in its first day.</summary>
public sealed class InvestConfig : AbstractConfig<InvestInfo>
{
    public override int KeyOf(InvestInfo row) => row.index;

    /// <summary>One day of an investment; null when there is none.</summary>
    public InvestInfo? GetInfo(int pageId, int blockId, int days) =>
        Rows.Find(row => row.pageId == pageId && row.blockId == blockId && row.days == days);

    /// <summary>For how many days the investments of a page pay.</summary>
    public int GetMaxDay(int pageId) =>
        Rows.Aggregate(1, (most, row) => row.pageId == pageId ? Math.Max(most, row.days) : most);
}

public partial class ConfigTables
{
    public InvestConfig _InvestConfig = new();
}
