namespace Tables;

public interface IRow<T>
{
    // Reads the cells in the order of the sheet.
    static abstract T Parse(Cells c);
}

// A table: read-only once it is loaded, so games in one process may share it.
public abstract class AbstractConfig
{
    public abstract void reset(Sheet rows);
    public void resetData(Sheet rows) => reset(rows);
    public virtual void generalList() { }
}

// A table whose rows are found by a whole number.
public abstract class AbstractConfig<T> : AbstractConfig where T : class, IRow<T>
{
    sealed record Index(Dictionary<int, T> ByKey, List<T> InOrder);

    readonly List<int> lines = [];
    Index? _dic;

    // As they stand in the sheet.
    public readonly List<T> lists = [];

    // One row for each key, in the order in which the keys first appear.
    public List<T> Rows => (_dic ?? initDict()).InOrder;

    public virtual T? GetInfo(int key) => (_dic ?? initDict()).ByKey.GetValueOrDefault(key);

    // The line in the file, for whoever reports a fault in a row.
    public int LineOf(T row) => lines[lists.IndexOf(row)];

    public override void reset(Sheet rows)
    {
        _dic = null;
        lists.Clear();
        lines.Clear();
        foreach (var cells in rows.Rows())
        {
            lists.Add(T.Parse(cells));
            lines.Add(cells.Line);
        }
    }

    protected abstract int KeyOf(T row);

    // Of two rows with one key the later counts, except where a table says otherwise.
    protected virtual bool FirstWins => false;

    // Built aside and then put in place, since several games may ask for the first row at once.
    Index initDict()
    {
        var byKey = new Dictionary<int, T>(lists.Count);
        foreach (var row in lists)
            if (!byKey.TryAdd(KeyOf(row), row) && !FirstWins) byKey[KeyOf(row)] = row;
        var inOrder = byKey.Count == lists.Count ? lists : lists.Select(KeyOf).Distinct().Select(key => byKey[key]).ToList();
        return _dic = new Index(byKey, inOrder);
    }
}
