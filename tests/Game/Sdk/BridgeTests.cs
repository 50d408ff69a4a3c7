/*
 * Records what KV sends to the platform classes and plays their callbacks back into the game. The
 * constructor replaces the handler of each class in LocalSdk with a recorder: callback objects
 * handed over by methods starting with "set" go to proxies, other calls become text in calls. The
 * tests then compare these texts, or call the proxies as the platform would.
 */
using Engine;
using Game;

namespace Tests;

// What crosses the bridge, seen from the publisher's side.
public sealed class BridgeTests : IDisposable
{
    readonly World world = World.Start();
    readonly List<string> calls = [];
    readonly List<object> proxies = [];
    /// <summary>
    /// Returned by the recorder for whichever method is called; a test sets it before asking for
    /// purchases.
    /// </summary>
    string purchases = "";

    public BridgeTests()
    {
        var classes = LocalSdk.Instance.Classes;
        // The keys are copied first, because the loop writes to the dictionary they come from.
        foreach (var name in classes.Keys.ToArray())
            classes[name] = (method, arguments) =>
            {
                if (method.StartsWith("set"))
                    proxies.Add(arguments[0]!);
                else
                    calls.Add(
                        $"{name.Split('.')[^1]}.{method}({string.Join(", ", arguments.Select(one => one ?? "null"))})"
                    );
                return purchases;
            };
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void Only_the_device_answers_before_the_start()
    {
        KV.ShowAd("reward");
        KV.Pay("iap_1");
        KV.Vibrate(100);

        // Before Init the answer is null; after it, a missing pay class gives an empty list
        // instead.
        Assert.Null(KV.getPurchaseList<GooglePurchase>());
        Assert.Equal(["DeviceUtils.vibrate(100)"], calls);
    }

    [Fact]
    public void Calls_cross_with_their_names_and_texts()
    {
        KV.Init();
        KV.Level("1-1", LevelStatus.Fail);
        KV.Trigger("VideoShow");
        KV.Trigger("won", new() { ["stage"] = 3 });
        KV.Pay("iap_1");
        KV.Consume<GooglePurchase>([new("signed", "receipt")]);
        KV.SubmitGameRoleInfo(new PellumUserInfo());

        Assert.Equal(
            [
                "SDKControl.level(1-1, 2)",
                "SDKControl.trigger(VideoShow, null)",
                """SDKControl.trigger(won, {"stage":3})""",
                """SDKControl.pay({"alias":"iap_1","orderId":""})""",
                """SDKPay.consume([{"signature":"signed","purchaseData":"receipt"}])""",
            ],
            calls[..^1]
        );
        Assert.StartsWith("""SDKRole.submitGameRoleInfo({"roletype":null,"serverID":"",""", calls[^1]);
    }

    [Fact]
    public void A_callback_waits_under_its_key_and_runs_once()
    {
        var heard = new List<string>();
        KV.Init();
        // The second registration under "gems" replaces this one, and the later call without a
        // callback leaves that in place. The cancel uses it up, so the success that follows is
        // heard by nobody.
        KV.Pay("gems", (_, _) => heard.Add("replaced"));
        KV.Pay("gems", (_, error) => heard.Add($"pay {error}"));
        KV.Pay("gems");
        KV.Login("store", (data, _) => heard.Add($"in {data}"));
        KV.Logout("store", _ => heard.Add("out"));

        // The positions follow the order in which KV.Init hands over its callback objects; a
        // change there breaks these casts.
        var (pay, login) = ((KVPayCallBack)proxies[1], (KVLoginCallBack)proxies[2]);
        pay.onPayCancel("gems");
        pay.onPaySuccess("gems", "no JSON");
        login.onLogout("store", null);
        login.onLoginSuccess("store", """{"playerId":"7"}""");

        Assert.Equal(["pay User Cancel", "out", """in {"playerId":"7"}"""], heard);
        Assert.Equal("7", SDKControl.Instance.googleUserId);
    }

    [Fact]
    public void A_missing_class_stops_only_what_needs_it()
    {
        // Taken away before Init, so the start itself has to cope with the gap.
        LocalSdk.Instance.Classes.Remove(KVAndroid.JC_PAY_CLASS_NAME);
        KV.Init();
        KV.Review("store");

        Assert.Empty(KV.getPurchaseList<GooglePurchase>()!);
        Assert.Equal(["SDKControl.review(store)"], calls);
    }

    [Theory]
    [InlineData("list.json", 1)]
    [InlineData("../inner/list.json", 0)]
    [InlineData("", 0)]
    public void Purchases_may_come_as_a_file_of_the_data_folder_only(string text, int count)
    {
        var outer = Directory.CreateTempSubdirectory();
        Device.Instance.DataFolder = outer.CreateSubdirectory("inner").FullName;
        // The path "../inner/list.json" leads to this very file, so its count of 0 comes from the
        // way the path is written and not from a missing file.
        File.WriteAllText(Device.Instance.FileOf("list.json")!, """[{"signature":"s","purchaseData":"d"}]""");
        purchases = text;
        KV.Init();

        Assert.Equal(count, KV.getPurchaseList<GooglePurchase>()!.Count);
        outer.Delete(recursive: true);
    }
}
