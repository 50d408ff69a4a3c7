using Engine;
using Tables;

namespace Game;

// The one holder of all tables. It begins with those that came with the game.
public sealed partial class ConfigAssetsMgr : ConfigTables
{
    [ThreadStatic]
    static ConfigAssetsMgr? instance;

    public static ConfigAssetsMgr Instance => instance ?? Make();

    static ConfigAssetsMgr Make()
    {
        instance = new();
        Singles.OnForget(() => instance = null);
        return instance;
    }

    ConfigAssetsMgr()
    {
        Take(Shipped.Tables);
        foreach (var problem in Shipped.Problems)
            World.Current.Log.Error(problem);
    }

    public CommonInfo GetCommonParam() => _commonConfig.GetInfo();
}
