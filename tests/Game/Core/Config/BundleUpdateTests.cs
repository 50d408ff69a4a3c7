/*
 * Tests how ConfigAssetsMgr decides on, fetches, stores and applies the table bundles. The
 * constructor points the data folder at a temporary directory and puts a fake transport in place
 * of the network, which notes each URL and answers with the bytes in offered. Update() runs one
 * complete check and returns its outcome. Most tests prepare a stored copy and its entry in
 * assetCacheList, call Update(), and then compare downloads, files, entries and loaded tables. One
 * test swaps the fake for a real local server.
 */
using Engine;
using Game;
using Tables;

namespace Tests;

public sealed class BundleUpdateTests : IDisposable
{
    const string Config = "config.bundle",
        Prefabs = "prefabconfig.bundle";

    static readonly byte[] shipped = TableBundle.Pack(Shipped.Content);

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly World world = World.Start();
    readonly List<string> asked = [];
    /// <summary>
    /// The body of the next answers. Null makes the transport report HTTP 404 instead, and tests
    /// set it before they call Update.
    /// </summary>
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

    /// <summary>
    /// Runs one update to its end. The names in listed are the bundles that the server is said to
    /// have.
    /// </summary>
    bool Update(int shippedVersion, string version, params string[] listed)
    {
        bool? result = null;
        var tables = ConfigAssetsMgr.Instance;
        tables.SetOSSURL(Enums.PublisherType.Tembry, Enums.CDNUrlType.Product, false);
        tables.LoadAssets(
            (text, isOver) => result = isOver ? text == "TRUE" : null,
            version,
            shippedVersion,
            [.. listed]
        );
        world.Until(() => result != null, 1 / 60f);
        return result!.Value;
    }

    /// <summary>
    /// An entry of 0 means that no fetched copy is in use. In the last row the stored 20 is older
    /// than the shipped 21, so its entry falls back to 0 without a download.
    /// </summary>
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
            // The entry without a slash and version must be dropped, since the list is later
            // expected to hold the bundle's entry alone.
            AppData.Instance.assetCacheList = ["nonsense", $"{Config}/{stored}"];
        }

        // The update also succeeds when nothing had to be fetched, even if the bundle is not
        // listed or the version is no number.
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
        // Kept to show by reference that the failed update did not swap the loaded table for
        // another object.
        var before = ConfigAssetsMgr.Instance._stageConfig;
        offered = isDamaged ? [1, 2, 3] : null;

        // Version 21 is newer than both the shipped 19 and the stored 20, so a download is tried
        // and its failure reaches the caller.
        Assert.False(Update(19, "21", Config));

        Assert.Equal("http://content/Rouge/Android/" + Config, Assert.Single(asked));
        Assert.Equal(shipped, File.ReadAllBytes(Path.Combine(folder, Config)));
        Assert.Equal([$"{Config}/20"], AppData.Instance.assetCacheList);
        Assert.Same(before, ConfigAssetsMgr.Instance._stageConfig);
    }

    [Fact]
    public void A_download_that_cannot_be_stored_has_failed()
    {
        // A directory already bears the name with .new, so no file can be written under it and
        // storing the download fails.
        Directory.CreateDirectory(Path.Combine(folder, Config + ".new"));

        Assert.False(Update(19, "20", Config));
        Assert.Equal([$"{Config}/0"], AppData.Instance.assetCacheList);
    }

    [Fact]
    public void What_a_bundle_lacks_is_logged_and_stays_as_it_was()
    {
        CommonParam.Instance.AssetNameList = [Config, Prefabs];
        // Both requests get these same bytes, which hold only the enemy list. The first bundle
        // therefore lacks its stage table and the second its event panel, yet the update still
        // succeeds.
        offered = PrefabBundle.Pack(new Dictionary<string, string> { [PrefabBundle.Enemies] = "Enemy_0101 Nonsense" });

        Assert.True(Update(19, "20", Config, Prefabs));

        var log = world.Log.Lines.Select(line => line.Text).ToList();
        Assert.Contains("StageConfig is missing", log);
        Assert.Contains("ActivityPanel is missing", log);
        // The unknown word in the enemy line must not cost the template its Enemy component.
        Assert.NotNull(ConfigAssetsMgr.Instance._enemyListConfig.GetObject("Enemy_0101")!.Get<Enemy>());
    }

    [Fact]
    public void The_server_has_both_bundles_and_they_are_whole()
    {
        using var server = Server.GameServer.Start(folder);
        Web.Instance.Transport = Web.ExchangeNow;
        CommonParam.Instance.UseServer(server.Url);
        CommonParam.Instance.AssetNameList = [Config, Prefabs];
        var tables = ConfigAssetsMgr.Instance;
        // Takes the current objects anew at each call, so the two results can be compared by
        // identity.
        object[] Assets() =>
            [
                tables._stageConfig,
                tables._mapItemListConfig,
                tables._chapterIconConfig,
                tables._enemyListConfig,
                tables.activityPrefab,
            ];
        var before = Assets();

        Assert.True(Update(19, "20", Config, Prefabs));

        Assert.Equal([$"{Config}/20", $"{Prefabs}/20"], AppData.Instance.assetCacheList);
        // An object found in both lists would be one that the bundles failed to replace.
        Assert.Empty(Assets().Intersect(before));
        var pictures = Ui.Start(Shipped.Content).Pictures;
        foreach (
            var name in tables._stageConfig.Rows.SelectMany(stage => new[] { stage.iconName, stage.challengeIconName })
        )
            Assert.True(
                tables._chapterIconConfig.GetSprite(name) is var recipe && recipe != name && pictures.Has(recipe),
                name
            );
    }

    [Fact]
    public void The_second_bundle_brings_lands_pictures_enemies_and_the_event_panel()
    {
        CommonParam.Instance.AssetNameList = [Prefabs];
        offered = PrefabBundle.Pack(
            new Dictionary<string, string>
            {
                [PrefabBundle.Lands] = "land Map_01\n  fence newfence",
                [PrefabBundle.ChapterPictures] = "UI_Chapter_01 = gold\nUI_Challenge_01 = dusk(UI_Chapter_01)",
                [PrefabBundle.Enemies] = "Enemy_0101 Enemy size=7",
                [PrefabBundle.ActivityPanel] = """<Element><Label name="newText"/></Element>""",
            }
        );

        Assert.True(Update(19, "20", Prefabs));

        var tables = ConfigAssetsMgr.Instance;
        Assert.Equal("newfence", tables._mapItemListConfig.LandOf("Map_01").Fence);
        // The recipe names another picture of the same bundle, whose own recipe is put in:
        // dusk(UI_Chapter_01) becomes dusk(gold).
        Assert.Equal("dusk(gold)", tables._chapterIconConfig.GetSprite("UI_Challenge_01"));
        Assert.Equal(7, tables._enemyListConfig.GetObject("Enemy_0101")!.LocalScale.X);
        Assert.NotNull(Ui.Start(Shipped.Content).Layouts.Make(tables.activityPrefab, shown: true).FindShown("newText"));
    }

    [Fact]
    public void A_damaged_copy_is_fetched_again_at_the_next_start()
    {
        File.WriteAllBytes(Path.Combine(folder, Config), [1, 2, 3]);
        AppData.Instance.assetCacheList = [$"{Config}/20"];

        // The entry matches the server's version, so nothing is fetched. The three bytes cannot be
        // read, and the entry goes back to 0, which makes the second call download.
        Update(19, "20", Config);
        Assert.Equal([$"{Config}/0"], AppData.Instance.assetCacheList);
        Update(19, "20", Config);

        Assert.Single(asked);
        Assert.Equal([$"{Config}/20"], AppData.Instance.assetCacheList);
    }
}
