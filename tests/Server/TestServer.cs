using System.Net.Http.Headers;
using System.Text.Json;
using System.Text.Json.Nodes;
using Protocol;
using Server;

namespace Tests;

// A server with a data folder of its own, and one player on it who can send any command. Its clock stands still unless
// told.
public sealed class TestServer : IDisposable
{
    static readonly HttpClient http = new(new SocketsHttpHandler { MaxConnectionsPerServer = 64 });

    readonly string folder = Directory.CreateTempSubdirectory("server").FullName;
    readonly List<string> faults = [];

    public DateTimeOffset Time { get; set; } = new(new DateTime(2026, 3, 10, 12, 0, 0)); // a Tuesday
    public GameServer Server { get; private set; }
    public AES_Crypt Crypt { get; }
    public string Session { get; set; } = "";
    public JsonNode Account { get; private set; } = new JsonObject();

    public TestServer(int seed = 1)
    {
        Server = Start(seed);
        Crypt = Server.Settings.Crypt();
        SignIn();
    }

    GameServer Start(int seed)
    {
        var server = GameServer.Start(folder, time: new TestTime(() => Time), seed: seed, isTest: true);
        server.Log = line =>
        {
            lock (faults)
                faults.Add(line);
        };
        return server;
    }

    public void Restart()
    {
        Server.Dispose();
        Server = Start(seed: 2);
        SignIn();
    }

    public JsonNode SignIn(string userName = "tester")
    {
        Account = Ask(
            ServerCommand.Game_Register,
            new
            {
                userName,
                password = Server.Settings.GuestPassword,
                advId = "",
                extend = new { deviceOS = "Android" },
            }
        );
        Session = (string)Account["session"]!;
        return Account;
    }

    public byte[] Request(ServerCommand command, object? parameters = null) =>
        ServerEnvelope.Request(
            (int)command,
            command is ServerCommand.Game_Register or ServerCommand.Game_RegisterNew ? "" : Session,
            parameters == null ? "" : JsonSerializer.Serialize(parameters),
            Crypt
        );

    // Without a network, for tests of rules. No data: an empty reply or a refusal; the code tells.
    public (int Code, JsonNode? Data) Send(ServerCommand command, object? parameters = null)
    {
        var (status, body) = Server.Answer("POST", "/" + (int)command, Request(command, parameters));
        Assert.True(status == 200, string.Join("\n", faults));
        var reply = ServerEnvelope.ReadReply(body)!;
        return (reply.OpCode!.Value, reply.Body == "" ? null : JsonNode.Parse(Crypt.AesDecrypt(reply.Body)));
    }

    // The data of a command that must succeed.
    public JsonNode Ask(ServerCommand command, object? parameters = null)
    {
        var (code, data) = Send(command, parameters);
        Assert.True(code == (int)command, $"{command} was refused with {code}");
        return data!;
    }

    // Over HTTP, as the game does it.
    public async Task<ReplyText> Post(ServerCommand command, object? parameters = null) =>
        ServerEnvelope.ReadReply(await Post("/" + (int)command, Request(command, parameters)))!;

    public async Task<byte[]> Post(string address, byte[] body)
    {
        var content = new ByteArrayContent(body);
        content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        using var reply = await http.PostAsync(Server.Url + address, content);
        return await reply.Content.ReadAsByteArrayAsync();
    }

    public Task<string> Get(string address) => http.GetStringAsync(Server.Url + address);

    public void Grant(int id, int num) => Ask(ServerCommand.GameDataReset, new { command = 2, data = new { id, num } });

    public int Have(string balance) => (int)SignIn()[balance]!;

    public void Pass(TimeSpan time) => Time += time;

    public int Order(int payId) =>
        int.Parse((string)Ask(ServerCommand.CreatePayOrder, new { index = payId })["orderId"]!);

    // What the store hands to the game after a payment.
    public object Payment(int payId, int orderId, string? storeOrder = null)
    {
        var purchaseData = new Receipt(storeOrder ?? "S" + orderId, "iap_" + payId).ToText();
        return new
        {
            purchaseData,
            signature = Receipt.Sign(purchaseData, Server.Settings.StoreKey),
            orderId,
        };
    }

    public void Buy(int payId) => Ask(ServerCommand.GetGooglePayFinish, Payment(payId, Order(payId)));

    // The report of a run, as the game sends it. Null parameters: what the table gives for it.
    public static object RunReport(
        int stage,
        bool passed = true,
        int fightType = 1,
        int maxChallenge = 0,
        int kills = 3000,
        IdNum[]? items = null,
        int seconds = 360
    ) =>
        new[]
        {
            new
            {
                @event = 13,
                info = new
                {
                    fightType,
                    fightSecond = stage == 0 ? 0 : seconds,
                    killCount = stage == 0 ? 0 : kills,
                    maxWave = stage == 0 ? 0 : 100 * stage + 13,
                    stageId = stage,
                    items = (items ?? []).Select(item => new { item.id, item.num }),
                    useSkill = stage == 0 ? [] : new Dictionary<string, int> { ["6"] = 6, ["18"] = 3 },
                    isPass = passed && stage > 0 ? 1 : 0,
                    maxChallenge,
                    killBossCount = stage == 0 ? 0 : 2,
                    qiDaoCnt = 1,
                    fuShiCnt = 0,
                    yinBiShouCnt = 0,
                },
            },
        };

    // The report of a won run in the first box stage.
    public static object BoxReport(int gold = 700) =>
        new[]
        {
            new
            {
                @event = 32,
                info = new
                {
                    fightSecond = 300,
                    killCount = 2001,
                    maxWave = 4109,
                    stageId = 1,
                    isPass = 1,
                    goldNum = gold,
                    useSkill = new { },
                    killBossCount = 3,
                    qiDaoCnt = 0,
                    fuShiCnt = 0,
                    yinBiShouCnt = 0,
                },
            },
        };

    public void Win(int stage, int fightType = 1, int maxChallenge = 0)
    {
        if (fightType != 2)
            Ask(ServerCommand.Result, RunReport(0, fightType: fightType));
        Ask(ServerCommand.Result, RunReport(stage, fightType: fightType, maxChallenge: maxChallenge));
    }

    // Somebody who has nearly everything and has done a little of all.
    public static TestServer Veteran()
    {
        var server = new TestServer();
        foreach (
            var (id, num) in new[]
            {
                (1, 100_000),
                (2, 1_000_000),
                (3, 50),
                (4, 50),
                (5, 50),
                (6, 500),
                (7, 5000),
                (10, 50),
                (12, 10_000),
                (13, 100_000),
                (16, 50),
                (17, 50),
            }
        )
            server.Grant(id, num);
        foreach (var item in new[] { 101, 102, 103, 104, 105, 106, 302, 30103 })
            server.Grant(item, 1000);
        for (var stage = 1; stage <= 10; stage++)
            server.Win(stage);
        return server;
    }

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(folder, true);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
