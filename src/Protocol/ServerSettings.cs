using System.Security.Cryptography;
using System.Text.Json;

namespace Protocol;

// The secrets of one installation, shared by its game, its server and its store. Made at the first start.
public sealed record ServerSettings
{
    const string Letters = "ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789";

    static readonly JsonSerializerOptions json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        WriteIndented = true,
    };

    // Where game and server keep their files unless they are told otherwise.
    public static string UsualFolder =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "ArenaRun");

    public string AesKey { get; init; } = RandomNumberGenerator.GetString(Letters, 16);
    public string AesVector { get; init; } = RandomNumberGenerator.GetString(Letters, 16);
    public string GuestPassword { get; init; } = RandomNumberGenerator.GetString("0123456789", 6);
    public string SocketPreamble { get; init; } = RandomNumberGenerator.GetString(Letters, 23);
    public string StoreKey { get; init; } = RandomNumberGenerator.GetString(Letters, 32); // signs receipts

    public AES_Crypt Crypt() => new(AesKey, AesVector);

    // Reads "settings.json" of the data folder; what it lacks is made and written down.
    public static ServerSettings Open(string folder)
    {
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, "settings.json");
        var before = File.Exists(path) ? File.ReadAllText(path) : "";
        var settings = Read(before) ?? new ServerSettings();
        var text = JsonSerializer.Serialize(settings, json);
        if (text == before)
            return settings;

        if (before != "")
            File.Copy(path, path + ".old", overwrite: true);
        File.WriteAllText(path + ".new", text);
        File.Move(path + ".new", path, overwrite: true);
        return settings;
    }

    static ServerSettings? Read(string text)
    {
        try
        {
            var settings = JsonSerializer.Deserialize<ServerSettings>(text, json);
            return
                settings
                    is {
                        AesKey.Length: 16,
                        AesVector.Length: 16,
                        SocketPreamble.Length: 23,
                        GuestPassword.Length: 6,
                        StoreKey.Length: > 0
                    }
                ? settings
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
