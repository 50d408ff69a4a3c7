using Protocol;

namespace Game;

/// <summary>How a command ended. Every command gets one, after its reply; only a malformed reply gives none.</summary>
public readonly record struct ServerResult(int Code, string Text, int? OpCode = null)
{
    public const int Done = 0; // no data: also what a refusal looks like
    public const int Data = 1;
    public const int Empty = 2;
    public const int Failed = 100; // network or HTTP; Text says what

    /// <summary>Whether the server did what was asked. The code alone cannot tell: a refusal has code 0 too.</summary>
    public bool IsAccepted => Code is Done or Data && OpCode <= ServerError.Highest;
}
