using Tables;

namespace Bench;

/// <summary>Brings the English words beside the texts' ids in the tables up to date.</summary>
static class Notes
{
    public static void Run(string content)
    {
        var tables = new ConfigTables();
        tables.Load(content);
        foreach (var file in Directory.GetFiles(Path.Combine(content, "tables"), "*.tsv"))
        {
            var table = File.ReadAllText(file);
            var stale = TableNotes.Stale(table, tables._languageConfig).Count();
            if (stale == 0)
                continue;
            File.WriteAllText(file, TableNotes.Renewed(table, tables._languageConfig));
            Console.WriteLine($"{Path.GetFileName(file)}: {stale}");
        }
    }
}
