using System.Globalization;
using Engine;
using Tables;

namespace Game;

// Brings the two bundles up to date at the start, and fetches the tuning document.
public partial class ConfigAssetsMgr
{
    /// <summary>The result of an update in which no download failed.</summary>
    public const string UpToDate = "TRUE";
    const string Behind = "FALSE",
        NotOpened = "加载___1,null";

    /// <summary>The version of a bundle that lies in the data folder; 0 for one that was never fetched.</summary>
    sealed class AssetCacheEntry(string name, int version)
    {
        public string Name => name;
        public int Version { get; set; } = version;
    }

    string OSS_URL = "";
    Action<string, bool>? loadCb;

    // No download of the running update has failed.
    bool isHotUpdateState;

    /// <summary>The server group that the sign-in reply names.</summary>
    public string groupVersion { get; private set; } = "A";

    static Component RoutineHost => CoroutineHelper.GetInstance();
    static Log Log => World.Current.Log;

    /// <summary>Chooses where the bundles come from.</summary>
    public void SetOSSURL(Enums.PublisherType pType, Enums.CDNUrlType cdnType, bool isAduit)
    {
        var (url, name) = Build.CDNURL[pType].For(cdnType == Enums.CDNUrlType.Product, isAduit);
        OSS_URL = url + Build.Platform_Path;
        Log.Info($"{pType} - {name}CDN");
    }

    /// <summary>Takes the server group from the sign-in.</summary>
    public void SetAssetsGroupVersion(string groupStr) => groupVersion = groupStr;

    /// <summary>
    /// Fetches the tuning that changes more often than the tables. Nothing waits for it: without it the models keep
    /// their own values.
    /// </summary>
    public void LoadPopupData(Enums.PublisherType pType, Enums.CDNUrlType cdnType) =>
        PopupData(Build.ContentUrl(pType, cdnType) + Build.Popup_Path);

    static void PopupData(string url) =>
        Http.Get(
            url,
            answer =>
            {
                if (answer == null)
                    return;
                try
                {
                    var document = Json.Parse(answer.Text);
                    Shop.LoadingPositionData(document);
                    Account.LoadingPositionData(document);
                }
                catch (FormatException problem)
                {
                    Log.Info($"tuning document: {problem.Message}");
                }
            }
        );

    /// <summary>Fetches the bundles that are newer than the game's own and takes their assets.</summary>
    /// <param name="cb">
    /// Hears true at the end, with <see cref="UpToDate"/> unless a download failed. On the way it hears false for each
    /// bundle that does not open.
    /// </param>
    /// <param name="versionId">The version of the bundles that the content server has.</param>
    /// <param name="localVersionId">The version of what came with the game.</param>
    /// <param name="list">The names of the bundles that the content server has.</param>
    public void LoadAssets(Action<string, bool> cb, string versionId, int localVersionId, List<string> list)
    {
        loadCb = cb;
        RoutineHost.Start(VersionCheckNew(versionId, localVersionId, list));
    }

    IEnumerator<Wait> VersionCheckNew(string versionId, int shippedVersion, List<string> list)
    {
        isHotUpdateState = true;
        EnterStage("HotUpdateCheck_Start");
        if (!int.TryParse(versionId, NumberStyles.None, CultureInfo.InvariantCulture, out var newest))
            Log.Info($"no version: {versionId}");
        var cache = ReadCache();
        foreach (var entry in cache)
        {
            var offered = list.Contains(entry.Name) ? newest : 0;
            IEnumerable<Wait> steps = [];
            if (shippedVersion < offered && entry.Version < offered)
                steps = Download(entry, offered);
            else if (entry.Version > shippedVersion)
                steps = UsePersistentAsset(entry);
            foreach (var wait in steps)
                yield return wait;
        }
        Save.assetCacheList = cache.ConvertAll(entry => $"{entry.Name}/{entry.Version}");

        var result = isHotUpdateState ? UpToDate : Behind;
        EnterStage("HotUpdateCheck_Over_" + result);
        AssetInstanceInit();
        Analytics.SetSuperProperties();
        var finished = loadCb;
        loadCb = null;
        finished?.Invoke(result, true);
    }

    static List<AssetCacheEntry> ReadCache()
    {
        var cache = new List<AssetCacheEntry>();
        foreach (var text in Save.assetCacheList)
            if (
                text.Split('/', StringSplitOptions.RemoveEmptyEntries) is [var name, var version, ..]
                && Device.IsPlainName(name)
                && int.TryParse(version, out var number)
            )
                cache.Add(new(name, number));
        foreach (var name in Build.AssetNameList)
            if (!cache.Exists(entry => entry.Name == name))
                cache.Add(new(name, 0));
        return cache;
    }

    // A download takes the old file's place only when it opens, and counts only when it was stored.
    IEnumerable<Wait> Download(AssetCacheEntry entry, int version)
    {
        var started = World.Current.Clock.UtcNow;
        WebAnswer? answer = null;
        var request = Web.Get(RoutineHost, $"{OSS_URL}/{entry.Name}", got => answer = got);
        while (request.IsRunning)
            yield return Wait.NextFrame;
        var seconds = (int)(World.Current.Clock.UtcNow - started).TotalSeconds;

        Bundle? bundle = null;
        if (answer is { Error: null })
            bundle = Open(entry.Name, () => Store(entry.Name, answer.Bytes));
        else
            Log.Info($"{entry.Name}: {answer?.Error}");
        Analytics.DoStatistics_HotUpdate(
            version.ToString(),
            seconds,
            bundle != null ? "Success" : "Defeated",
            entry.Name
        );
        if (bundle == null)
        {
            isHotUpdateState = false;
            yield break;
        }
        entry.Version = version;
        foreach (var wait in Load(entry.Name, bundle))
            yield return wait;
    }

    static Bundle Store(string name, byte[] archive)
    {
        var bundle = new Bundle(archive);
        if (Device.Instance.FileOf(name) is { } path)
            SafeFile.Write(path, archive);
        return bundle;
    }

    // Takes the bundle that an earlier start has fetched. One that is gone or damaged is fetched again by the next.
    IEnumerable<Wait> UsePersistentAsset(AssetCacheEntry entry)
    {
        if (
            Device.Instance.FileOf(entry.Name) is { } path
            && Open(entry.Name, () => new(File.ReadAllBytes(path))) is { } bundle
        )
            return Load(entry.Name, bundle);
        entry.Version = 0;
        return [];
    }

    Bundle? Open(string name, Func<Bundle> open)
    {
        try
        {
            return open();
        }
        catch (Exception problem)
            when (problem is InvalidDataException or NotSupportedException || SafeFile.IsDiskFault(problem))
        {
            Log.Info($"{name}: {problem.Message}");
            loadCb?.Invoke(NotOpened, false);
            return null;
        }
    }

    IEnumerable<Wait> Load(string name, Bundle bundle)
    {
        yield return Wait.NextFrame;
        switch (Path.GetFileNameWithoutExtension(name))
        {
            case "config":
                foreach (var wait in LocalLoadAsset(bundle))
                    yield return wait;
                break;
            case "prefabconfig":
                LocalLoadAsset_Prefab(bundle);
                break;
        }
    }

    // The tables are read beside the frames. One that is missing or broken stays as it was, with a line in the log.
    IEnumerable<Wait> LocalLoadAsset(Bundle bundle)
    {
        var tables = new ConfigTables();
        tables.Take(this);
        var reading = Task.Run(() => tables.Load(SheetsOf(bundle.Names, name => bundle.Text(name)!)));
        while (!reading.IsCompleted)
            yield return Wait.NextFrame;
        foreach (var problem in reading.IsFaulted ? [reading.Exception.Message] : reading.Result)
            Log.Info(problem);
        Take(tables);
    }

    void LocalLoadAsset_Prefab(Bundle bundle)
    {
        TakeAsset(PrefabBundle.Lands, text => _mapItemListConfig = new(Land.Parse(PrefabBundle.Lands, text)));
        TakeAsset(PrefabBundle.ChapterPictures, text => _chapterIconConfig = new(pictures: text));
        TakeAsset(
            PrefabBundle.Enemies,
            text =>
            {
                EnemyTemplates.Instance.Take(text);
                _enemyListConfig = new(EnemyTemplates.Instance.Get);
            }
        );
        TakeAsset(PrefabBundle.ActivityPanel, text => activityPrefab = activityPrefab.With(text));

        // Whatever is wrong with one asset, the game goes on with the one it had.
        void TakeAsset(string name, Action<string> take)
        {
            try
            {
                take(bundle.Text(name) ?? throw new FormatException($"{name} is missing"));
            }
            catch (Exception problem)
            {
                Log.Info(problem.Message);
            }
        }
    }

    /// <summary>Tells all who keep a table to take it again.</summary>
    public void AssetInstanceInit()
    {
        Language.LoadingConfigData();
        Items.LoadingConfigData();
        Bag.LoadingConfigData();
        Account.LoadingConfigData();
        Shop.LoadingConfigData();
        Tasks.LoadingConfigData();
        Boxes.LoadingConfigData();
        Pets.LoadingConfig();
        Pass.LoadingConfig();
        Week.LoadingConfigData();
        Raffle.LoadingConfigData();
    }

    /// <summary>Reports a step of the start, but only until the first sign-in on this device.</summary>
    public void EnterStage(string str)
    {
        if (Save.enterGameTimes == 0)
            Analytics.DoStatistics_FirstStage(str);
    }
}
