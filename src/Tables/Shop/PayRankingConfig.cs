namespace Tables;

public sealed class PayRankingReward : IRow<PayRankingReward>
{
    public int id;
    public int num;

    public static PayRankingReward Parse(Cells c) => new() { id = c.Int(), num = c.Int() };

    public static List<PayRankingReward> ParseAwardClassInfo(IReadOnlyList<string> texts) =>
        texts.Select(text => Parse(new Cells(text, ','))).ToList();
}

/// <summary>The places of the spending list that share a reward.</summary>
public sealed class PayRankingInfo : IRow<PayRankingInfo>
{
    public int f_index;
    public string[] f_rankingList = []; // first and last place
    public int f_require; // the least score that counts
    public List<PayRankingReward> payRankingRewardList = [];

    public static PayRankingInfo Parse(Cells c) =>
        new()
        {
            f_index = c.Int(),
            f_rankingList = c.Text().Split('/'),
            f_require = c.Int(),
            payRankingRewardList = c.Records<PayRankingReward>(),
        };
}

public sealed class PayRankingConfig : AbstractConfig<PayRankingInfo>
{
    public override int KeyOf(PayRankingInfo row) => row.f_index;
}

public partial class ConfigTables
{
    public PayRankingConfig payRankingConfig = new();
}
