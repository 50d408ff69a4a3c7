/*
 * Checks that the game refuses an incomplete server reply as a whole. For each loader, and for
 * sign-in, it repeats the request with another key missing each time and compares snapshots of the
 * models taken before and after. A key whose absence causes no error counts as optional, and the
 * account is then loaded again from true replies.
 */
using System.Text.Json.Nodes;

namespace Tests;

public sealed class AccountTests : IDisposable
{
    readonly AccountGame game = new();

    public void Dispose() => game.Dispose();

    // Every number of the reply is new, and one key is missing.
    [Fact]
    public void A_reply_that_is_not_whole_changes_nothing_and_is_logged_once()
    {
        foreach (var (name, ask) in AccountGame.Loaders.Append(("sign-in", _ => game.SignIn())))
        {
            var key = 0;
            var isLast = false;
            var refused = 0;
            // Numbers are raised before the key is removed. If the game stored even part of the
            // spoilt reply, the snapshot would show it.
            game.Tamper = (_, body) =>
            {
                var reply = JsonNode.Parse(body)!;
                Raise(reply);
                var keys = Keys(reply).ToList();
                // The number of keys is known only from the reply, so the loop learns here when to
                // stop. With three keys it runs for 0, 1 and 2.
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
                // The raised numbers were accepted, so the models now hold false values. Tamper is
                // set aside while the account is reloaded, which also leaves isLast as it was.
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
                // One missing key must give one logged FormatException, not a chain of later
                // errors.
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
            // If no key were required, the checks above would never have run for this loader.
            Assert.True(refused > 0, name);
        }
        game.Tamper = null;

        // Lists an object's own keys, then those of its values, and looks only into the last
        // element of an array. For {"a":1,"b":[{"c":2},{"c":3}]} it gives a, b and the second c.
        // The elements before the last stay whole, so a reader that stores while it reads is
        // caught.
        static IEnumerable<(JsonObject Of, string Name)> Keys(JsonNode? node) =>
            node switch
            {
                JsonObject record => record
                    .Select(field => (record, field.Key))
                    .Concat(record.SelectMany(field => Keys(field.Value))),
                JsonArray { Count: > 0 } list => Keys(list[^1]),
                _ => [],
            };

        // Adds one to the whole numbers that are fields of an object. Fractions, texts and numbers
        // standing directly in an array stay as they are. The fields are copied to a list first
        // because the object is written to during the loop.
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
