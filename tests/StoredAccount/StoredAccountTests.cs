using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Game;
using Microsoft.Data.Sqlite;
using Tables;
using static Game.Holdings;
using static Game.Shown;

namespace Tests;

// Accounts are stored under the names of classes and fields, and what is not found under its name starts anew without a word.
// When these tests fail, a rename would empty a part of every player's account: keep the name, or read the old one too.
public sealed class StoredAccountTests : IDisposable
{
    const string DeviceId = "5f0c1d2e3a4b4c5d8e9f0a1b2c3d4e5f";
    static readonly DateTimeOffset lastPlayed = new(2026, 3, 11, 12, 0, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("stored").FullName;
    readonly List<(string Class, string Data)> states = [];

    public StoredAccountTests()
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(folder, "accounts.db")};Pooling=false");
        database.Open();
        new SqliteCommand(Stored("accounts.sql"), database).ExecuteNonQuery();
        using var rows = new SqliteCommand("SELECT name, data FROM state", database).ExecuteReader();
        while (rows.Read())
            states.Add((rows.GetString(0), rows.GetString(1)));

        File.WriteAllText(Path.Combine(folder, "device.txt"), DeviceId);
        File.WriteAllText(
            Path.Combine(folder, "preferences.json"),
            JsonSerializer.Serialize(new { AppData = Stored("AppData.json"), Key_Language = "2" })
        );
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static string Stored(string file) =>
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "StoredAccount", file));

    [Fact]
    public void The_server_reads_every_class_and_field_that_it_once_stored()
    {
        var options = new JsonSerializerOptions { IncludeFields = true };
        var classes = typeof(Server.GameServer).Assembly.GetTypes().ToLookup(type => type.Name);
        var lost = new List<string>();
        foreach (var (name, data) in states)
        {
            var type = classes[name].FirstOrDefault(type => type.GetConstructor([]) != null);
            var read = type == null ? null : JsonSerializer.Deserialize(data, type, options);
            lost.AddRange(Lost(name, JsonNode.Parse(data), JsonSerializer.SerializeToNode(read, options)));
        }
        Assert.True(lost.Count == 0, $"Every stored account would lose {string.Join(", ", lost)}");
    }

    [Fact]
    public void The_game_reads_every_field_of_an_old_local_save()
    {
        var text = Stored("AppData.json");
        var read = Json.Write(Json.Read<AppData>(text));
        Assert.Empty(Lost("AppData", JsonNode.Parse(text), JsonNode.Parse(read)));
    }

    // The paths of all that was stored and is not what was read. New fields may come.
    static IEnumerable<string> Lost(string path, JsonNode? stored, JsonNode? read) =>
        (stored, read) switch
        {
            (JsonObject old, JsonObject now) => old.SelectMany(field =>
                Lost($"{path}.{field.Key}", field.Value, now[field.Key])
            ),
            (JsonArray old, JsonArray now) when old.Count == now.Count => old.SelectMany(
                    (item, i) => Lost(path, item, now[i])
                )
                .Distinct(),
            _ => JsonNode.DeepEquals(stored, read) ? [] : [path],
        };

    [Fact]
    public void An_old_data_folder_signs_in_to_its_account()
    {
        var faults = new List<string>();
        using var server = Server.GameServer.Start(folder, time: new TestTime(() => lastPlayed));
        server.Log = faults.Add;
        Assert.Empty(server.Mended);
        using var world = World.Start();
        world.Clock.Device = () => lastPlayed;
        Web.Instance.Transport = Web.ExchangeNow;
        LoadingScene.Open(folder, server.Url);
        world.Advance(3);

        Assert.Empty(faults.Concat(world.Log.Errors));
        Assert.Equal(
            ("100001", 3, 6),
            (AppData.Instance.roleID, AppData.Instance.roleLevel, AppData.Instance.curChapterId)
        );
        Assert.Equal(65086, CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond));
        Assert.Equal((26, 15), (Bag.GetEquipmentDic().Count, Pets.GetAllPet().Count));
        Assert.True(Screens.IsShowByTip(UITipId.GameContiue), "the unfinished run is offered");
        Application.Instance.Quit();
    }
}
