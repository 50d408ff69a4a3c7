namespace Tables;

/// <summary>What earns a stage's box: the column type of the stage reward tables.</summary>
public static class StageRewardType
{
    public const int Survive = 1;
    public const int Pass = 2;
}
