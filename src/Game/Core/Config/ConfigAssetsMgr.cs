using Engine;
using Tables;

namespace Game;

/// <summary>
/// The one holder of all tables and asset lists. It begins with those that came with the game; bundles may replace them
/// during the start. The lists of enemies and of ground tiles stand beside what builds them.
/// </summary>
public sealed partial class ConfigAssetsMgr : ConfigTables
{
    [ThreadStatic]
    static ConfigAssetsMgr? _instance;

    /// <summary>A language and the letters in which it is written.</summary>
    public sealed record FontInfo(Enums.LanguageType type, Script font);

    /// <summary>The letters of each language: the same Han letter looks different in four of them.</summary>
    public readonly List<FontInfo> fontList =
    [
        new(Enums.LanguageType.Chinese, Script.Simplified),
        new(Enums.LanguageType.English, Script.Latin),
        new(Enums.LanguageType.TraditionalChinese, Script.Traditional),
        new(Enums.LanguageType.Korean, Script.Korean),
        new(Enums.LanguageType.Vietnamese, Script.Vietnamese),
        new(Enums.LanguageType.Japanese, Script.Japanese),
    ];

    /// <summary>The models of items, such as heroes and pets.</summary>
    public readonly VirtualModeListConfig itemPrefabConfig = new();

    /// <summary>The models of the stories' speakers.</summary>
    public readonly VirtualModeListConfig _storyPrefabConfig = new();

    /// <summary>The pictures of the lands on the chapters' cards.</summary>
    public VirtualModeListConfig _chapterIconConfig { get; private set; } = new();

    /// <summary>The panel of the timed event.</summary>
    public LayoutPrefab activityPrefab { get; private set; } = new("ActivityGiftPanel");

    /// <summary>The tables of the game on this thread.</summary>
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

    /// <summary>The global tuning values. Ask each time: a bundle may replace them.</summary>
    public CommonInfo GetCommonParam() => _commonConfig.GetInfo();
}
