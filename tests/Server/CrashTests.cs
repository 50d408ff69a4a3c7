using System.Diagnostics;
using System.Text.Json.Nodes;
using Protocol;

namespace Tests;

public class CrashTests
{
    static readonly HttpClient http = new();

    [Fact]
    public async Task A_killed_server_has_booked_every_answer_once()
    {
        var folder = Directory.CreateTempSubdirectory("crash").FullName;
        var random = new Random(3);
        var (answered, unanswered) = (0, 0);
        var gold = 0;
        try
        {
            for (var life = 0; life < 5; life++)
            {
                using var process = Start(folder, out var url);
                var settings = ServerSettings.Open(folder);
                var crypt = settings.Crypt();
                var account = (
                    await Send(
                        url,
                        crypt,
                        ServerCommand.Game_Register,
                        "",
                        $$"""{"userName":"u","password":"{{settings.GuestPassword}}","advId":"","extend":{ } }"""
                    )
                )!;
                if (life == 0)
                    gold = (int)account["gold"]!;
                Assert.InRange((int)account["gold"]! - gold, answered, answered + unanswered);

                var last = answered + random.Next(5, 200);
                var isOver = false; // nobody may ask anew then: the next server on the machine takes this one's port
                var end = Task.Run(() =>
                {
                    SpinWait.SpinUntil(() => answered >= last, Arrival.Patience);
                    isOver = true;
                    process.Kill();
                });
                await Task.WhenAll(
                    Enumerable
                        .Range(0, 4)
                        .Select(async _ =>
                        {
                            while (!isOver)
                                try
                                {
                                    await Send(
                                        url,
                                        crypt,
                                        ServerCommand.GameDataReset,
                                        (string)account["session"]!,
                                        """{"command":2,"data":{"id":2,"num":1}}"""
                                    );
                                    Interlocked.Increment(ref answered);
                                }
                                catch (HttpRequestException)
                                {
                                    Interlocked.Increment(ref unanswered);
                                    return;
                                }
                        })
                );
                await end;
                process.WaitForExit();
            }
            Assert.True(answered > 20);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    // As "dotnet run --project src/Server" does it.
    static Process Start(string folder, out string url)
    {
        var process = Process.Start(
            new ProcessStartInfo(
                "dotnet",
                ["exec", Path.Combine(AppContext.BaseDirectory, "Server.dll"), "--data", folder, "--test"]
            )
            {
                RedirectStandardOutput = true,
            }
        )!;
        var line = process.StandardOutput.ReadLine();
        url =
            line?.Split(' ').FirstOrDefault(word => word.StartsWith("http"))
            ?? throw new InvalidOperationException($"the server says \"{line}\"");
        return process;
    }

    static async Task<JsonNode?> Send(
        string url,
        AES_Crypt crypt,
        ServerCommand command,
        string session,
        string parameters
    )
    {
        using var reply = await http.PostAsync(
            $"{url}/{(int)command}",
            new ByteArrayContent(ServerEnvelope.Request((int)command, session, parameters, crypt))
        );
        var text = ServerEnvelope.ReadReply(await reply.Content.ReadAsByteArrayAsync())!;
        Assert.True(text.IsAccepted, $"{command}: {text.OpCode}");
        return text.Body == "" ? null : JsonNode.Parse(crypt.AesDecrypt(text.Body));
    }
}
