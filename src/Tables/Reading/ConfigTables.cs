using System.Collections.Concurrent;
using System.Reflection;

namespace Tables;

/// <summary>
/// All tables of the game, each in a field named after its file: _stageConfig holds StageConfig.tsv. Every table
/// declares its own field beside its class.
/// </summary>
public partial class ConfigTables
{
    static readonly FieldInfo[] tables = typeof(ConfigTables)
        .GetFields(BindingFlags.Public | BindingFlags.Instance)
        .Where(field => field.FieldType.IsSubclassOf(typeof(AbstractConfig)))
        .ToArray();

    /// <summary>The names of all tables, as their files have them but without the ending.</summary>
    public static IEnumerable<string> AssetNames => tables.Select(AssetName);

    /// <summary>All tables.</summary>
    public IEnumerable<AbstractConfig> All => tables.Select(table => (AbstractConfig)table.GetValue(this)!);

    /// <summary>Takes the tables of another holder. They are only read, so many games may share them.</summary>
    public void Take(ConfigTables other)
    {
        foreach (var table in tables)
            table.SetValue(this, table.GetValue(other));
    }

    /// <summary>Reads all tables from a content folder. Returns a line for each fault.</summary>
    public IReadOnlyList<string> Load(string content) => Load(SheetsOf(content));

    /// <summary>Opens sheets, by the name of their table, from a content folder.</summary>
    public static Func<string, Sheet> SheetsOf(string content) =>
        SheetsOf(FilesOf(content), file => File.ReadAllText(Path.Combine(content, file)));

    /// <summary>
    /// Opens sheets from files named as in the content folder: one for each table, and any number for the texts.
    /// </summary>
    public static Func<string, Sheet> SheetsOf(IEnumerable<string> files, Func<string, string> read)
    {
        var byTable = files
            .Order(StringComparer.Ordinal)
            .ToLookup(file => file.StartsWith("texts/") ? "LanguageConfig" : Path.GetFileNameWithoutExtension(file));
        return table =>
        {
            if (!byTable.Contains(table))
                throw new FileNotFoundException($"{table} is missing");
            var sheet = new Sheet();
            foreach (var file in byTable[table])
                sheet.Add(Path.GetFileName(file), read(file));
            return sheet;
        };
    }

    /// <summary>The files of all tables and texts, named from the content folder: "tables/ItemConfig.tsv".</summary>
    internal static IEnumerable<string> FilesOf(string content) =>
        from folder in new[] { "tables", "texts" }
        from path in Directory.GetFiles(Path.Combine(content, folder), "*.tsv")
        select $"{folder}/{Path.GetFileName(path)}";

    /// <summary>
    /// Reads all tables. Where one is missing or broken the one that was there stays. Returns a line for each fault.
    /// </summary>
    public IReadOnlyList<string> Load(Func<string, Sheet> open)
    {
        var problems = new ConcurrentQueue<string>();
        Parallel.ForEach(
            Partitioner.Create(tables, EnumerablePartitionerOptions.NoBuffering),
            field =>
            {
                try
                {
                    var sheet = open(AssetName(field));
                    var table = (AbstractConfig)Activator.CreateInstance(field.FieldType)!;
                    table.resetData(sheet);
                    field.SetValue(this, table);
                    foreach (var note in sheet.Notes)
                        problems.Enqueue(note);
                }
                catch (Exception fault) when (IsSheetFault(fault))
                {
                    problems.Enqueue(fault.Message);
                }
            }
        );
        return problems.Order(StringComparer.Ordinal).ToList();
    }

    static bool IsSheetFault(Exception fault) =>
        fault is FormatException or IOException or InvalidDataException or UnauthorizedAccessException;

    static string AssetName(FieldInfo field)
    {
        var name = field.Name.TrimStart('_');
        return name.StartsWith("vip") ? "VIP" + name[3..] : char.ToUpperInvariant(name[0]) + name[1..];
    }
}
