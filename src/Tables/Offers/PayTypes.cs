namespace Tables;

/// <summary>How a pack is paid for: the column payType of GiftConfig.tsv.</summary>
public static class GiftPayType
{
    public const int Money = 1;
    public const int Video = 2;
    public const int Free = 3;
}

/// <summary>How an investment is paid for: the column payType of InvestConfig.tsv.</summary>
public static class InvestPayType
{
    public const int Diamonds = 1;
    public const int Money = 2;
}
