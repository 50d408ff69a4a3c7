using System.IO.Compression;

namespace Tables;

/// <summary>
/// The second bundle, by which newer lands, chapter pictures, enemies and the event's panel travel to the game. Each
/// is a text in the form that it has in the content folder, and is made of the models and drawings that the game has.
/// </summary>
public static class PrefabBundle
{
    /// <summary>The names of the four texts in the bundle.</summary>
    public const string Lands = "MapItemListConfig",
        ChapterPictures = "ChapterIconConfig",
        Enemies = "EnemyListConfig",
        ActivityPanel = "ActivityPanel";

    /// <summary>Packs the four texts from a content folder.</summary>
    public static byte[] Pack(string content)
    {
        var chapterPictures = Directory
            .GetFiles(Path.Combine(content, "pictures"), "*.txt")
            .SelectMany(File.ReadLines)
            .Where(line => line.Contains('=') && (line.StartsWith("UI_Chapter_") || line.StartsWith("UI_Challenge_")));
        var panel = Directory.GetFiles(
            Path.Combine(content, "screens"),
            "ActivityGiftPanel.xml",
            SearchOption.AllDirectories
        );
        return Pack(
            new Dictionary<string, string>
            {
                [Lands] = File.ReadAllText(Path.Combine(content, "lands.txt")),
                [ChapterPictures] = string.Join('\n', chapterPictures),
                [Enemies] = File.ReadAllText(Path.Combine(content, "enemies.txt")),
                [ActivityPanel] = File.ReadAllText(panel.Single()),
            }
        );
    }

    /// <summary>Packs texts under their names.</summary>
    public static byte[] Pack(IReadOnlyDictionary<string, string> assets)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var (name, text) in assets)
            {
                using var entry = new StreamWriter(archive.CreateEntry(name).Open());
                entry.Write(text);
            }
        return bytes.ToArray();
    }
}
