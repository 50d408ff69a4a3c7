namespace Tables;

/// <summary>
/// How far most tasks and rewards are, for the server and the game. The few that count otherwise say so.
/// </summary>
public static class ClaimState
{
    public const int Open = 0,
        Done = 1,
        Claimed = 2;

    public static int Of(bool isClaimed, bool isDone)
    {
        if (isClaimed)
            return Claimed;
        return isDone ? Done : Open;
    }
}
