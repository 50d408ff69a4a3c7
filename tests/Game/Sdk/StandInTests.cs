using Engine;
using Game;

namespace Tests;

// Ads and store as the game sees them, with the player's presses on their sheets.
public sealed class StandInTests : IDisposable
{
    readonly FakeServer server = new();
    readonly List<object> heard = [];

    public StandInTests() => KV.Init();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Reads the log anew at each use, so it shows what has been written up to then. A line
    /// "attribution: ADS_10" comes out as "ADS_10".
    /// </summary>
    IEnumerable<string> Milestones =>
        server
            .World.Log.Lines.Select(line => line.Text)
            .Where(text => text.StartsWith("attribution: "))
            .Select(text => text["attribution: ".Length..]);

    [Fact]
    public void Ten_ads_watched_to_the_end_count_once_each()
    {
        for (var i = 0; i < 12; i++)
        {
            // Two of the twelve are broken off, which leaves ten watched. VideoShow is still
            // counted twelve times, since it does not depend on how the ad ends.
            SystemSheets.Instance.Automatic = i is 3 or 7 ? SheetAnswer.Cancelled : SheetAnswer.Done;
            SDKControl.Instance.ShowAd(AdLocation.Revive, watched => heard.Add(watched), AdType.VIDEO);
            server.World.Advance(0.1);
        }

        Assert.Equal((10, 2), (heard.Count(true.Equals), heard.Count(false.Equals)));
        Assert.Equal(10, AppData.Instance.videoNumber);
        Assert.Single(Milestones, "ADS_10");
        Assert.Equal(12, Milestones.Count("VideoShow".Equals));
    }

    [Fact]
    public void The_game_stands_still_under_a_sheet_and_hears_one_answer()
    {
        SystemSheets.Instance.Automatic = null;
        SDKControl.Instance.Buy("iap_203", "1", (isSuccess, _, _) => heard.Add(isSuccess));
        var sheet = SystemSheets.Instance.Current!;
        // Taken while the sheet is open: after five more seconds of the world, game time must
        // still be the same.
        var time = server.World.Clock.GameTime;
        server.World.Advance(5);
        Assert.Equal(("iap_203", time), (sheet.Product, server.World.Clock.GameTime));

        sheet.Answer(SheetAnswer.Cancelled);
        // Comes after the sheet has had its answer and must not reach the callback.
        sheet.Answer(SheetAnswer.Done);
        server.World.Advance(1);

        Assert.Equal([false], heard);
        Assert.True(server.World.Clock.GameTime > time);
    }

    /// <summary>
    /// The second case buys the same product twice, so answers cannot be told apart by product
    /// alone.
    /// </summary>
    [Theory]
    [InlineData("iap_102")]
    [InlineData("iap_101")]
    public void Of_two_purchases_under_way_each_hears_its_own_answer(string second)
    {
        SystemSheets.Instance.Automatic = null;
        SDKControl.Instance.Buy("iap_101", "1", (isSuccess, _, _) => heard.Add($"first {isSuccess}"));
        SDKControl.Instance.Buy(
            second,
            "2",
            (isSuccess, receipt, _) => heard.Add($"second {isSuccess} {receipt.Contains(second)}")
        );

        // Sheets come up in the order of buying: this answer goes to the first purchase, and
        // Current is then the second.
        SystemSheets.Instance.Current!.Answer(SheetAnswer.Cancelled);
        SystemSheets.Instance.Current!.Answer(SheetAnswer.Done);
        server.World.Advance(0.1);

        Assert.Equal(["first False", "second True True"], heard);
    }

    [Fact]
    public void A_purchase_that_cannot_be_written_down_fails_and_says_so()
    {
        var folder = Directory.CreateTempSubdirectory();
        // A folder with this name stands where the file would have to be written, so saving the
        // purchase fails.
        folder.CreateSubdirectory("purchases.json.new");
        Device.Instance.DataFolder = folder.FullName;

        SDKControl.Instance.Buy("iap_101", "1", (isSuccess, _, _) => heard.Add(isSuccess));
        server.World.Advance(0.1);
        folder.Delete(recursive: true);

        Assert.Equal([false], heard);
        Assert.Contains("purchases.json", Assert.Single(server.Shown));
        Assert.Empty(KV.getPurchaseList<GooglePurchase>()!);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_payment_is_written_off_once_the_server_has_booked_it(bool isBooked)
    {
        var collector = new Collector();
        LocalSdk.Instance.Analytics = collector;
        CommonParam.Instance.isOpenTAStatistics = true;
        server.Reported = isBooked ? """{"settled":true}""" : "{}";
        SDKControl.Instance.Buy("iap_101", "1", (_, _, _) => { });
        server.World.Advance(0.5);

        // Launch is started only after the purchase, so it finds a payment that is still open.
        // With "settled" the purchase is written off and leaves the list; with an empty reply it
        // has to stay there for a later try.
        new SceneObject("start").Add<Launch>();
        server.World.Advance(2);

        Assert.Equal(isBooked ? 1 : 0, collector.Lines.Count(line => line.StartsWith("order_Writeoff")));
        Assert.Equal(isBooked ? 0 : 1, KV.getPurchaseList<GooglePurchase>()!.Count);
    }

    /// <summary>
    /// Calls none of its callbacks, so the game hears neither of success nor of failure and has to
    /// notice the silence itself.
    /// </summary>
    sealed class NoAds : IAds
    {
        public void ShowAd(string adAlias, Action onAdShowed, Action onAdClosed, Action<string> onAdFailed) { }
    }

    [Fact]
    public void Without_an_ad_the_player_is_told_after_two_seconds()
    {
        LocalSdk.Instance.Ads = new NoAds();
        SDKControl.Instance.ShowAd(AdLocation.FreePow, _ => { }, AdType.VIDEO);
        // Game time is stopped, so the two seconds must be measured on another clock. The checks
        // at 1.9 and 2.1 seconds enclose the limit.
        server.World.Clock.TimeScale = 0;

        server.World.Advance(1.9);
        Assert.Empty(server.Shown);
        server.World.Advance(0.2);
        Assert.Equal(["No video available right now"], server.Shown);
    }

    /// <summary>
    /// Turns each call into one line of text, so a test can check content and order together.
    /// TrackFirst leaves the same line as Track.
    /// </summary>
    sealed class Collector : IAnalytics
    {
        public readonly List<string> Lines = [];

        public void Track(string eventName, object? properties) => Lines.Add(eventName + Json.Write(properties));

        public void TrackFirst(string eventName, object properties) => Track(eventName, properties);

        public void UserSet(UserSetType type, string property, object value) => Lines.Add($"{property}={value}");

        public void SetSuperProperties(object properties) => Lines.Add("super");

        public string DistinctId => "somebody";

        public void Start(AnalyticsStart settings) => Lines.Add($"start {settings.Mode} {settings.AutomaticEvents}");

        public void ShareIdentity() => Lines.Add("share");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Analytics_speaks_only_when_the_build_says_so(bool isOn)
    {
        var collector = new Collector();
        LocalSdk.Instance.Analytics = collector;
        CommonParam.Instance.isOpenTAStatistics = isOn;
        // The device clock is fixed because the expected ad line contains its time.
        server.World.Clock.Device = () => new(2025, 3, 5, 9, 4, 7, default);

        TAStatisticsControl.Instance.DoStatistics_ADClick("Revive", "None", server.World.Clock.Now);
        TAStatisticsControl.Instance.DoStatistics_CurrencyChange(global::Tables.Enums.CurrencyType.WhiteKey, 1, 1, "");
        TAStatisticsControl.Instance.DoStatistics_PetCompose([("Blue", "20301")]);
        AppsFlyerControl.Instance.SendEvent("4.99");

        // Start, identity and shared properties have to come before the first event. The currency
        // change leaves no line even when statistics are on; when they are off, there are neither
        // lines nor milestones.
        Assert.Equal(
            isOn
                ?
                [
                    "start 1 243",
                    "share",
                    "super",
                    """advertisment_click{"ad_id":"Revive","ad_positon":"None","ad_id_date":"2025-03-05 09:04:07/Revive"}""",
                    """pet_compose{"pet_list":[{"qua":"Blue","id":"20301"}]}""",
                ]
                : [],
            collector.Lines
        );
        Assert.Equal(isOn ? ["af_purchase af_currency=USD af_revenue=4.99"] : [], Milestones);
    }
}
