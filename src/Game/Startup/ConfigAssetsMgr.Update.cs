using System.Globalization;
using Engine;
using Tables;

namespace Game;

// Brings the tables up to date at the start.
public partial class ConfigAssetsMgr
{
    sealed class Host : Service<Host>;

    sealed class Entry
    {
        public string Name = "";
        public int Version;
    }

    string OSS_URL = "";

    public string groupVersion = "A";

    static string? PathOf(string bundle) =>
        Device.Instance.DataFolder is { } folder ? Path.Combine(folder, Path.GetFileName(bundle)) : null;

    public void SetOSSURL(Enums.PublisherType pType, Enums.CDNUrlType cdnType, bool isAduit)
    {
        var urls = Build.CDNURL[pType];
        var (url, name) =
            isAduit ? (urls.Audit, "提审服")
            : cdnType == Enums.CDNUrlType.Product ? (urls.Product, "正式服")
            : (urls.Test, "测试服");
        OSS_URL = url + Build.Platform_Path;
        World.Current.Log.Info($"{pType} - {name}CDN");
    }

    public void SetAssetsGroupVersion(string groupStr) => groupVersion = groupStr;

    // Tuning that changes more often than the tables. Nothing waits for it: without it the models keep their own values.
    public void LoadPopupData() =>
        Web.Get(
            Host.Instance,
            Build.ContentUrl + Build.Popup_Path,
            answer =>
            {
                try
                {
                    var document = Json.Parse(
                        answer.Error == null ? answer.Text : throw new FormatException(answer.Error)
                    );
                    Shop.LoadingPositionData(document);
                    Account.LoadingPositionData(document);
                }
                catch (FormatException problem)
                {
                    World.Current.Log.Info($"tuning document: {problem.Message}");
                }
            }
        );

    // versionId: what the content server has of the bundles in the list. localVersionId: what came with the game.
    // The answer is false when a download failed: worth another try.
    public void LoadAssets(Action<bool> cb, string versionId, int localVersionId, List<string> list) =>
        Host.Instance.Start(VersionCheckNew(cb, versionId, localVersionId, list));

    IEnumerator<Wait> VersionCheckNew(Action<bool> cb, string versionId, int shippedVersion, List<string> list)
    {
        var isUpToDate = true;
        EnterStage("HotUpdateCheck_Start");
        if (!int.TryParse(versionId, NumberStyles.None, CultureInfo.InvariantCulture, out var newest))
            World.Current.Log.Info($"no version: {versionId}");
        var cache = ReadCache();
        foreach (var entry in cache)
        {
            var offered = list.Contains(entry.Name) ? newest : 0;
            if (shippedVersion < offered && entry.Version < offered)
            {
                var started = World.Current.Clock.UtcNow;
                WebAnswer? answer = null;
                var request = Web.Get(Host.Instance, $"{OSS_URL}/{Path.GetFileName(entry.Name)}", got => answer = got);
                while (request.IsRunning)
                    yield return Wait.NextFrame;

                // Proved to open before it takes the old one's place.
                var opening = answer is { Error: null } ? Open(answer.Bytes) : Task.FromResult<ConfigTables?>(null);
                while (!opening.IsCompleted)
                    yield return Wait.NextFrame;
                if (opening.Result is { } tables)
                {
                    if (PathOf(entry.Name) is { } path)
                        SafeFile.Write(path, answer!.Bytes);
                    entry.Version = offered;
                    Take(tables);
                }
                else
                    isUpToDate = false;
                var seconds = (int)(World.Current.Clock.UtcNow - started).TotalSeconds;
                Analytics.DoStatistics_HotUpdate(
                    offered.ToString(),
                    seconds,
                    opening.Result != null ? "Success" : "Defeated",
                    entry.Name
                );
            }
            else if (entry.Version > shippedVersion)
            {
                var opening =
                    PathOf(entry.Name) is { } path && File.Exists(path)
                        ? Open(File.ReadAllBytes(path))
                        : Task.FromResult<ConfigTables?>(null);
                while (!opening.IsCompleted)
                    yield return Wait.NextFrame;
                if (opening.Result is { } tables)
                    Take(tables);
                else
                    entry.Version = 0; // the next start fetches it again
            }
        }
        Save.assetCacheList = cache.ConvertAll(entry => $"{entry.Name}/{entry.Version}");
        EnterStage("HotUpdateCheck_Over_" + (isUpToDate ? "TRUE" : "FALSE"));
        Analytics.SetSuperProperties();
        cb(isUpToDate);
    }

    static List<Entry> ReadCache()
    {
        var cache = new List<Entry>();
        foreach (var text in Save.assetCacheList)
            if (
                text.Split('/', StringSplitOptions.RemoveEmptyEntries) is [var name, var version, ..]
                && int.TryParse(version, out var number)
            )
                cache.Add(new() { Name = name, Version = number });
        foreach (var name in Build.AssetNameList)
            if (!cache.Exists(entry => entry.Name == name))
                cache.Add(new() { Name = name });
        return cache;
    }

    // Nothing for a file that is no bundle. A table that it lacks stays as it was.
    Task<ConfigTables?> Open(byte[] archive)
    {
        var tables = new ConfigTables();
        tables.Take(this);
        var log = World.Current.Log;
        return Task.Run(() =>
        {
            try
            {
                var bundle = new Bundle(archive);
                // Only one of the bundles brings tables.
                if (!bundle.Names.Any(name => name.StartsWith("tables/")))
                    return tables;
                foreach (var problem in tables.Load(ConfigTables.SheetsOf(bundle.Names, name => bundle.Text(name)!)))
                    log.Info(problem);
                return tables;
            }
            catch (InvalidDataException problem)
            {
                log.Info(problem.Message);
                return null;
            }
        });
    }

    // Only until the first sign-in on this device.
    static void EnterStage(string step)
    {
        if (Save.enterGameTimes == 0)
            Analytics.DoStatistics_FirstStage(step);
    }
}
