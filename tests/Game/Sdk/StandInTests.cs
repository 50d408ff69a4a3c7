using Engine;
using Game;

namespace Tests;

// Ads and store as the game sees them, with the player's presses on their sheets.
public sealed class StandInTests : IDisposable
{
    readonly FakeServer server = new();
    readonly List<object> heard = [];

    public void Dispose() => server.Dispose();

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
            SystemSheets.Instance.Automatic = i is 3 or 7 ? SheetAnswer.Cancelled : SheetAnswer.Done;
            SDKControl.Instance.ShowAd(AdLocation.Revive, watched => heard.Add(watched));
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
        SDKControl.Instance.Buy("iap_203", (isSuccess, _, _) => heard.Add(isSuccess));
        var sheet = SystemSheets.Instance.Current!;
        var time = server.World.Clock.GameTime;
        server.World.Advance(5);
        Assert.Equal(("iap_203", time), (sheet.Product, server.World.Clock.GameTime));

        sheet.Answer(SheetAnswer.Cancelled);
        sheet.Answer(SheetAnswer.Done);
        server.World.Advance(1);

        Assert.Equal([false], heard);
        Assert.True(server.World.Clock.GameTime > time);
    }

    sealed class NoAds : IAds
    {
        public void ShowAd(string adAlias, Action onAdShowed, Action onAdClosed, Action<string> onAdFailed) { }
    }

    [Fact]
    public void Without_an_ad_the_player_is_told_after_two_seconds()
    {
        KV.Instance.Ads = new NoAds();
        SDKControl.Instance.ShowAd(AdLocation.FreePow, _ => { });
        server.World.Clock.TimeScale = 0;

        server.World.Advance(1.9);
        Assert.Empty(server.Shown);
        server.World.Advance(0.2);
        Assert.Equal(["No video available right now"], server.Shown);
    }

    sealed class Collector : IAnalytics
    {
        public readonly List<string> Lines = [];

        public void Track(string eventName, object? properties) => Lines.Add(eventName + Json.Write(properties));

        public void TrackFirst(string eventName, object properties) => Track(eventName, properties);

        public void UserSet(UserSetType type, string property, object value) => Lines.Add($"{property}={value}");

        public void SetSuperProperties(object properties) { }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Analytics_speaks_only_when_the_build_says_so(bool isOn)
    {
        var collector = new Collector();
        KV.Instance.Analytics = collector;
        CommonParam.Instance.isOpenTAStatistics = isOn;
        server.World.Clock.Device = () => new(2025, 3, 5, 9, 4, 7, default);

        TAStatisticsControl.Instance.DoStatistics_ADClick("Revive", "None", server.World.Clock.Now);
        TAStatisticsControl.Instance.DoStatistics_CurrencyChange(global::Tables.Enums.CurrencyType.WhiteKey, 1, 1, "");
        TAStatisticsControl.Instance.DoStatistics_PetCompose([("Blue", "20301")]);
        AppsFlyerControl.Instance.SendEvent("4.99");

        Assert.Equal(
            isOn
                ?
                [
                    """advertisment_click{"ad_id":"Revive","ad_positon":"None","ad_id_date":"2025-03-05 09:04:07/Revive"}""",
                    """pet_compose{"pet_list":[{"qua":"Blue","id":"20301"}]}""",
                ]
                : [],
            collector.Lines
        );
        Assert.Equal(isOn ? ["af_purchase af_currency=USD af_revenue=4.99"] : [], Milestones);
    }
}
