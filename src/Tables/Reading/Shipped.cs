namespace Tables;

/// <summary>
/// What came with the program. Its tables are read once and shared by all games and servers of the process: nobody
/// changes them.
/// </summary>
public static class Shipped
{
    /// <summary>The path of the content folder beside the program.</summary>
    public static string Content { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    static readonly Lazy<(ConfigTables Tables, IReadOnlyList<string> Problems)> read = new(() =>
    {
        var tables = new ConfigTables();
        return (tables, tables.Load(Content));
    });

    /// <summary>The tables of that folder, read at their first use.</summary>
    public static ConfigTables Tables => read.Value.Tables;

    /// <summary>What was wrong when they were read; empty for sound content.</summary>
    public static IReadOnlyList<string> Problems => read.Value.Problems;
}
