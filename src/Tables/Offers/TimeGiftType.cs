namespace Tables;

/// <summary>What puts a time-limited gift on offer.</summary>
public static class TimeGiftType
{
    public const int Defeats = 1;
    public const int NewEquipment = 2;
    public const int RoleLevel = 3;
}
