namespace Tables;

/// <summary>A card that gives diamonds every day and privileges while it lasts.</summary>
public sealed class MonthInfo : IRow<MonthInfo>
{
    public int index;

    /// <summary>The id of the text that names it.</summary>
    public int nameLanguageId;
    public string name = "";

    /// <summary>The diamonds that it gives every day.</summary>
    public int diamondAward;

    /// <summary>Its privileges, not items: each is a <see cref="MonthCardSkillId"/> and its amount.</summary>
    public List<AwardClassInfo> awardList = [];

    /// <summary>The row of PayConfig.tsv by which it is sold.</summary>
    public int payId;

    public static MonthInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            nameLanguageId = c.Int(),
            name = c.Text(),
            diamondAward = c.Int(),
            awardList = c.AwardsOrNone(),
            payId = c.Int(),
        };
}

/// <summary>The rows of MonthConfig.tsv, found by their <see cref="MonthInfo.index"/>.</summary>
public sealed class MonthConfig : AbstractConfig<MonthInfo>
{
    public override int KeyOf(MonthInfo row) => row.index;

    /// <summary>The card that is sold by this row of PayConfig.tsv; null when there is none.</summary>
    public MonthInfo? GetInfoByPayId(int payId) => Rows.Find(row => row.payId == payId);
}

public partial class ConfigTables
{
    public MonthConfig _monthConfig = new();
}
