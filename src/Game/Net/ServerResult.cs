using Protocol;

namespace Game;

// How a command ended. Every command gets one, after its reply; only a malformed reply gives none.
public readonly record struct ServerResult(int Code, string Text, int? OpCode = null)
{
    public const int Done = 0; // no data: also what a refusal looks like
    public const int Data = 1;
    public const int Empty = 2;
    public const int Failed = 100; // network or HTTP; Text says what

    // The one test whether the server did what was asked.
    public bool IsAccepted => Code is Done or Data && OpCode <= ServerError.Highest;
}
