namespace Protocol;

// What a command can be asked to do. Game and server both read the numbers here, as they travel between them.

/// <summary>The kind of run in a report, as "fightType".</summary>
public static class FightType
{
    public const int Normal = 1;
    public const int Challenge = 2;
    public const int Daily = 3;
}

/// <summary>What a report about a run tells, as "event".</summary>
public static class RunEvent
{
    /// <summary>The end of a run, or with all counts 0 its start.</summary>
    public const int Result = 13;
    public const int Revive = 14;
    public const int BoxStageResult = 32;
}

/// <summary>How a revive, stamina, a sweep or the tree's water is paid for. Only the last two can be free.</summary>
public static class PaidBy
{
    public const int Free = 0;
    public const int Video = 1;
    public const int Diamonds = 2;
}

/// <summary>How a draw of the daily raffle is paid for.</summary>
public static class RaffleDrawType
{
    public const int Video = 0;
    public const int Diamonds = 1;
}

/// <summary>What is done with the level of a piece of gear.</summary>
public static class GearLevelChange
{
    public const int Once = 1;

    /// <summary>Back to level 1, for all that the levels have cost.</summary>
    public const int Reset = 2;
    public const int ToTheTop = 3;
}

/// <summary>The three rewards of a weapon in the collection.</summary>
public static class CollectionReward
{
    public const int Normal = 0;
    public const int Red = 1;

    /// <summary>For having taken the other two.</summary>
    public const int Bonus = 2;
}

/// <summary>
/// What is changed in the profile. Picture and frame have the numbers of Enums.AvatarType.
/// </summary>
public static class ProfileChange
{
    public const int Name = 0;
    public const int Avatar = 1;
    public const int Frame = 2;
}

/// <summary>The tracks of the season pass.</summary>
public static class PassTrack
{
    public const int Free = 0;
    public const int Gold = 1;

    /// <summary>A box for each level beyond the last.</summary>
    public const int Box = 2;
}

/// <summary>What is claimed at a VIP level, as "pickupType".</summary>
public static class VipPickup
{
    public const int LevelReward = 0;
    public const int PaidPack = 1;

    /// <summary>Claims nothing: the player has been told of the level.</summary>
    public const int TipSeen = 2;
}

/// <summary>What is claimed in the surprise box, as "pickupType".</summary>
public static class SurprisePickup
{
    public const int DailyBox = 0;
    public const int RewardForDays = 1;
}

/// <summary>What a tester asks of a test server, as "command".</summary>
public static class TestCommand
{
    public const int ResetAccount = 1;
    public const int GrantItem = 2;
}
