namespace Game;

// How far most tasks and rewards are. The few that count otherwise say so.
public static class ClaimState
{
    public const int Open = 0, Done = 1, Claimed = 2;
}
