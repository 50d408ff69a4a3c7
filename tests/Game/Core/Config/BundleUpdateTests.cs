using Engine;
using Game;
using Tables;

namespace Tests;

public sealed class BundleUpdateTests : IDisposable
{
    const string Config = "config.bundle";

    static readonly byte[] shipped = TableBundle.Pack(Shipped.Content);

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly World world = World.Start();
    readonly List<string> asked = [];
    byte[]? offered = shipped;

    public BundleUpdateTests()
    {
        Device.Instance.DataFolder = folder;
        CommonParam.Instance.UseServer("http://content");
        CommonParam.Instance.AssetNameList = [Config];
        Web.Instance.Transport = (url, _) =>
        {
            asked.Add(url);
            return Task.FromResult(offered == null ? new WebAnswer("HTTP 404", []) : new WebAnswer(null, offered));
        };
    }

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    bool Update(int shippedVersion, string version, params string[] listed)
    {
        bool? result = null;
        var tables = ConfigAssetsMgr.Instance;
        tables.SetOSSURL(Enums.PublisherType.Tembry, Enums.CDNUrlType.Product, false);
        tables.LoadAssets(isUpToDate => result = isUpToDate, version, shippedVersion, [.. listed]);
        world.Until(() => result != null, 1 / 60f);
        return result!.Value;
    }

    [Theory]
    [InlineData(19, "5", true, "", 0, "0")] // what came with the game is newer
    [InlineData(19, "20", true, "", 1, "20")]
    [InlineData(19, "20", false, "", 0, "0")] // the server has no such bundle
    [InlineData(19, "new", true, "", 0, "0")]
    [InlineData(19, "20", true, "20", 0, "20")] // fetched at an earlier start
    [InlineData(21, "20", true, "20", 0, "20")] // the game itself went past the copy
    public void Only_newer_tables_are_fetched(
        int shippedVersion,
        string version,
        bool isListed,
        string stored,
        int downloads,
        string kept
    )
    {
        if (stored != "")
        {
            File.WriteAllBytes(Path.Combine(folder, Config), shipped);
            AppData.Instance.assetCacheList = ["nonsense", $"{Config}/{stored}"];
        }

        Assert.True(Update(shippedVersion, version, isListed ? [Config] : []));

        Assert.Equal(downloads, asked.Count);
        Assert.Equal([$"{Config}/{kept}"], AppData.Instance.assetCacheList);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_damaged_or_failed_download_changes_nothing(bool isDamaged)
    {
        File.WriteAllBytes(Path.Combine(folder, Config), shipped);
        AppData.Instance.assetCacheList = [$"{Config}/20"];
        var before = ConfigAssetsMgr.Instance._stageConfig;
        offered = isDamaged ? [1, 2, 3] : null;

        Assert.False(Update(19, "21", Config));

        Assert.Equal("http://content/Rouge/Android/" + Config, Assert.Single(asked));
        Assert.Equal(shipped, File.ReadAllBytes(Path.Combine(folder, Config)));
        Assert.Equal([$"{Config}/20"], AppData.Instance.assetCacheList);
        Assert.Same(before, ConfigAssetsMgr.Instance._stageConfig);
    }

    [Fact]
    public void A_damaged_copy_is_fetched_again_at_the_next_start()
    {
        File.WriteAllBytes(Path.Combine(folder, Config), [1, 2, 3]);
        AppData.Instance.assetCacheList = [$"{Config}/20"];

        Update(19, "20", Config);
        Assert.Equal([$"{Config}/0"], AppData.Instance.assetCacheList);
        Update(19, "20", Config);

        Assert.Single(asked);
        Assert.Equal([$"{Config}/20"], AppData.Instance.assetCacheList);
    }
}
