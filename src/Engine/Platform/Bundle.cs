using System.IO.Compression;
using System.Text;

namespace Engine;

/// <summary>
/// Files under their names, as "tables/StageConfig.tsv": packed in one archive, or as they lie in a folder.
/// </summary>
public sealed class Bundle
{
    const long Largest = 256 << 20; // unpacked: an archive may claim anything

    readonly Dictionary<string, byte[]> files = new(StringComparer.Ordinal);

    /// <summary>The names of its files, sorted.</summary>
    public IEnumerable<string> Names => files.Keys.Order(StringComparer.Ordinal);

    /// <summary>
    /// Throws an InvalidDataException when the archive is damaged: so a download is proved before it replaces anything.
    /// </summary>
    public Bundle(byte[] archive)
    {
        using var zip = new ZipArchive(new MemoryStream(archive), ZipArchiveMode.Read);
        double size = zip.Entries.Sum(entry => (double)(ulong)entry.Length); // as whole numbers, false lengths overflow
        if (size > Largest)
            throw new InvalidDataException($"{size} bytes are too many for a bundle");
        foreach (var entry in zip.Entries.Where(entry => entry.Name != ""))
        {
            var bytes = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(bytes);
            if (stream.ReadByte() >= 0)
                throw new InvalidDataException($"'{entry.Name}' is longer than it says");
            files[entry.FullName] = bytes;
        }
    }

    /// <summary>Reads all files below a folder.</summary>
    public Bundle(string folder)
    {
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            files[Path.GetRelativePath(folder, file).Replace('\\', '/')] = File.ReadAllBytes(file);
    }

    /// <summary>The file of that name, or null when the bundle has none.</summary>
    public byte[]? Find(string name) => files.GetValueOrDefault(name);

    /// <summary>The file of that name as text, or null when the bundle has none.</summary>
    public string? Text(string name) => Find(name) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
}
