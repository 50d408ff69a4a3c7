using System.Collections.Concurrent;
using System.Reflection;

namespace Tables;

// All tables of the game, each in a field named after its file: _stageConfig holds StageConfig.tsv.
// Every table declares its own field beside its class.
public partial class ConfigTables
{
    static readonly FieldInfo[] tables = typeof(ConfigTables)
        .GetFields(BindingFlags.Public | BindingFlags.Instance)
        .Where(field => field.FieldType.IsSubclassOf(typeof(AbstractConfig))).ToArray();

    public static IEnumerable<string> AssetNames => tables.Select(AssetName);

    // Takes every table of the folder. Where one is missing or broken, the table that was there stays.
    // Returns what went wrong, one line each.
    public IReadOnlyList<string> Load(string folder)
    {
        var problems = new ConcurrentQueue<string>();
        Parallel.ForEach(Partitioner.Create(tables.OrderByDescending(Size), EnumerablePartitionerOptions.NoBuffering), field =>
        {
            try
            {
                var table = (AbstractConfig)Activator.CreateInstance(field.FieldType)!;
                var sheet = Sheet.Open(PathOf(field));
                table.resetData(sheet);
                field.SetValue(this, table);
                foreach (var note in sheet.Notes) problems.Enqueue(note);
            }
            catch (Exception fault) when (fault is FormatException or IOException or InvalidDataException or UnauthorizedAccessException)
            {
                problems.Enqueue(fault.Message);
            }
        });
        return problems.Order(StringComparer.Ordinal).ToList();

        string PathOf(FieldInfo field) => Path.Combine(folder, AssetName(field) + ".tsv");
        long Size(FieldInfo field) => new FileInfo(PathOf(field)) is { Exists: true } file ? file.Length : 0;
    }

    static string AssetName(FieldInfo field)
    {
        var name = field.Name.TrimStart('_');
        return name.StartsWith("vip") ? "VIP" + name[3..] : char.ToUpperInvariant(name[0]) + name[1..];
    }
}
