namespace Tables;

// How far most tasks and rewards are, for the server and the game. The few that count otherwise say so.
public static class ClaimState
{
    public const int Open = 0,
        Done = 1,
        Claimed = 2;

    public static int Of(bool isClaimed, bool isDone) =>
        isClaimed ? Claimed
        : isDone ? Done
        : Open;
}
