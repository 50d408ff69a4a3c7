namespace Tables;

/// <summary>
/// Reads all content as a careful designer would: whatever one file names must exist in another, and every table keeps
/// the rules that the game relies on. No faulty content is handed out; remarks are for its designers.
/// </summary>
public sealed partial class ContentCheck
{
    readonly ConfigTables t = new();

    /// <summary>What is wrong. Content with any fault is not handed out.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>What a designer may want to look at. Remarks stop nothing.</summary>
    public List<string> Remarks { get; } = [];

    /// <summary>Checks a content folder, the server's documents included.</summary>
    public ContentCheck(string content)
        : this(ConfigTables.SheetsOf(content), new ContentNames(content)) => Documents(Path.Combine(content, "server"));

    /// <summary>
    /// Checks the tables that <paramref name="open"/> gives, against these names of models and pictures.
    /// </summary>
    public ContentCheck(Func<string, Sheet> open, ContentNames names)
    {
        Faults.AddRange(t.Load(open));
        // Without one of its tables the rest would only look broken.
        if (Faults.Count > 0)
            return;

        Form(open);
        Items();
        Texts();
        Entries();
        Payments();
        Loot();
        Names(names);
        Stages();
        Waves();
        Enemies();
        Skills();
        Cards();
        Heroes();
        HeroSources();
        Equipment();
        Talents();
        Pets();
        Chance();
        Progress();
        Stories();
        Balance();
    }

    void Expect(bool holds, AbstractConfig table, object row, string otherwise)
    {
        if (!holds)
            Faults.Add($"{table.PlaceOf(row)}: {otherwise}");
    }

    void Prefer(bool holds, AbstractConfig table, object row, string otherwise)
    {
        if (!holds)
            Remarks.Add($"{table.PlaceOf(row)}: {otherwise}");
    }

    // Expects keys that count up from "first" without a gap. The game walks such tables by counting, or takes the
    // number of rows for the highest key.
    void ExpectKeys<T>(AbstractConfig<T> table, int first, int? last = null, Func<T, bool>? among = null)
        where T : class, IRow<T>
    {
        var name = table.GetType().Name;
        var rows = table.lists.Where(among ?? (_ => true)).ToList();
        for (var i = 0; i < rows.Count; i++)
            if (table.KeyOf(rows[i]) != first + i)
            {
                Expect(holds: false, table, rows[i], $"number {first + i} belongs here");
                return;
            }
        if (last is { } end && first + rows.Count - 1 < end)
            Faults.Add($"{name}: ends at {first + rows.Count - 1}, but must reach {end}");
    }

    // Expects each value to be higher than the one before, or with strict off at least as high.
    void ExpectRise<T>(RowConfig<T> table, IEnumerable<T> rows, Func<T, double> value, string what, bool strict = true)
        where T : class, IRow<T>
    {
        var before = double.NegativeInfinity;
        foreach (var row in rows)
        {
            var now = value(row);
            Expect(strict ? now > before : now >= before, table, row, $"{what} {now} after {before}");
            before = now;
        }
    }
}
