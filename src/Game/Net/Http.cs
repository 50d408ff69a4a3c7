using System.Text;
using Engine;

namespace Game;

/// <summary>Hosts the routines of code that has no object of its own, over every change of scene.</summary>
public sealed class CoroutineHelper : Component
{
    [ThreadStatic]
    static CoroutineHelper? _instance;

    /// <summary>The host. It is made at the first use.</summary>
    public static CoroutineHelper GetInstance()
    {
        if (_instance is { Exists: true })
            return _instance;
        var home = new SceneObject(nameof(CoroutineHelper));
        World.Current.Keep(home);
        Singles.OnForget(() => _instance = null);
        return _instance = home.Add<CoroutineHelper>();
    }

    /// <summary>Ends the host. What still runs on it is abandoned and never calls back.</summary>
    public void Dispose()
    {
        _instance = null;
        Object.Destroy();
    }
}

/// <summary>Downloads from any address. The callback hears once: the download, or null when it failed.</summary>
public sealed class Http : Single<Http>
{
    /// <summary>Downloads what stands at an address.</summary>
    public static void Get(string url, Action<WebAnswer?> onReceive) =>
        Web.Get(CoroutineHelper.GetInstance(), url, answer => Receive(url, answer, onReceive));

    public static void Post(string url, string data, Action<WebAnswer?> onReceive) =>
        Post(url, Encoding.UTF8.GetBytes(data), onReceive);

    public static void Post(string url, byte[] bytes, Action<WebAnswer?> onReceive) =>
        Web.Post(CoroutineHelper.GetInstance(), url, bytes, answer => Receive(url, answer, onReceive));

    public static void Post(string url, IReadOnlyDictionary<string, string> form, Action<WebAnswer?> onReceive) =>
        Web.PostForm(CoroutineHelper.GetInstance(), url, form, answer => Receive(url, answer, onReceive));

    static void Receive(string url, WebAnswer answer, Action<WebAnswer?> onReceive)
    {
        if (answer.Error != null)
            World.Current.Log.Info($": url: {url}  error: {answer.Error}");
        onReceive(answer.Error == null ? answer : null);
    }
}
