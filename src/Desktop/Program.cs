using System.Runtime.InteropServices;
using Desktop;
using Engine;
using Game;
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

// All pictures and letters are drawn by a library that cannot do without it.
if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
    Obstacle.Report("Arena Run needs fontconfig (libfontconfig.so.1) to write its texts.");

var folder = Path.GetFullPath(options[CommandLine.Data] ?? ServerSettings.UsualFolder);
HeadStart.Begin(folder);
var isTest = options[CommandLine.Test] != null;
IDisposable? held = null;
GameServer? server = null;

// The player's own server, unless one runs elsewhere. It starts while the window opens.
var starting = Task.Run(() =>
{
    held = FolderLock.Take(folder);
    server = options[elsewhere] == null ? GameServer.Start(folder, isTest: isTest) : null;
});
var result = 0;
using (var window = new Window())
    window.Play(OpenFirstScene);
server?.Dispose();
held?.Dispose();
return result;

LoadingPanel? OpenFirstScene()
{
    try
    {
        starting.GetAwaiter().GetResult();
        return LoadingScene.Open(folder, options[elsewhere]?.TrimEnd('/') ?? server!.Url, isTest, server?.Mended);
    }
    catch (Exception problem) when (SafeFile.IsDiskFault(problem))
    {
        Console.Error.WriteLine(problem.Message);
        StartFailurePanel.Open(problem);
        result = 1;
        return null;
    }
}
