/*
 * Runs the game's account code against a GameServer in the same process. Start gives both one
 * clock, puts a direct call of Answer in place of the web transport, signs in and loads the
 * account's data. Tests then act through Do, Report, Grant and Pay, which send a command and step
 * the world so that the callbacks have run before they return. Restart rebuilds both sides from
 * the server's folder and the game's saved text. Snapshot turns the models into comparable text,
 * and Dispose fails the test on errors logged by the game or lines logged by the server.
 */
using System.Reflection;
using Engine;
using Game;
using Protocol;
using Server;
using Tables;

namespace Tests;

// A game that stands before the real server, without a window and without a network between them. Both share one clock.
public sealed class AccountGame : IDisposable
{
    /// <summary>
    /// Has no behaviour of its own; requests need a component as their host.
    /// </summary>
    public sealed class Screen : Component;

    /// <summary>
    /// Outlives Restart, which is how the server finds its earlier state again. Dispose deletes it.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("account").FullName;
    /// <summary>
    /// Collects what the server logs. The lines explain a failed request, and a test that ends with
    /// any of them fails.
    /// </summary>
    readonly List<string> faults = [];
    /// <summary>
    /// The one clock of both sides. It stands still until Pass moves it, so results that depend on
    /// time can be repeated.
    /// </summary>
    DateTime now = new(2026, 3, 10, 12, 0, 0);
    GameServer server;

    public World World { get; private set; }
    public Screen Host { get; private set; }
    public int Accepted { get; private set; }

    // Changes what the server answers.
    public Func<ServerCommand, string, string>? Tamper;

    public static ServerSystem Send => ServerSystem.Instance;

    public AccountGame() => Start();

    // The server goes on where it was; the game knows only what it saved, a killed one what it had saved before.
    public void Restart(bool isKilled = false)
    {
        // A normal quit writes the current state into the preferences first. A killed game skips
        // this, so the text read next is whatever had been saved before.
        if (!isKilled)
            AppData.Instance.OnQuitSave();
        // Has to be read while the old world still exists; Start puts the text into the
        // preferences of the new one.
        var saved = Preferences.Instance.Text("AppData");
        World.Dispose();
        server.Dispose();
        Start(saved);
    }

    void Start(string? saved = null)
    {
        // The time callback reads the field at each call, so the server notices a Pass without
        // being told.
        server = GameServer.Start(folder, seed: 1, isTest: true, time: new TestTime(() => new DateTimeOffset(now)));
        server.Log = faults.Add;
        World = World.Start();
        // The device reads the same field. With two separate clocks, daily limits and timers could
        // disagree between the sides.
        World.Clock.Device = () => new DateTimeOffset(now);
        // Put back before sign-in and loading, so that the new game begins with its saved state
        // and not with empty preferences.
        if (saved != null)
            Preferences.Instance.Set("AppData", saved);
        CommonParam.Instance.isOpenTAStatistics = true;
        CommonParam.Instance.Settings = server.Settings;
        CommonParam.Instance.UseServer(server.Url);
        Send.SetServerURL(Enums.PublisherType.Tembry, Enums.ServerURLType.Test, false, "");
        Send.SetUserName("tester");
        // Just the path of the address is used, since it names the command. The task is already
        // complete, yet callers still step the world to have the answer handled.
        Web.Instance.Transport = (url, body) => Task.FromResult(Answer(new Uri(url).AbsolutePath, body!));
        KV.Init();
        // Belongs to the current world, so each Start creates another. A host kept from before a
        // Restart is out of date.
        Host = new SceneObject("screen").Add<Screen>();
        // Comes before the loaders, because they ask for the data of the signed-in account.
        SignIn();
        ShopDataMgr.Instance.LoadingLocalPositionData();
        LoadAll();
    }

    /// <summary>
    /// Stands in for the network: hands the request bytes to the server and returns its reply,
    /// changed by Tamper if one is set.
    /// </summary>
    WebAnswer Answer(string path, byte[] request)
    {
        var (status, reply) = server.Answer("POST", path, request);
        // A status other than 200 fails the test at once, with the server's log as the message.
        Assert.True(status == 200, string.Join("\n", faults));
        var text = ServerEnvelope.ReadReply(reply)!;
        // A reply without a body has nothing to change, so its bytes pass through as they are,
        // just as they do when no Tamper is set.
        if (Tamper == null || text.Body == "")
            return new(null, reply);
        var crypt = server.Settings.Crypt();
        // The path is a slash and the command's number, so "/12" becomes command 12. Tamper sees
        // the decrypted body; what it returns is encrypted again under the same operation code, so
        // the game reads it like an ordinary reply.
        var body = Tamper((ServerCommand)int.Parse(path[1..]), crypt.AesDecrypt(text.Body));
        return new(null, ServerEnvelope.Reply(text.OpCode!.Value, crypt.AesEncrypt(body), ""));
    }

    /// <summary>
    /// Moves both clocks but steps nothing. The game notices at its next step or request.
    /// </summary>
    public void Pass(TimeSpan time) => now += time;

    /// <summary>
    /// The step of zero seconds delivers the answer without letting game time pass.
    /// </summary>
    public void SignIn()
    {
        Send.SignIn(Host, LoadingDataMgr.Instance.LogIn, null);
        World.Step(0);
    }

    // What the main scene asks for when it begins, and its pages when they show.
    public static readonly (string Name, Action<Component> Ask)[] Loaders =
    [
        ("mail", host => Send.GetRoleMailList(host, MailDataMgr.Instance.LoadingData, "us")),
        ("chests", host => Send.ChestList(host, ShopDataMgr.Instance.LoadingChestData)),
        ("daily goods", host => Send.ShopDailyInfoList(host, ShopDataMgr.Instance.LoadingDailyData)),
        ("gold packs", host => Send.GoldDataList(host, ShopDataMgr.Instance.LoadingShopGoldData)),
        ("cards", host => Send.MonthCardStatue(host, ShopDataMgr.Instance.LoadingMonthData)),
        (
            "fund 1",
            host => Send.GetFoundationData_New(host, reply => ShopDataMgr.Instance.LoadingFoundationData(reply, 1), 1)
        ),
        (
            "fund 2",
            host => Send.GetFoundationData_New(host, reply => ShopDataMgr.Instance.LoadingFoundationData(reply, 2), 2)
        ),
        (
            "fund 3",
            host => Send.GetFoundationData_New(host, reply => ShopDataMgr.Instance.LoadingFoundationData(reply, 3), 3)
        ),
        (
            "fund 4",
            host => Send.GetFoundationData_New(host, reply => ShopDataMgr.Instance.LoadingFoundationData(reply, 4), 4)
        ),
        ("achievements", host => Send.AchievementData(host, TaskDataMgr.Instance.LoadingAchievemtData)),
        ("daily tasks", host => Send.DailyTaskData(host, TaskDataMgr.Instance.LoadingDailyTaskData)),
        ("gifts", host => Send.NormalDailyGiftData(host, ShopDataMgr.Instance.LoadingNormalGiftData)),
        ("activity packs", host => Send.ActivityGiftData(host, ShopDataMgr.Instance.LoadingActivityGiftData)),
        ("activity tasks", host => Send.ActivityTaskData(host, ShopDataMgr.Instance.LoadingActivityData)),
        ("activity exchange", host => Send.ActivityExchangeData(host, ShopDataMgr.Instance.LoadingActivitySecoreData)),
        ("heroes", host => Send.GetHeroSkinData(host, PlayerDataMgr.Instance.LoadingHeroData)),
        ("daily challenge", host => Send.GetDailyChallengeData(host, PlayerDataMgr.Instance.LoadingDailyChallengeData)),
        ("avatars", host => Send.GetRoleAvatarList(host, PlayerDataMgr.Instance.LoadingRoleInfoData)),
        ("chapters", host => Send.RoleChapterData(host, PlayerDataMgr.Instance.LoadingChapterData)),
        ("equipment", host => Send.GetEquipmentData(host, EquipmentDataMgr.Instance.LoadingData)),
        ("free box", host => Send.GetFreeBoxData(host, OfflineDataMgr.Instance.LoadingFreeBoxData)),
        ("idle earnings", host => Send.OffLineShow(host, OfflineDataMgr.Instance.LoadingData, null)),
        ("stars", host => Send.GetBoxStageStarData(host, BoxStageDataMgr.Instance.LoadingStarData)),
        ("box stages", host => Send.GetBoxStageListData(host, BoxStageDataMgr.Instance.LoadingStageData)),
        ("pet licence", host => Send.PetPrivilegeData(host, BoxStageDataMgr.Instance.LoadingPrivilegeData)),
        ("surprise box", host => Send.GetSurpriseBoxData(host, SurpriseBoxDataMgr.Instance.GetSurpriseBoxDataBack)),
        ("wheel", host => Send.GetLuckyTurntableData(host, LuckyTurntableDataMgr.Instance.GetLuckyTurntableDataBack)),
        (
            "leaderboard",
            host => Send.GetPaidLeaderboardData(host, PaidLeaderboardMgr.Instance.GetPaidLeaderboardDataBack)
        ),
        ("VIP", host => Send.GetVipData(host, VipDataMgr.Instance.GetVipDataBack)),
        ("seven days", host => Send.SevenDayData(host, SevenDayDataMgr.Instance.LoadingData_Server)),
        (
            "targets 1",
            host =>
                Send.GetSevenDayTargetData(host, reply => SevenDayDataMgr.Instance.LoadingNewTargetData(reply, 1), 1)
        ),
        (
            "targets 2",
            host =>
                Send.GetSevenDayTargetData(host, reply => SevenDayDataMgr.Instance.LoadingNewTargetData(reply, 2), 2)
        ),
        (
            "targets 3",
            host =>
                Send.GetSevenDayTargetData(host, reply => SevenDayDataMgr.Instance.LoadingNewTargetData(reply, 3), 3)
        ),
        ("pets", host => Send.GetPetData(host, PetDataMgr.Instance.LoadingPetData)),
        ("tree", host => Send.GetPetTreeExpData(host, PetDataMgr.Instance.LoadingTreeData)),
        (
            "daily raffle",
            host =>
                Send.Raffle_LoadData(host, RaffleDataMgr.Instance.LoadingData, RaffleDataMgr.Instance.LoadingDataResult)
        ),
        ("ticket raffle", host => Send.GetNewRaffleData(host, RaffleDataMgr.Instance.LoadingNewRaffleData)),
        ("raffle packs", host => Send.GetNewRaffleGiftData(host, RaffleDataMgr.Instance.LaodingNewRaffleBuyData)),
        ("raffle tasks 1", host => Send.GetNewRaffleTaskData(host, RaffleDataMgr.Instance.LaodingNewRaffleTaskData, 1)),
        ("raffle tasks 2", host => Send.GetNewRaffleTaskData(host, RaffleDataMgr.Instance.LaodingNewRaffleTaskData, 2)),
        ("new player's packs", host => Send.GetNewRoleDaysGiftData(host, ShopDataMgr.Instance.LoadingNewRoleGiftData)),
        ("invest bank", host => Send.GetInvestBankData(host, InvestDataMgr.Instance.LoadingData)),
        ("pass", host => Send.GetPassData(host, PassDataMgr.Instance.LoadingData)),
    ];

    /// <summary>
    /// Sends the requests of the whole table first and then handles the answers in a single step.
    /// </summary>
    public void LoadAll()
    {
        foreach (var (_, ask) in Loaders)
            ask(Host);
        World.Step(0);
    }

    // A press of a button: what it does with the answer runs only when the server accepted it.
    public bool Do(Func<Action<Json>, WebRequest> send, Action<Json> book)
    {
        // Turns true inside the reply callback, so a refused command, for which the callback does
        // not run, leaves it false.
        var isAccepted = false;
        send(reply =>
        {
            isAccepted = true;
            book(reply);
        });
        // The callback runs during this step. Without it the flag would be read before the answer
        // was handled.
        World.Step(0);
        if (isAccepted)
            Accepted++;
        return isAccepted;
    }

    // The same for a command whose success has no data.
    public bool Report(Func<Action<ServerResult>, WebRequest> send, Action book)
    {
        var isAccepted = false;
        send(result =>
        {
            // This kind of callback receives a result that may also be a refusal, so being called
            // is not enough and the result itself is asked.
            isAccepted = result.IsAccepted;
            if (isAccepted)
                book();
        });
        World.Step(0);
        if (isAccepted)
            Accepted++;
        return isAccepted;
    }

    // A gift from nowhere, on the server and on the device.
    public void Grant(int id, int num)
    {
        // The command adds the item on the server, and the call after the step adds the same on
        // the device. Leaving out either would make the two accounts differ.
        Send.GameData_Add(Host, null, id, num);
        World.Step(0);
        ProbabilityDropMgr.Instance.ItemObtain(new() { itemId = id, number = num }, "test");
    }

    // An order and its payment.
    public bool Pay(int payId)
    {
        // Filled by the reply to the order. Nothing is paid when the order is refused.
        var orderId = 0;
        if (!Do(cb => Send.CreatePayOrder(Host, cb, payId), reply => orderId = reply["orderId"].Int))
            return false;
        // Order 7 for pay id 101 gives the receipt "S7" and "iap_101". It is signed with the
        // server's own store key, so that the server can accept it as a store's receipt.
        var receipt = new Receipt("S" + orderId, "iap_" + payId).ToText();
        Send.GetGooglePayFinish(Host, null, receipt, Receipt.Sign(receipt, server.Settings.StoreKey), orderId);
        World.Step(0);
        // Means that the order was made and its receipt sent. The goods are not booked here; the
        // caller has to fetch them.
        return true;
    }

    /// <summary>
    /// Finds the classes whose direct base is Model&lt;&gt; by reflection, so a new model joins the
    /// snapshot without being listed here.
    /// </summary>
    static readonly Type[] models =
    [
        .. typeof(PlayerDataMgr)
            .Assembly.GetTypes()
            .Where(type =>
                type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(Model<>)
            ),
    ];

    // A property keeps its value in a field "<name>k__BackingField".
    static string NameOf(FieldInfo field) => field.Name.TrimStart('<').Split('>')[0];

    // All that the models hold, a line for each field.
    public static Dictionary<string, string> Snapshot()
    {
        var fields = new Dictionary<string, string>();
        foreach (var type in models)
        {
            // FlattenHierarchy is needed to find a static Instance that is inherited from the
            // generic base.
            var model = type.GetProperty(
                        "Instance",
                        BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy
                    )!
                .GetValue(null);
            // Callbacks and scene objects are left out because they are not account data. The rest
            // is stored as JSON text, so a later change inside a list or dictionary cannot alter
            // an earlier snapshot. A field "<Level>k__BackingField" of a class Foo gets the key
            // "Foo.Level".
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                if (
                    !field.FieldType.IsSubclassOf(typeof(Delegate))
                    && !field.FieldType.IsSubclassOf(typeof(SceneObject))
                )
                    fields[$"{type.Name}.{NameOf(field)}"] = Json.Write(field.GetValue(model));
        }
        return fields;
    }

    public void Dispose()
    {
        // Copied before the world goes. The assertions come last, so a failing test still closes
        // both sides and removes the folder.
        var errors = World.Log.Errors.ToList();
        World.Dispose();
        server.Dispose();
        Directory.Delete(folder, true);
        Assert.True(errors.Count == 0, string.Join("\n", errors));
        Assert.Empty(faults);
    }
}
