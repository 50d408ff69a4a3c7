namespace Tables;

/// <summary>The four chests of the shop, as rows of BoxConfig.tsv.</summary>
public static class ChestBoxId
{
    public const int Silver = 40101;
    public const int Gold = 40201;
    public const int Star = 40301;
    public const int Pet = 40401;

    public static readonly int[] All = [Silver, Gold, Star, Pet];
}
