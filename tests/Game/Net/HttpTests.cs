/*
 * Follows downloads through Http.Get, from the call to the callback, when the scene or the host of
 * the running coroutines goes away.
 */
using Engine;
using Game;

namespace Tests;

public sealed class HttpTests : IDisposable
{
    readonly FakeServer server = new();
    readonly List<string?> heard = [];

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_download_outlives_the_scene_but_not_its_host()
    {
        server.Files["there"] = "text";
        // Both downloads start before the scene is left and still have to answer: a found file
        // with its text, a missing one with null.
        Http.Get("http://content/there", answer => heard.Add(answer?.Text));
        Http.Get("http://content/gone", answer => heard.Add(answer?.Text));
        server.World.LeaveScene();
        server.World.Advance(.1);
        Http.Get("http://content/there", answer => heard.Add("abandoned"));
        // With the host gone the third callback must not run, so "abandoned" may not turn up in
        // the list.
        CoroutineHelper.GetInstance().Dispose();
        server.World.Advance(.1);

        Assert.Equal(["text", null], heard);
        Assert.Contains(new LogLine(false, ": url: http://content/gone  error: 404"), server.World.Log.Lines);
    }
}
