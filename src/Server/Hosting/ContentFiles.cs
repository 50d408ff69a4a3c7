using System.Web;
using Tables;

namespace Server;

// The plain files that the game asks for before it signs in.
public sealed class ContentFiles(GameServer server)
{
    const string Documents = "/Rouge/Version/",
        Bundles = "/Rouge/Android/";

    public (int Status, byte[] Body) Answer(string address)
    {
        var uri = new Uri("http://server" + address);
        var name = Path.GetFileNameWithoutExtension(uri.LocalPath);
        return uri.LocalPath switch
        {
            "/setTime" when server.IsTest => SetTime(HttpUtility.ParseQueryString(uri.Query)["dateString"]),
            { } path when path.StartsWith(Documents) && File.Exists(Document(name)) => (
                200,
                File.ReadAllBytes(Document(name))
            ),
            { } path when path.StartsWith(Bundles) && name == "config" => (200, TableBundle.Pack(Shipped.Content)),
            _ => (404, []),
        };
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
