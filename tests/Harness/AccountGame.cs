using System.Reflection;
using Engine;
using Game;
using Microsoft.Data.Sqlite;
using Protocol;
using Server;
using Tables;

namespace Tests;

/// <summary>
/// A game that stands before the real server, without a window. Both share one clock and one data folder.
/// Its world is kind (replies at once, even frames, a date that stands still) until it is given a <see cref="Rough"/>.
/// </summary>
public sealed class AccountGame : IDisposable
{
    public sealed class Screen : Component;

    const string DeviceId = "7e57e27e57e27e57e27e57e27e57e200";
    const string Memory = "/dev/shm";

    readonly List<string> faults = [];
    readonly int seed = 1; // of the dice, the game's and the server's
    GameServer server = null!;
    Wire wire = null!;

    public string Folder { get; } = NewFolder();
    public World World { get; private set; } = null!;
    public Screen Host { get; private set; } = null!;

    /// <summary>The date of game and server. It may be set back. In a rough world it runs with the frames.</summary>
    public DateTime Now { get; set; } = new(2026, 3, 10, 12, 0, 0);

    /// <summary>From now on, also after a restart, frames are uneven and replies late and out of order.</summary>
    public Rough? Rough { get; set; }

    /// <summary>
    /// Seconds that the reply to a command takes; null leaves it to the world. The server acts at once.
    /// </summary>
    public Func<ServerCommand, double?>? Delay;

    /// <summary>Changes the text of what the server answers.</summary>
    public Func<ServerCommand, string, string>? Tamper;

    /// <summary>
    /// What comes back in place of the server's answer. "IsLost": the server has the command all the same.
    /// </summary>
    public Func<ServerCommand, (WebAnswer Answer, bool IsLost)?>? Disturb;

    /// <summary>Hears each command that the server answered, with the code: its own number or a refusal's.</summary>
    public Action<ServerCommand, int>? Answered;

    /// <summary>No reply and no delivery is on its way.</summary>
    public bool IsQuiet => wire.IsQuiet;

    public static ServerSystem Send => ServerSystem.Instance;

    public AccountGame(bool isSignedIn = true, int seed = 1)
    {
        this.seed = seed;
        File.WriteAllText(Path.Combine(Folder, "device.txt"), DeviceId);
        StartWorld();
        if (isSignedIn)
            SignInAndLoad();
    }

    AccountGame(AccountGame original, string save)
    {
        Now = original.Now;
        using (var database = new SqliteConnection($"Data Source={original.Folder}/accounts.db;Pooling=false"))
        {
            database.Open();
            new SqliteCommand($"VACUUM INTO '{Folder}/accounts.db'", database).ExecuteNonQuery();
        }
        StartWorld();
        Preferences.Instance.Set("AppData", save);
        SignInAndLoad();
    }

    /// <summary>
    /// Asks a second game, which signs in to a copy of this server with a copy of this save. This game notices nothing.
    /// </summary>
    public T AskAFreshGame<T>(Func<T> question)
    {
        var save = Json.Write(AppData.Instance);
        // Each game needs a thread of its own.
        return Task.Factory.StartNew(Ask, TaskCreationOptions.LongRunning).GetAwaiter().GetResult();

        T Ask()
        {
            using var fresh = new AccountGame(this, save);
            return question();
        }
    }

    /// <summary>A short cut to a new start: signed in and loaded, without the loading scene.</summary>
    public void Restart(bool isKilled = false)
    {
        if (!isKilled)
            AppData.Instance.OnQuitSave();
        var saved = Preferences.Instance.Text("AppData");
        EndWorld();
        StartWorld();
        if (saved != null)
            Preferences.Instance.Set("AppData", saved);
        SignInAndLoad();
    }

    /// <summary>
    /// Ends the program at this very moment and leaves a new, empty world on the same folder.
    /// A killed game keeps only what it had written before.
    /// </summary>
    public void Close(bool isKilled)
    {
        if (!isKilled)
            Application.Instance.Quit();
        // A game that took the short cut has no files of its own yet.
        if (Device.Instance.DataFolder == null)
            File.WriteAllText(
                Path.Combine(Folder, "preferences.json"),
                Json.Write(Inside.Field<object>(Preferences.Instance, "values"))
            );
        EndWorld();
        StartWorld();
    }

    /// <summary>Opens the loading scene, as the window does.</summary>
    public void OpenLoadingScene() => LoadingScene.Open(Folder, server.Url);

    // The server waits for the disk after each command, so its folder lies in memory where the system offers that.
    static string NewFolder() =>
        Directory.Exists(Memory)
            ? Directory.CreateDirectory(Path.Combine(Memory, $"account{Guid.NewGuid():N}")).FullName
            : Directory.CreateTempSubdirectory("account").FullName;

    void StartWorld()
    {
        server = GameServer.Start(Folder, seed: seed, isTest: true, time: new TestTime(() => new DateTimeOffset(Now)));
        server.Log = faults.Add;
        World = World.Start();
        Chances.Instance.Seed(seed);
        World.Clock.Device = () => new DateTimeOffset(Now);
        wire = new Wire(World, () => Rough?.NextDelay() ?? 0);
        Web.Instance.Transport = Exchange;
        Host = new SceneObject("screen").Add<Screen>();
        World.Keep(Host.Object);
    }

    void EndWorld()
    {
        if (Device.Instance.DataFolder != null)
            Inside.Field<Task>(Preferences.Instance, "writer").Wait();
        World.Dispose();
        server.Dispose();
    }

    void SignInAndLoad()
    {
        CommonParam.Instance.isOpenTAStatistics = true;
        CommonParam.Instance.Settings = server.Settings;
        CommonParam.Instance.UseServer(server.Url);
        Send.SetServerURL(Enums.PublisherType.Tembry, Enums.ServerURLType.Test, false, "");
        Send.SetUserName(DeviceId);
        KV.Init();
        SignIn();
        ShopDataMgr.Instance.LoadingLocalPositionData();
        LoadAll();
    }

    Task<WebAnswer> Exchange(string url, byte[]? request)
    {
        wire.AwaitConfirmation();
        var path = new Uri(url).PathAndQuery;
        if (!int.TryParse(path[1..], out var number))
        {
            var (status, file) = server.Answer(request == null ? "GET" : "POST", path, request);
            if (request != null)
                wire.CollectPushed();
            return wire.Carry(new(status == 200 ? null : $"HTTP {status}", file), Rough?.NextDelay() ?? 0);
        }

        var command = (ServerCommand)number;
        var other = Disturb?.Invoke(command);
        var answer = other is { IsLost: false } ? null : Answer(command, request!);
        if (command == ServerCommand.GetGooglePayFinish)
            wire.CollectPushed();
        return wire.Carry(other?.Answer ?? answer!, Delay?.Invoke(command) ?? Rough?.NextDelay() ?? 0);
    }

    WebAnswer Answer(ServerCommand command, byte[] request)
    {
        var (status, reply) = server.Answer("POST", $"/{(int)command}", request);
        Assert.True(status == 200, string.Join("\n", faults));
        var text = ServerEnvelope.ReadReply(reply)!;
        Answered?.Invoke(command, text.OpCode!.Value);
        if (Tamper == null || text.Body == "")
            return new(null, reply);
        var crypt = server.Settings.Crypt();
        var body = Tamper(command, crypt.AesDecrypt(text.Body));
        return new(null, ServerEnvelope.Reply(text.OpCode!.Value, crypt.AesEncrypt(body), ""));
    }

    /// <summary>Frames for so many seconds, as even as the world is.</summary>
    public void Play(double seconds)
    {
        wire.AwaitConfirmation();
        if (Rough == null)
            World.Advance(seconds);
        else
            Rough.Play(World, seconds, frame => Now += TimeSpan.FromSeconds(frame));
    }

    /// <summary>Until all replies are there. In a kind world no time passes.</summary>
    public void Settle()
    {
        World.Step(0);
        for (var frames = 0; !IsQuiet; frames++)
        {
            Assert.True(frames < 10_000, "game and server never stop talking");
            Play(1 / 60.0);
        }
    }

    /// <summary>The date jumps, forwards or back, under the open game. Nobody signs in.</summary>
    public void Pass(TimeSpan time) => Now += time;

    public void SignIn()
    {
        Send.SignIn(Host, LoadingDataMgr.Instance.LogIn, null);
        Settle();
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

    public void LoadAll()
    {
        foreach (var (_, ask) in Loaders)
            ask(Host);
        Settle();
    }

    // A press of a button: what it does with the answer runs only when the server accepted it.
    public bool Do(Func<Action<Json>, WebRequest> send, Action<Json> book)
    {
        var isAccepted = false;
        send(reply =>
        {
            isAccepted = true;
            book(reply);
        });
        Settle();
        return isAccepted;
    }

    // A gift from nowhere, on the server and on the device.
    public void Grant(int id, int num)
    {
        Send.GameData_Add(Host, null, id, num);
        Settle();
        ProbabilityDropMgr.Instance.ItemObtain(new() { itemId = id, number = num }, "test");
    }

    // An order and its payment.
    public bool Pay(int payId)
    {
        var orderId = 0;
        if (!Do(cb => Send.CreatePayOrder(Host, cb, payId), reply => orderId = reply["orderId"].Int))
            return false;
        var receipt = new Receipt("S" + orderId, "iap_" + payId).ToText();
        Send.GetGooglePayFinish(Host, null, receipt, Receipt.Sign(receipt, server.Settings.StoreKey), orderId);
        Settle();
        return true;
    }

    static readonly Type[] models =
    [
        .. typeof(PlayerDataMgr)
            .Assembly.GetTypes()
            .Where(type =>
                type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(Model<>)
            ),
    ];

    public static IEnumerable<object> Models() =>
        models.Select(type => type.BaseType!.BaseType!.GetProperty("Instance")!.GetValue(null)!);

    // All that the models hold, a line for each field.
    public static Dictionary<string, string> Snapshot()
    {
        var fields = new Dictionary<string, string>();
        foreach (var model in Models())
        {
            var type = model.GetType();
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                if (
                    !field.FieldType.IsSubclassOf(typeof(Delegate))
                    && !field.FieldType.IsSubclassOf(typeof(SceneObject))
                    && !field.FieldType.IsSubclassOf(typeof(AbstractConfig))
                )
                    fields[$"{type.Name}.{Inside.NameOf(field)}"] = Json.Write(field.GetValue(model));
        }
        return fields;
    }

    public void Dispose()
    {
        var errors = World.Log.Errors.ToList();
        EndWorld();
        Directory.Delete(Folder, true);
        Assert.True(errors.Count == 0, string.Join("\n", errors));
        Assert.Empty(faults);
    }
}
