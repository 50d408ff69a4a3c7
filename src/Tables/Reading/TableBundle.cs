using System.IO.Compression;

namespace Tables;

/// <summary>
/// All tables and texts in one archive, named as in the content folder: so newer ones travel to the game.
/// </summary>
public static class TableBundle
{
    /// <summary>Packs the tables and texts. Content that fails its check is refused.</summary>
    public static byte[] Pack(string content)
    {
        if (new ContentCheck(content).Faults is { Count: > 0 } faults)
            throw new InvalidDataException(string.Join('\n', faults));
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var file in ConfigTables.FilesOf(content).Order(StringComparer.Ordinal))
                archive.CreateEntryFromFile(Path.Combine(content, file), file);
        return bytes.ToArray();
    }
}
