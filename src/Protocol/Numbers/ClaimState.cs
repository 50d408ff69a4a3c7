namespace Protocol;

/// <summary>
/// How far most tasks and rewards are, for the server and the game. The few that count otherwise say so.
/// </summary>
public static class ClaimState
{
    /// <summary>Not reached yet, reached and waiting to be claimed, and claimed.</summary>
    public const int Open = 0,
        Done = 1,
        Claimed = 2;

    /// <summary>The state of a task with these two facts.</summary>
    public static int Of(bool isClaimed, bool isDone)
    {
        if (isClaimed)
            return Claimed;
        return isDone ? Done : Open;
    }
}
