namespace Tables;

/// <summary>What a VIP level gives. The amounts stand in VIPLevelConfig.tsv; the ids left out have no effect.</summary>
public static class VipPrivilegeId
{
    /// <summary>Percent more gold from idle earnings.</summary>
    public const int IdleGold = 1;

    /// <summary>Percent more experience from idle earnings.</summary>
    public const int IdleExperience = 2;

    /// <summary>Percent more gold from a run.</summary>
    public const int RunGold = 4;

    /// <summary>Percent more account experience from a run.</summary>
    public const int RunExperience = 5;

    /// <summary>The sign-in reward comes so many times.</summary>
    public const int SignInMultiplier = 7;

    /// <summary>New upgrade cards without a video, in each run.</summary>
    public const int FreeRerolls = 8;

    /// <summary>Percent off the wait for a timed box.</summary>
    public const int FasterBoxes = 9;

    /// <summary>The battle may be sped up without a video.</summary>
    public const int FreeSpeedUp = 12;
}
