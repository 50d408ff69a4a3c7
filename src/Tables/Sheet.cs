namespace Tables;

// A table as a text file: a line a row, cells divided by tabs, comments behind #.
public sealed class Sheet(string name, string text)
{
    const int SizeLimit = 32 << 20;

    // Faults that did not stop the reading.
    public List<string> Notes { get; } = [];

    public static Sheet Open(string path)
    {
        if (new FileInfo(path).Length > SizeLimit) throw new InvalidDataException($"{Path.GetFileName(path)} is too large for a table");
        return new Sheet(Path.GetFileName(path), File.ReadAllText(path));
    }

    // One reader moves from row to row: take what you need before going on.
    public IEnumerable<Cells> Rows()
    {
        var cells = new Cells(name, text, Notes);
        var line = 0;
        for (var at = 0; at < text.Length;)
        {
            line++;
            var end = text.IndexOf('\n', at);
            if (end < 0) end = text.Length;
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
