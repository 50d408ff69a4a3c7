using Protocol;
using Server;

var port = new CommandLine.Option(
    "--port",
    "N",
    "listens on this port and the next, in place of the first free pair",
    text => int.TryParse(text, out _) ? null : $"takes a number, not {text}"
);
var options = new CommandLine("Server", CommandLine.Data, port, CommandLine.Test);
if (options.Read(args, Console.Out, Console.Error) is { } code)
    return code;

var folder = options[CommandLine.Data] ?? ServerSettings.UsualFolder;
try
{
    using var server = GameServer.Start(
        folder,
        options[port] is { } number ? int.Parse(number) : null,
        isTest: options[CommandLine.Test] != null
    );
    foreach (var (file, isFromCopy) in server.Mended)
        Console.Error.WriteLine(
            isFromCopy
                ? $"{file} was missing or could not be read. The server goes on from its last good copy."
                : $"{file} is damaged and has no good copy. It was set aside; what could not be read starts afresh."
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
