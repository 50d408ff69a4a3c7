using Desktop;
using Protocol;
using Server;

// dotnet run --project src/Desktop -- --data DIR --server URL
string? Option(string name) =>
    Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

var folder = Path.GetFullPath(Option("--data") ?? ServerSettings.UsualFolder);
try
{
    // The player's own server, unless one runs elsewhere. It starts while the window opens.
    var server = Option("--server") == null ? Task.Run(() => GameServer.Start(folder)) : null;
    using var window = new Window();
    using var running = server?.GetAwaiter().GetResult();
    window.Play(folder, Option("--server") ?? running!.Url);
    return 0;
}
catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or ArgumentException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
