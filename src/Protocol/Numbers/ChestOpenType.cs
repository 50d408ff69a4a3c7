namespace Protocol;

/// <summary>How a chest is paid for. The numbers travel to the server as "openType".</summary>
public static class ChestOpenType
{
    /// <summary>The silver chest that a new account gets for nothing.</summary>
    public const int FirstFree = 1;
    public const int Video = 2;

    /// <summary>One draw, for diamonds or a key.</summary>
    public const int One = 3;

    /// <summary>Ten draws, for diamonds or ten keys.</summary>
    public const int Ten = 4;

    /// <summary>How many draws <see cref="Ten"/> makes, and how many keys it takes.</summary>
    public const int TenDraws = 10;

    /// <summary>How many prizes an opening of this type draws.</summary>
    public static int Draws(int openType) => openType == Ten ? TenDraws : 1;
}
