using System.Text.Json.Nodes;

namespace Tests;

// Whatever the player does, the account in the game stays the one on the server.
public sealed class AccountTests : IDisposable
{
    readonly AccountGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void After_every_kind_of_button_the_game_holds_what_the_server_holds()
    {
        // Enough for whatever comes.
        (int, int)[] gifts =
        [
            (1, 200000),
            (2, 5000000),
            (3, 30),
            (4, 30),
            (5, 100),
            (7, 4000),
            (9, 150),
            (10, 30),
            (11, 300),
            (12, 5000),
            (13, 20000),
            (16, 30),
            (17, 30),
            (101, 500),
            (104, 500),
            (301, 200),
            (302, 100),
            (303, 40),
            (30103, 60),
            (30203, 60),
            (402, 2),
            (40103, 1),
            (20102, 7),
            (1010101, 4),
            (1040102, 3),
        ];
        foreach (var (id, num) in gifts)
            game.Grant(id, num);
        game.LoadAll();

        var buttons = new Buttons(game).All;
        var left = buttons.Select(button => button.Name).ToHashSet();
        var random = new Random(3);

        // What other buttons wait for.
        string[] first =
        [
            "week card",
            .. Repeat(60, "hero level"),
            .. Repeat(40, "chest"),
            .. Repeat(5, "run"),
            .. Repeat(40, "daily task"),
            .. Repeat(
                8,
                [.. Repeat(2, "box stage"), .. Repeat(20, "timed box"), .. Repeat(3, "pet dissolved"), "golden egg"]
            ),
        ];
        foreach (var name in first)
            Press(buttons.First(button => button.Name == name));

        for (var i = 1; left.Count > 0 || game.Accepted < 200; i++)
        {
            Assert.True(i < 3000, $"never accepted: {string.Join(", ", left)}");
            Press(
                Any(i % 2 == 0 && left.Count > 0 ? [.. buttons.Where(button => left.Contains(button.Name))] : buttons)
            );
            if (i % 200 != 0)
                continue;
            game.Pass(TimeSpan.FromHours(20));
            game.SignIn();
            game.LoadAll();
        }

        var before = HeldAccount.Read();
        game.Restart();
        Assert.True(HeldAccount.Differences(HeldAccount.Read(), before) is var lost && lost == "", lost);

        static string[] Repeat(int times, params string[] names) =>
            [.. Enumerable.Repeat(names, times).SelectMany(name => name)];

        (string Name, Func<bool> Press) Any((string, Func<bool>)[] of) => of[random.Next(of.Length)];

        void Press((string Name, Func<bool> Press) button)
        {
            if (!button.Press() || !left.Remove(button.Name) && game.Accepted % 10 != 0)
                return;
            var held = HeldAccount.Read();
            game.SignIn();
            game.LoadAll();
            Assert.True(
                HeldAccount.Differences(held, HeldAccount.Read()) is var problem && problem == "",
                $"{button.Name}\n{problem}"
            );
        }
    }

    // Every number of the reply is new, and one key is missing.
    [Fact]
    public void A_reply_that_is_not_whole_changes_nothing_and_is_logged_once()
    {
        foreach (var (name, ask) in AccountGame.Loaders.Append(("sign-in", _ => game.SignIn())))
        {
            var key = 0;
            var isLast = false;
            var refused = 0;
            game.Tamper = (_, body) =>
            {
                var reply = JsonNode.Parse(body)!;
                Raise(reply);
                var keys = Keys(reply).ToList();
                isLast = key == keys.Count - 1;
                keys[key].Of.Remove(keys[key].Name);
                return reply.ToJsonString();
            };
            for (; !isLast; key++)
            {
                var before = AccountGame.Snapshot();
                ask(game.Host);
                game.World.Step(0);
                var errors = game.World.Log.Errors.ToList();
                game.World.Log.Clear();
                if (errors.Count == 0)
                {
                    // One that may be missing.
                    var tamper = game.Tamper;
                    game.Tamper = null;
                    game.SignIn();
                    game.LoadAll();
                    game.Tamper = tamper;
                    continue;
                }
                refused++;
                Assert.True(
                    errors.Count == 1 && errors[0].Contains(nameof(FormatException)),
                    $"{name}: {string.Join("\n", errors)}"
                );
                Assert.True(
                    AccountGame
                        .Snapshot()
                        .Where(field => field.Value != before[field.Key])
                        .Select(field => field.Key)
                        .ToList()
                        is { Count: 0 },
                    $"{name}, key {key} changed something: {errors[0]}"
                );
            }
            Assert.True(refused > 0, name);
        }
        game.Tamper = null;

        static IEnumerable<(JsonObject Of, string Name)> Keys(JsonNode? node) =>
            node switch
            {
                JsonObject record => record
                    .Select(field => (record, field.Key))
                    .Concat(record.SelectMany(field => Keys(field.Value))),
                JsonArray { Count: > 0 } list => Keys(list[^1]),
                _ => [],
            };

        static void Raise(JsonNode? node)
        {
            if (node is JsonObject record)
                foreach (var (name, value) in record.ToList())
                    if (value is JsonValue number && number.TryGetValue<int>(out var old))
                        record[name] = old + 1;
                    else
                        Raise(value);
            else if (node is JsonArray list)
                foreach (var item in list)
                    Raise(item);
        }
    }
}
