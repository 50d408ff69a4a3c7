namespace Tables;

/// <summary>
/// A table as text: a line a row, cells divided by tabs, comments behind #. It may be spread over several files.
/// </summary>
public sealed class Sheet
{
    const int SizeLimit = 32 << 20;

    readonly List<(string Name, string Text)> files = [];

    /// <summary>A sheet without any file yet.</summary>
    public Sheet() { }

    /// <summary>A sheet of one file. Its name is only used in messages.</summary>
    public Sheet(string name, string text) => Add(name, text);

    /// <summary>The files in the order in which they are read.</summary>
    internal IReadOnlyList<(string Name, string Text)> Files => files;

    /// <summary>Faults that did not stop the reading.</summary>
    public List<string> Notes { get; } = [];

    /// <summary>Appends the rows of a file. Its name is only used in messages.</summary>
    public void Add(string name, string text)
    {
        if (text.Length > SizeLimit)
            throw new InvalidDataException($"{name} is too large for a table");
        files.Add((name, text));
    }

    /// <summary>Walks the rows with one reader, so take what you need of a row before going on.</summary>
    public IEnumerable<Cells> Rows()
    {
        foreach (var (name, text) in files)
        {
            var cells = new Cells(name, text, Notes);
            var line = 0;
            for (var at = 0; at < text.Length; )
            {
                line++;
                var end = text.IndexOf('\n', at);
                if (end < 0)
                    end = text.Length;
                var stop = end > at && text[end - 1] == '\r' ? end - 1 : end;
                if (stop > at && text[at] != '#')
                {
                    cells.Move(line, at, stop);
                    yield return cells;
                }
                at = end + 1;
            }
        }
    }

    /// <summary>One message for each row that has more or fewer cells than the comment above the rows names.</summary>
    internal IEnumerable<string> MissizedRows()
    {
        foreach (var (name, text) in files)
        {
            var lines = text.Split('\n');
            var width = 0;
            for (var i = 0; i < lines.Length; i++)
            {
                var cells = lines[i].Count(letter => letter == '\t') + 1;
                if (lines[i].StartsWith('#'))
                    width = cells > 1 ? cells : width;
                else if (lines[i] != "" && cells != width)
                    yield return $"{name}, line {i + 1}: {cells} cells, but {width} names above";
            }
        }
    }
}
