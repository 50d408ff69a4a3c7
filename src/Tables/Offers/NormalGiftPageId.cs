namespace Tables;

/// <summary>The pages of gifts, by how often they are renewed.</summary>
public static class NormalGiftPageId
{
    public const int Daily = 1;
    public const int Weekly = 2;
    public const int Monthly = 3;
}
