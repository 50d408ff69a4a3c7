namespace Tables;

/// <summary>What wins an avatar or a frame: the column lockedType of PalyerIconConfig.tsv.</summary>
public static class AvatarLock
{
    public const int Item = 1;
    public const int VipLevel = 2;
    public const int Stage = 3;
    public const int Pet = 4;
}
