namespace Tables;

/// <summary>
/// What came with the program. Its tables are read once and shared by all games and servers of the process: nobody
/// changes them.
/// </summary>
public static class Shipped
{
    public static string Content { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    static readonly Lazy<(ConfigTables Tables, IReadOnlyList<string> Problems)> read = new(() =>
    {
        var tables = new ConfigTables();
        return (tables, tables.Load(Content));
    });

    public static ConfigTables Tables => read.Value.Tables;
    public static IReadOnlyList<string> Problems => read.Value.Problems;
}
