using System.Text;
using Engine;
using Game;
using Protocol;

namespace Tests;

// A game in front of a server that says what the test wants.
public sealed class FakeServer : IDisposable
{
    public sealed class Screen : Component;

    public static readonly AES_Crypt Crypt = new("0123456789abcdef", "fedcba9876543210");

    public readonly World World = World.Start();
    public readonly Screen Host;
    public readonly List<(string Url, RequestText Envelope)> Requests = [];
    public readonly List<string> Shown = [];

    // The content server's, by the last part of their address.
    public readonly Dictionary<string, string> Files = [];

    public Func<int, WebAnswer> Answer = opCode => Reply(opCode, "");

    public FakeServer()
    {
        CommonParam.Instance.Settings = new() { AesKey = "0123456789abcdef", AesVector = "fedcba9876543210" };
        CommonParam.Instance.UseServer("http://server");
        ServerSystem.Instance.SetServerUrl("tok", "http://game", "127.0.0.1:8010");
        LanguageMgr.Instance.languageId = 2;
        Notices.Instance.Toast = Shown.Add;
        Notices.Instance.SessionExpired = () => Shown.Add("sign in again");
        Web.Instance.Transport = (url, body) =>
        {
            if (body == null) return Task.FromResult(Files.TryGetValue(url[(url.LastIndexOf('/') + 1)..], out var file) ? Text(file) : new("404", []));
            var envelope = ServerEnvelope.ReadRequest(body)!;
            Requests.Add((url, envelope));
            return Task.FromResult(Answer(envelope.OpCode));
        };
        Host = new SceneObject("screen").Add<Screen>();
    }

    public static WebAnswer Reply(int opCode, string data, string message = "") =>
        new(null, ServerEnvelope.Reply(opCode, data == "" ? "" : Crypt.AesEncrypt(data), message));

    public static WebAnswer Text(string text) => new(null, Encoding.UTF8.GetBytes(text));

    public string Sent => Crypt.AesDecrypt(Requests[^1].Envelope.Body);

    public void Dispose() => World.Dispose();
}
