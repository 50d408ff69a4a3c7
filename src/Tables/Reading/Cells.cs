using System.Globalization;

namespace Tables;

/// <summary>What is wrong with a table, and where: file, line and cell.</summary>
public sealed class TableException(string file, int line, int cell, string what)
    : FormatException($"{file}, line {line}, cell {cell}: {what}");

/// <summary>
/// One row as its row class sees it: cells from left to right, each read once. A cell may hold a list; its elements are
/// read through the same methods, from comma to comma.
/// </summary>
public sealed class Cells
{
    const NumberStyles Whole = NumberStyles.AllowLeadingSign;
    const NumberStyles Broken = NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint;

    readonly string file;
    readonly string text;
    readonly List<string>? notes;
    int next,
        end,
        cell = -1;
    char separator = '\t';

    /// <summary>A reader for the rows of a file's text. <see cref="Move"/> puts it on a row.</summary>
    /// <param name="notes">Collects the faults that do not stop the reading.</param>
    internal Cells(string file, string text, List<string>? notes = null)
    {
        this.file = file;
        this.text = text;
        this.notes = notes;
    }

    /// <summary>A single row given as text, its cells divided by the separator: "7,2".</summary>
    public Cells(string row, char separator)
        : this("text", row)
    {
        this.separator = separator;
        end = row.Length;
    }

    /// <summary>The name of the file that is being read.</summary>
    public string File => file;

    /// <summary>The line of the row that is being read, from 1.</summary>
    public int Line { get; private set; }

    /// <summary>Whether another cell follows: some tables have last cells that older sheets lack.</summary>
    public bool More => next <= end;

    /// <summary>Reads the next cell as a whole number.</summary>
    public int Int() => ToInt(Next());

    /// <summary>Reads the next cell as a number with a decimal point.</summary>
    public float Float() => ToFloat(Next());

    /// <summary>Reads a whole percentage as a factor: 150 gives 1.5.</summary>
    public float Hundredths() => Int() * 0.01f;

    /// <summary>Reads the next cell as a switch: only 1 is true.</summary>
    public bool Flag() => Int() == 1;

    /// <summary>Reads the next cell as the number of an enumeration's member.</summary>
    public T Enum<T>()
        where T : struct, Enum => (T)(object)Int();

    /// <summary>Reads the next cell as text, in which \n stands for a line break.</summary>
    public string Text()
    {
        var cell = Next();
        return cell.ToString().Replace("\\n", "\n");
    }

    /// <summary>Passes over so many cells.</summary>
    public Cells Skip(int cells = 1)
    {
        for (; cells > 0; cells--)
            Next();
        return this;
    }

    /// <summary>Reads the next cell as a list of whole numbers: "1/2/3".</summary>
    public List<int> Ints(char separator = '/') => Ints(separator, separator);

    /// <summary>Reads the next cell as a list of whole numbers, which either separator may divide.</summary>
    public List<int> Ints(char separator, char orSeparator)
    {
        var list = new List<int>();
        foreach (var part in new Parts(Next(), separator, orSeparator))
            list.Add(ToInt(part));
        return list;
    }

    /// <summary>Reads the next cell as a list of numbers: "0.5/2".</summary>
    public List<float> Floats(char separator = '/')
    {
        var list = new List<float>();
        foreach (var part in new Parts(Next(), separator, separator))
            list.Add(ToFloat(part));
        return list;
    }

    /// <summary>Reads the next cell as a list of texts.</summary>
    public List<string> Texts(char separator = '/')
    {
        var list = new List<string>();
        foreach (var part in new Parts(Next(), separator, separator))
            list.Add(part.ToString());
        return list;
    }

    /// <summary>Lists of numbers joined by a slash: "1,2/3,4".</summary>
    public List<List<int>> IntLists(char outer = '/', char inner = ',')
    {
        var lists = new List<List<int>>();
        foreach (var part in new Parts(Next(), outer, outer))
        {
            var list = new List<int>();
            foreach (var number in new Parts(part, inner, inner))
                list.Add(ToInt(number));
            lists.Add(list);
        }
        return lists;
    }

    /// <summary>Reads a list like <see cref="Ints(char)"/>, but a bare 0 gives an empty one.</summary>
    public List<int> IntsOrNone(char separator = '/') => IsNone() ? [] : Ints(separator);

    /// <summary>Reads rewards like <see cref="Awards"/>, but a bare 0 gives none.</summary>
    public List<AwardClassInfo> AwardsOrNone() => IsNone() ? [] : Awards();

    /// <summary>Reads records like <see cref="Records"/>, but a bare 0 gives none.</summary>
    public List<T> RecordsOrNone<T>()
        where T : IRow<T> => IsNone() ? [] : Records<T>();

    /// <summary>Reads the next cell as an item and a number: "7,2".</summary>
    public AwardClassInfo Award() => Record<AwardClassInfo>();

    /// <summary>Reads the next cell as a list of rewards: "7,2/8,5".</summary>
    public List<AwardClassInfo> Awards() => Records<AwardClassInfo>();

    /// <summary>One record in a cell: "7,2".</summary>
    public T Record<T>()
        where T : IRow<T>
    {
        var part = Next();
        return Inside<T>(next - 1 - part.Length, next - 1);
    }

    /// <summary>Records joined by a slash: "7,2/8,5".</summary>
    public List<T> Records<T>()
        where T : IRow<T>
    {
        var list = new List<T>();
        var length = Next().Length;
        var last = next - 1;
        for (var at = last - length; at < last; )
        {
            var stop = text.IndexOf('/', at, last - at);
            if (stop < 0)
                stop = last;
            if (stop > at)
                list.Add(Inside<T>(at, stop));
            at = stop + 1;
        }
        return list;
    }

    /// <summary>An exception, to be thrown, that names the file, line and cell that were read last.</summary>
    public TableException Wrong(string what) => new(file, Line, cell, what);

    /// <summary>Notes a fault that does not stop the reading.</summary>
    public void Note(string what) => notes?.Add(Wrong(what).Message);

    /// <summary>Puts the reader on the row that lies between these two places of the text.</summary>
    internal void Move(int line, int start, int stop)
    {
        Line = line;
        next = start;
        end = stop;
        cell = -1;
    }

    bool IsNone()
    {
        if (next >= end || text[next] != '0' || next + 1 < end && text[next + 1] != separator)
            return false;
        Next();
        return true;
    }

    T Inside<T>(int start, int stop)
        where T : IRow<T>
    {
        var outside = (next, end, separator, cell);
        next = start;
        end = stop;
        separator = ',';
        var record = T.Parse(this);
        (next, end, separator, cell) = outside;
        return record;
    }

    ReadOnlySpan<char> Next()
    {
        if (separator == '\t')
            cell++;
        if (next > end)
            throw Wrong("missing");
        var rest = text.AsSpan(next, end - next);
        var length = rest.IndexOf(separator);
        if (length < 0)
            length = rest.Length;
        next += length + 1;
        return rest[..length];
    }

    int ToInt(ReadOnlySpan<char> part) =>
        int.TryParse(part, Whole, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Wrong($"\"{part}\" is no whole number");

    float ToFloat(ReadOnlySpan<char> part) =>
        float.TryParse(part, Broken, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Wrong($"\"{part}\" is no number");

    /// <summary>The parts between separators, empty ones left out.</summary>
    ref struct Parts(ReadOnlySpan<char> text, char separator, char orSeparator)
    {
        ReadOnlySpan<char> rest = text;

        public ReadOnlySpan<char> Current { get; private set; }

        public readonly Parts GetEnumerator() => this;

        public bool MoveNext()
        {
            while (!rest.IsEmpty && (rest[0] == separator || rest[0] == orSeparator))
                rest = rest[1..];
            if (rest.IsEmpty)
                return false;
            var length = rest.IndexOfAny(separator, orSeparator);
            if (length < 0)
                length = rest.Length;
            Current = rest[..length];
            rest = rest[length..];
            return true;
        }
    }
}
