namespace Tables;

/// <summary>Stages that must be reached before a feature opens.</summary>
public static class GameParam
{
    public const int UnLockChapter_Pet = 6;
    public const int UnLockChapter_Pass = 6;
    public const int UnLockChapter_Hero = 6;

    /// <summary>The events have their entries once a stage above this one is open.</summary>
    public const int UnLockChapter_Events = 6;
}
