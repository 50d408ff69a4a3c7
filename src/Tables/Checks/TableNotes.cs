namespace Tables;

/// <summary>Words that are not those of the text beside them: their place, from 1, and what belongs there.</summary>
public sealed record StaleNote(int Line, int Cell, int TextId, string Words);

/// <summary>
/// The English words beside the ids of texts in the tables. The game never reads them: they help whoever edits a row.
/// </summary>
public static class TableNotes
{
    // The columns of names and of descriptions: what those of the ids are called, and those of the words.
    static readonly (string[] Ids, string[] Words)[] columns =
    [
        (["nameId", "m_nameId", "nameLanguageId"], ["name", "m_Name"]),
        (["desId", "m_desId", "mesId", "languageId", "desLanguageId"], ["des", "mes", "describe", "destribe"]),
    ];

    /// <summary>The notes of a table that do not say what the player reads.</summary>
    public static IEnumerable<StaleNote> Stale(string table, LanguageConfig texts)
    {
        var notes = new List<(int Id, int Words)>();
        var lines = table.Split('\n');
        for (var line = 0; line < lines.Length; line++)
        {
            var cells = lines[line].Split('\t');
            if (lines[line].StartsWith('#') && cells.Length > 1)
                notes =
                [
                    .. from column in columns
                    let id = Array.FindIndex(cells, column.Ids.Contains)
                    let words = Array.FindIndex(cells, column.Words.Contains)
                    where id >= 0 && words >= 0
                    select (id, words),
                ];
            else if (!lines[line].StartsWith('#'))
                foreach (var (id, words) in notes)
                    if (
                        Math.Max(id, words) < cells.Length
                        && int.TryParse(cells[id], out var textId)
                        && texts.GetInfo(textId)?.language_English.Replace("\n", "\\n") is { } right
                        && cells[words] != right
                    )
                        yield return new(line + 1, words + 1, textId, right);
        }
    }

    /// <summary>The table with all its notes as the texts have them.</summary>
    public static string Renewed(string table, LanguageConfig texts)
    {
        var lines = table.Split('\n');
        foreach (var note in Stale(table, texts))
        {
            var cells = lines[note.Line - 1].Split('\t');
            cells[note.Cell - 1] = note.Words;
            lines[note.Line - 1] = string.Join('\t', cells);
        }
        return string.Join('\n', lines);
    }
}
