namespace Tables;

/// <summary>A card that gives diamonds every day and privileges while it lasts.</summary>
public sealed class MonthInfo : IRow<MonthInfo>
{
    public int index;
    public int nameLanguageId;
    public string name = "";
    public int diamondAward;
    public List<AwardClassInfo> awardList = []; // privilege and value: 1 idle earnings in percent, 2 earnings of a run in percent, 5 no ads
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

public sealed class MonthConfig : AbstractConfig<MonthInfo>
{
    public override int KeyOf(MonthInfo row) => row.index;

    public MonthInfo? GetInfoByPayId(int payId) => Rows.Find(row => row.payId == payId);
}

public partial class ConfigTables
{
    public MonthConfig _monthConfig = new();
}
