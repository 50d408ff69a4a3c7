namespace Tables;

/// <summary>
/// A table numbered from 1 without gaps. A number below or beyond it gives the first or the last row.
/// </summary>
public abstract class NumberedConfig<T> : AbstractConfig<T>
    where T : class, IRow<T>
{
    public override T? GetInfo(int number) => base.GetInfo(Math.Max(1, Math.Min(number, GetMaxLevel())));

    /// <summary>The number of the last row.</summary>
    public int GetMaxLevel() => Rows.Count;
}
