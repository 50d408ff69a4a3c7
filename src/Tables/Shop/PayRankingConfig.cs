namespace Tables;

/// <summary>An item and its number, as a reward of the spending list.</summary>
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

    /// <summary>The first and the last place that get this reward.</summary>
    public string[] f_rankingList = [];

    /// <summary>The least score that counts for these places.</summary>
    public int f_require;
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

/// <summary>The rows of PayRankingConfig.tsv, found by their <see cref="PayRankingInfo.f_index"/>.</summary>
public sealed class PayRankingConfig : AbstractConfig<PayRankingInfo>
{
    public override int KeyOf(PayRankingInfo row) => row.f_index;
}

public partial class ConfigTables
{
    public PayRankingConfig payRankingConfig = new();
}
