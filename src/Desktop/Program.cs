using Desktop;
using Protocol;
using Server;

var elsewhere = new CommandLine.Option(
    "--server",
    "URL",
    "plays against a server started alone; --data must name its folder, or one with a copy of its settings.json",
    text =>
        Uri.TryCreate(text, UriKind.Absolute, out var url) && url.Scheme == "http"
            ? null
            : $"takes an address such as http://127.0.0.1:8080, not {text}"
);
ParentConsole.Attach();
var options = new CommandLine("ArenaRun", CommandLine.Data, elsewhere, CommandLine.Test);
if (options.Read(args, Console.Out, Console.Error) is { } code)
    return code;

var folder = Path.GetFullPath(options[CommandLine.Data] ?? ServerSettings.UsualFolder);
try
{
    // The player's own server, unless one runs elsewhere. It starts while the window opens.
    var server = options[elsewhere] == null ? Task.Run(() => GameServer.Start(folder)) : null;
    using var window = new Window();
    using var running = server?.GetAwaiter().GetResult();
    window.Play(folder, options[elsewhere]?.TrimEnd('/') ?? running!.Url);
    return 0;
}
catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or ArgumentException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
