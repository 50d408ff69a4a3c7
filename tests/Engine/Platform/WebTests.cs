using System.Net;
using System.Net.Sockets;
using Engine;

namespace Tests;

public sealed class WebTests : IDisposable
{
    sealed class Host : Component;

    readonly World world = World.Start();
    readonly List<string> sent = [];
    readonly Func<string, byte[]?, Task<WebAnswer>> realTransport = Web.Instance.Transport;
    int heard;

    public WebTests() =>
        Web.Instance.Transport = (url, _) =>
        {
            sent.Add(url);
            return Task.FromResult(new WebAnswer(Error: null, []));
        };

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("change", "change", 1, true)]
    [InlineData("change", "change", 3, false)]
    [InlineData("question", "question", 3, false)]
    [InlineData("change", "question", 14, true)]
    [InlineData("change", "question", 16, false)]
    public void A_post_waits_for_the_one_before_it_unless_that_hangs(
        string first,
        string second,
        double seconds,
        bool waits
    )
    {
        var host = new SceneObject("host").Add<Host>();
        var slow = new TaskCompletionSource<WebAnswer>();
        Web.Instance.Transport = (url, _) =>
            url == "slow" ? slow.Task : Task.FromResult(new WebAnswer(Error: null, []));
        var answers = new List<string>();
        Web.Post(host, "slow", [], _ => answers.Add("slow"), isQuestion: first == "question");
        Web.Post(host, "quick", [], _ => answers.Add("quick"), isQuestion: second == "question");

        world.Advance(seconds);
        slow.SetResult(new(Error: null, []));
        world.Advance(.1);
        Assert.Equal(waits ? "slow quick" : "quick slow", string.Join(' ', answers));
    }

    [Fact]
    public void A_list_that_a_change_has_overtaken_is_asked_for_again()
    {
        var host = new SceneObject("host").Add<Host>();
        var quick = Web.Instance.Transport;
        var old = new TaskCompletionSource<WebAnswer>();
        var answers = new List<string?>();
        Web.Instance.Transport = (_, _) => old.Task;
        Web.Post(
            host,
            "list",
            [],
            answer => answers.Add(answer.Text == "" ? "new list" : answer.Text),
            isQuestion: true
        );
        Web.Instance.Transport = quick;
        Web.Post(host, "purchase", [], _ => answers.Add("bought"));

        world.Advance(3);
        old.SetResult(new(Error: null, [.. "old list"u8]));
        world.Advance(.1);

        Assert.Equal(["bought", "new list"], answers);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_gain_that_hangs_is_booked_once_whether_or_not_a_later_list_holds_it(bool hangsOnItsWayBack)
    {
        var host = new SceneObject("host").Add<Host>();
        var gain = new TaskCompletionSource<WebAnswer>();
        var onServer = hangsOnItsWayBack ? 10 : 0;
        var onDevice = 0;
        Web.Instance.Transport = (url, _) =>
            url == "gain" ? gain.Task : Task.FromResult(new WebAnswer(Error: null, [(byte)onServer]));
        Web.Post(host, "gain", [], _ => onDevice += 10);
        Web.Post(host, "list", [], answer => onDevice = answer.Bytes[0], isQuestion: true);

        world.Advance(5);
        onServer = 10;
        gain.SetResult(new(Error: null, []));
        world.Advance(.1);

        Assert.Equal((10, false), (onDevice, Web.Instance.IsBusy));
    }

    [Fact]
    public void A_post_leaves_only_when_the_one_before_it_is_answered_or_hangs()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var url = $"http://{server.LocalEndpoint}/";
        var waited = System.Diagnostics.Stopwatch.StartNew();
        _ = realTransport(url, []);
        _ = realTransport(url, []);

        using var neverAnswered = Accept();
        using var second = Accept();
        Assert.True(waited.Elapsed.TotalSeconds > 1.9);

        Socket Accept()
        {
            Assert.True(server.Server.Poll(Arrival.Patience, SelectMode.SelectRead));
            return server.AcceptSocket();
        }
    }

    [Theory]
    [InlineData("stays", 1, 1)]
    [InlineData("hidden before the answer", 1, 0)]
    [InlineData("hidden and shown again", 1, 0)]
    [InlineData("hidden from the start", 0, 0)]
    public void Only_a_host_that_stays_hears_the_answer(string host, int requests, int answers)
    {
        var place = new SceneObject("screen", parent: null, active: host != "hidden from the start");
        var request = Web.Get(place.Add<Host>(), "http://x", _ => heard++);
        Assert.Equal(0, heard); // never inside the call
        if (host.StartsWith("hidden"))
            place.Hide();
        if (host.EndsWith("again"))
            place.Show();

        world.Advance(0.1);

        Assert.Equal((requests, answers, false), (sent.Count, heard, request.IsRunning));
    }
}
