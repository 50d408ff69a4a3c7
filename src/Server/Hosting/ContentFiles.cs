using System.Web;
using Tables;

namespace Server;

/// <summary>The plain files that the game asks for before it signs in.</summary>
public sealed class ContentFiles(GameServer server)
{
    const string Documents = "/Rouge/Version/",
        Bundles = "/Rouge/Android/";

    // The same folder holds the server's own lists, with the gift codes: those are nobody's business.
    static readonly string[] published = ["Bulletin", "AssetVersion", "PopupConfig"];

    /// <summary>Answers a GET: a document, a bundle or, on a test server, a change of the clock.</summary>
    public (int Status, byte[] Body) Answer(string address)
    {
        var uri = new Uri("http://server" + address);
        var path = uri.LocalPath;
        var name = Path.GetFileNameWithoutExtension(path);
        if (path == "/setTime" && server.IsTest)
            return SetTime(HttpUtility.ParseQueryString(uri.Query)["dateString"]);
        if (path.StartsWith(Documents) && published.Contains(name))
            return (200, File.ReadAllBytes(Document(name)));
        if (path.StartsWith(Bundles) && name == "config")
            return (200, TableBundle.Pack(Shipped.Content));
        if (path.StartsWith(Bundles) && name == "prefabconfig")
            return (200, PrefabBundle.Pack(Shipped.Content));
        return (404, []);
    }

    static string Document(string name) => Path.Combine(Shipped.Content, "server", name + ".json");

    (int, byte[]) SetTime(string? local)
    {
        if (local == null)
            server.Clock.Set(null);
        else if (!Clock.TryRead(local, out var time))
            return (400, []);
        else
            server.Clock.Set(time);
        return (200, "ok"u8.ToArray());
    }
}
