namespace Tables;

/// <summary>The tracks of the growth fund. The claim command counts them from 0.</summary>
public static class FoundationTrackType
{
    public const int Free = 1;
    public const int Silver = 2;
    public const int Gold = 3;
}
