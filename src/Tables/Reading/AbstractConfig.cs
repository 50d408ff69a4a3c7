namespace Tables;

public interface IRow<T>
{
    // Reads the cells in the order of the sheet.
    static abstract T Parse(Cells c);
}

// A table. Once loaded it is never changed, only replaced as a whole, so games in one process may share it.
public abstract class AbstractConfig
{
    public abstract void reset(Sheet rows);

    public void resetData(Sheet rows) => reset(rows);

    // For whoever checks the content: all rows, and the file and line of each.
    public abstract IEnumerable<object> AllRows { get; }
    public abstract string PlaceOf(object row);
}

public abstract class RowConfig<T> : AbstractConfig
    where T : class, IRow<T>
{
    readonly List<(string File, int Line)> places = [];

    // As they stand in the sheet.
    public readonly List<T> lists = [];

    public override void reset(Sheet rows)
    {
        lists.Clear();
        places.Clear();
        foreach (var cells in rows.Rows())
        {
            lists.Add(T.Parse(cells));
            places.Add((cells.File, cells.Line));
        }
    }

    public override IEnumerable<object> AllRows => lists;

    public override string PlaceOf(object row)
    {
        var (file, line) = places[lists.IndexOf((T)row)];
        return $"{file}, line {line}";
    }
}

// A table whose rows are found by a whole number.
public abstract class AbstractConfig<T> : RowConfig<T>
    where T : class, IRow<T>
{
    sealed record Index(Dictionary<int, T> ByKey, List<T> InOrder);

    Index? _dic;

    // One row for each key, in the order in which the keys first appear.
    public List<T> Rows => (_dic ?? initDict()).InOrder;

    public virtual T? GetInfo(int key) => (_dic ?? initDict()).ByKey.GetValueOrDefault(key);

    public override void reset(Sheet rows)
    {
        _dic = null;
        base.reset(rows);
    }

    public abstract int KeyOf(T row);

    // Of two rows with one key the later counts, except where a table says otherwise.
    protected virtual bool FirstWins => false;

    // Built aside and then put in place, since several games may ask for the first row at once.
    Index initDict()
    {
        var byKey = new Dictionary<int, T>(lists.Count);
        foreach (var row in lists)
            if (!byKey.TryAdd(KeyOf(row), row) && !FirstWins)
                byKey[KeyOf(row)] = row;
        var inOrder =
            byKey.Count == lists.Count ? lists : lists.Select(KeyOf).Distinct().Select(key => byKey[key]).ToList();
        return _dic = new Index(byKey, inOrder);
    }
}
