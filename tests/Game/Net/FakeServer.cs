/*
 * Runs the game's network code without a network, by replacing Web.Instance.Transport with a
 * function that answers from memory. A call without a body is a download and is served from Files,
 * a payment report gets Reported, and anything else is opened as an envelope, kept in Requests and
 * answered by Answer. Messages for the player are gathered in Shown. Tests set Files, Reported or
 * Answer, send from Host, advance World and then look at what was recorded.
 */
using System.Text;
using Engine;
using Game;
using Protocol;

namespace Tests;

// A game in front of a server that says what the test wants.
public sealed class FakeServer : IDisposable
{
    public sealed class Screen : Component;

    // A new player's sign-in reply.
    public const string Account = """
        {"gold":300,"diamonds":100,"silverKeyCnt":1,"goldKeyCnt":0,"skillCnt":0,"xBoxKeyCnt":0,"petBoxKey":0,"expr":0,"lv":1,
        "stage":{"maxStage":1,"stageId":1,"stageList":[]},"talent":[],"id":"100001","avatar":0,"avatarFrame":0,"nickName":"Player100001",
        "nickNameUpdateTime":"0","nickNameUpdateTimes":0,"registerTime":"1735689600000","maxStrength":30,"strength":30,"strengthSeconds":0,
        "buyStrengthAdCnt":5,"buyDiamondCnt":5,"equipment":[],"cntWuQiQuan":0,"cntXiangLianQuan":0,"cntShouTaoQuan":0,"cntYiFuQuan":0,
        "cntYaoDaiQuan":0,"cntXieZiQuan":0,"day7TaskRemainTime":604800,"newUserGuide":"","sBoxContinueSeconds":604800,"dayNum":1,"state":0,
        "socketServer":"127.0.0.1:8010","httpServer":"http://127.0.0.1:8080","session":"3f2a9c","serverGroup":"A","storyId":0,"tujian":[],
        "boxStage":{"lvUpCnt":0,"adsFastCnt":0,"baodiBoxId":503,"baodiCnt":9,"boxList":[],"eggCnt":0,"eggRefreshSeconds":604800,"openEggCnt":0},
        "tryEqt":{"eqtId":0,"isUse":0,"eqtList":[]},"boxActivityStart":"1735516800000","boxActivityEnd":"1736726400000",
        "openReward":{"chances":0,"collectionDays":0,"hasRestarted":false,"pickupStatus":1,"pickupValues":[],"items":[]},
        "temporaryEnhance":{"times":0},"firstRechargeState":0,"moduleIdList":[]}
        """;

    /// <summary>
    /// Key and vector must equal those given to CommonParam in the constructor, or neither side
    /// could read the other's bodies.
    /// </summary>
    public static readonly AES_Crypt Crypt = new("0123456789abcdef", "fedcba9876543210");

    /// <summary>
    /// Field initialisers run before the constructor body, so the world has started by the time the
    /// singletons are set up below.
    /// </summary>
    public readonly World World = World.Start();
    public readonly Screen Host;
    public readonly List<(string Url, RequestText Envelope)> Requests = [];
    public readonly List<string> Shown = [];

    // The content server's, by the last part of their address.
    public readonly Dictionary<string, string> Files = [];

    public string Reported = "{}"; // the answer to a payment that the store reports

    /// <summary>
    /// Looked up again at each command, so a test may change it between two requests. Left alone,
    /// it accepts a command by returning its own code with an empty body.
    /// </summary>
    public Func<int, WebAnswer> Answer = opCode => Reply(opCode, "");

    public FakeServer()
    {
        CommonParam.Instance.Settings = new() { AesKey = "0123456789abcdef", AesVector = "fedcba9876543210" };
        CommonParam.Instance.UseServer("http://server");
        ServerSystem.Instance.SetServerUrl("tok", "http://game", "127.0.0.1:8010");
        LanguageMgr.Instance.languageId = 2;
        Notices.Instance.Toast.Add(Shown.Add);
        Notices.Instance.Hint.Add(Shown.Add);
        Notices.Instance.SessionExpired.Add(() => Shown.Add("sign in again"));
        Web.Instance.Transport = (url, body) =>
        {
            if (body == null)
                return Task.FromResult(
                    Files.TryGetValue(url[(url.LastIndexOf('/') + 1)..], out var file) ? Text(file) : new("404", [])
                );
            // Payment reports are answered in plain text and do not appear in Requests.
            if (url.EndsWith(Receipt.ReportPath))
                return Task.FromResult(Text(Reported));
            var envelope = ServerEnvelope.ReadRequest(body)!;
            Requests.Add((url, envelope));
            return Task.FromResult(Answer(envelope.OpCode));
        };
        Host = new SceneObject("screen").Add<Screen>();
    }

    /// <summary>
    /// Empty data stays an empty body and is not encrypted, which is how a reply without data looks
    /// to the game.
    /// </summary>
    public static WebAnswer Reply(int opCode, string data, string message = "") =>
        new(null, ServerEnvelope.Reply(opCode, data == "" ? "" : Crypt.AesEncrypt(data), message));

    public static WebAnswer Text(string text) => new(null, Encoding.UTF8.GetBytes(text));

    public string Sent => SentAt(^1);

    /// <summary>
    /// Decrypts the body as the game sent it. Before any command has been sent there is nothing to
    /// index, and this throws.
    /// </summary>
    public string SentAt(Index index) => Crypt.AesDecrypt(Requests[index].Envelope.Body);

    public void Dispose() => World.Dispose();
}
