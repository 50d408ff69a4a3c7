using Protocol;
using Server;

// dotnet run --project src/Server -- --data DIR --port N
string? Option(string name) =>
    Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

var folder = Option("--data") ?? ServerSettings.UsualFolder;
if (Option("--port") is { } text && !int.TryParse(text, out _))
    return Fail($"--port takes a number, not {text}");

try
{
    using var server = GameServer.Start(
        folder,
        Option("--port") is { } port ? int.Parse(port) : null,
        isTest: args.Contains("--test")
    );
    Console.WriteLine($"The game server listens on {server.Url} and keeps its accounts in {folder}. Ctrl+C ends it.");
    server.WaitForShutdown();
    return 0;
}
catch (Exception e) when (e is IOException or ArgumentException or UnauthorizedAccessException)
{
    return Fail(e.Message);
}

static int Fail(string message)
{
    Console.Error.WriteLine(message);
    return 1;
}
