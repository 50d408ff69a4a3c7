namespace Tables;

/// <summary>What an active card gives. The amounts stand in MonthConfig.tsv.</summary>
public static class MonthCardSkillId
{
    /// <summary>Percent more idle gold and experience.</summary>
    public const int IdleBonus = 1;

    /// <summary>Percent more gold and experience from a run.</summary>
    public const int RunBonus = 2;

    /// <summary>Only shown on the card.</summary>
    public const int Stamina = 3;

    /// <summary>Only shown on the card.</summary>
    public const int QuickEarnings = 4;

    /// <summary>Rewards for a video come without the video.</summary>
    public const int NoAds = 5;
}
