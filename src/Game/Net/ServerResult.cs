using Protocol;

namespace Game;

/// <summary>How a command ended. Every command gets one, after its reply; only a malformed reply gives none.</summary>
public readonly record struct ServerResult(int Code, string Text, int? OpCode = null)
{
    /// <summary>
    /// The <see cref="Code"/> of an answer without data. A refusal looks the same: ask <see cref="IsAccepted"/>.
    /// </summary>
    public const int Done = 0;

    /// <summary>The <see cref="Code"/> of an answer with data.</summary>
    public const int Data = 1;

    /// <summary>The <see cref="Code"/> of an answer without a single byte.</summary>
    public const int Empty = 2;

    /// <summary>The <see cref="Code"/> of a network or HTTP error. <see cref="Text"/> says which.</summary>
    public const int Failed = 100;

    /// <summary>Whether the server did what was asked. The code alone cannot tell: a refusal has code 0 too.</summary>
    public bool IsAccepted => Code is Done or Data && OpCode <= ServerError.Highest;
}
