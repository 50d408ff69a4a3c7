using Engine;
using Tables;

namespace Game;

// The one holder of all tables. It begins with those that came with the game.
public sealed partial class ConfigAssetsMgr : ConfigTables
{
    [ThreadStatic]
    static ConfigAssetsMgr? _instance;

    public static ConfigAssetsMgr Instance => _instance ?? Make();

    static ConfigAssetsMgr Make()
    {
        _instance = new();
        Singles.OnForget(() => _instance = null);
        return _instance;
    }

    ConfigAssetsMgr()
    {
        Take(Shipped.Tables);
        foreach (var problem in Shipped.Problems)
            World.Current.Log.Error(problem);
    }

    public CommonInfo GetCommonParam() => _commonConfig.GetInfo();
}
