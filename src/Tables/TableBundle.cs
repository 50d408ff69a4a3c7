using System.IO.Compression;

namespace Tables;

// All tables and texts in one archive, in the form of the content folder: so newer ones travel to the game.
public static class TableBundle
{
    const int SizeLimit = 32 << 20;

    // Content with faults never leaves the house.
    public static byte[] Pack(string content)
    {
        if (new ContentCheck(content).Faults is { Count: > 0 } faults) throw new InvalidDataException(string.Join('\n', faults));
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var folder in new[] { "tables", "texts" })
                foreach (var path in Directory.GetFiles(Path.Combine(content, folder), "*.tsv").Order(StringComparer.Ordinal))
                    archive.CreateEntryFromFile(path, $"{folder}/{Path.GetFileName(path)}");
        return bytes.ToArray();
    }

    // Reads everything at once, so a damaged archive shows here. A table that it lacks is a FileNotFoundException when it is asked for.
    public static Func<string, Sheet> Open(byte[] bundle)
    {
        var sheets = new Dictionary<string, Sheet>();
        using var archive = new ZipArchive(new MemoryStream(bundle));
        var left = SizeLimit;
        foreach (var entry in archive.Entries.OrderBy(entry => entry.FullName, StringComparer.Ordinal))
        {
            if ((left -= (int)Math.Min(entry.Length, SizeLimit)) < 0) throw new InvalidDataException("the bundle is too large");
            var table = entry.FullName.StartsWith("texts/") ? "LanguageConfig" : Path.GetFileNameWithoutExtension(entry.Name);
            if (!sheets.TryGetValue(table, out var sheet)) sheets[table] = sheet = new();
            using var reader = new StreamReader(entry.Open());
            sheet.Add(entry.Name, reader.ReadToEnd());
        }
        return table => sheets.GetValueOrDefault(table) ?? throw new FileNotFoundException($"the bundle has no {table}");
    }
}
