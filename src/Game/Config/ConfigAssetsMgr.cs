using Engine;
using Tables;

namespace Game;

// The one holder of all tables. It begins with those that came with the game.
public sealed partial class ConfigAssetsMgr : ConfigTables
{
    public static string ShippedContent { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    // Read once for all games of the process.
    static readonly Lazy<(ConfigTables Tables, IReadOnlyList<string> Problems)> shipped = new(() =>
    {
        var tables = new ConfigTables();
        return (tables, tables.Load(ShippedContent));
    });

    [ThreadStatic] static ConfigAssetsMgr? instance;

    public static ConfigAssetsMgr Instance => instance ?? Make();

    static ConfigAssetsMgr Make()
    {
        instance = new();
        Singles.OnForget(() => instance = null);
        return instance;
    }

    ConfigAssetsMgr()
    {
        Take(shipped.Value.Tables);
        foreach (var problem in shipped.Value.Problems) World.Current.Log.Error(problem);
    }

    public CommonInfo GetCommonParam() => _commonConfig.GetInfo();
}
