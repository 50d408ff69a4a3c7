namespace Protocol;

/// <summary>What can be done with a timed box. The numbers travel to the server as "op".</summary>
public static class TimeBoxOp
{
    public const int Start = 1;
    public const int Open = 2;

    /// <summary>Opens it before its time, for diamonds.</summary>
    public const int OpenNow = 3;
    public const int LevelUp = 4;
    public const int CutTime = 5;
}

/// <summary>Where a timed box stands. The numbers come from the server as "state".</summary>
public static class TimeBoxState
{
    public const int Waiting = 0;
    public const int Counting = 1;
    public const int Ready = 2;
}
