using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.Hosting;
using Protocol;
using Tables;

namespace Server;

/// <summary>The game server and the content server, for one data folder. Many may run in one process.</summary>
public sealed class GameServer : IDisposable
{
    const int LowestPort = 1000,
        FirstPort = 8080,
        HighestPort = 9998; // the game takes socket ports of four digits only
    const int LongestRequest = 64 << 10;

    static int rehearsed; // once for each process

    readonly CancellationTokenSource end = new();
    readonly WebApplication web;
    readonly Socket[] listeners;
    readonly AccountsFile accountsFile;
    readonly Accounts accounts;
    readonly Commands commands;
    readonly ContentFiles files;
    readonly SocketChannel channel;

    public int Port { get; }

    /// <summary>The address for HTTP.</summary>
    public string Url => $"http://127.0.0.1:{Port}";

    /// <summary>The address of the socket.</summary>
    public string SocketAddress => $"127.0.0.1:{Port + 1}";

    /// <summary>The keys of this installation.</summary>
    public ServerSettings Settings { get; }

    /// <summary>The tables by which it decides.</summary>
    public ConfigTables Tables { get; }

    /// <summary>What only the server knows.</summary>
    public ServerLists Lists { get; }

    /// <summary>The server's time.</summary>
    public Clock Clock { get; }

    /// <summary>The chance behind every draw.</summary>
    public Random Random { get; }

    /// <summary>Whether it takes the commands for testers.</summary>
    public bool IsTest { get; }

    /// <summary>The files that the start found damaged or missing, and whether a good copy stood in.</summary>
    public Dictionary<string, bool> Mended { get; } = [];

    /// <summary>Hears of faults of the server itself. A refused command is no fault.</summary>
    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    /// <summary>
    /// Starts a server with HTTP on one port and the socket on the next. Without a port it takes the first free pair.
    /// </summary>
    public static GameServer Start(
        string dataFolder,
        int? port = null,
        ConfigTables? tables = null,
        TimeProvider? time = null,
        int? seed = null,
        bool isTest = false
    ) => new(dataFolder, port, tables, new Clock(time ?? TimeProvider.System), seed, isTest);

    GameServer(string dataFolder, int? port, ConfigTables? tables, Clock clock, int? seed, bool isTest)
    {
        Settings = ServerSettings.Open(dataFolder, isFromCopy => Mended[ServerSettings.FileName] = isFromCopy);
        Clock = clock;
        Random = seed is { } given ? new Random(given) : new Random();
        IsTest = isTest;
        listeners = Listen(port);
        Port = ((IPEndPoint)listeners[0].LocalEndPoint!).Port;

        // The web server takes as long to build as the accounts to check and the tables to read.
        var building = Task.Run(Build);
        try
        {
            accountsFile = new(dataFolder);
            accounts = accountsFile.Open(isFromCopy => Mended[AccountsFile.Name] = isFromCopy);
            Tables = tables ?? Shipped.Tables;
            Lists = ServerLists.Shipped;
        }
        catch
        {
            accounts?.Dispose();
            Array.ForEach(listeners, listener => listener.Dispose());
            ((IDisposable)building.Result).Dispose();
            throw;
        }

        var crypt = Settings.Crypt();
        commands = new Commands(this, accounts, crypt);
        files = new ContentFiles(this);
        channel = new SocketChannel(this, accounts, commands, crypt);

        web = building.GetAwaiter().GetResult();
        web.Start();
        if (Interlocked.Exchange(ref rehearsed, 1) == 0)
            Task.Run(() => commands.Rehearse(end.Token));
    }

    WebApplication Build()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder
            .WebHost.UseKestrelCore()
            .ConfigureKestrel(options =>
            {
                options.AddServerHeader = false;
                options.Limits.MaxRequestBodySize = LongestRequest;
                // A machine that is busy or has slept in the middle of a request is slow, not hostile.
                options.Limits.MinRequestBodyDataRate = null;
                options.Listen(IPAddress.Loopback, Port, listen => listen.Protocols = HttpProtocols.Http1);
                options.Listen(IPAddress.Loopback, Port + 1, listen => listen.Run(line => channel.Serve(line)));
            });
        builder.WebHost.UseSockets(options =>
            options.CreateBoundListenSocket = end => listeners[((IPEndPoint)end).Port - Port]
        );
        var built = builder.Build();
        built.Run(Serve);
        return built;
    }

    // Whoever asks for no port gets a pair that nobody else has: the sockets stay bound from here on.
    static Socket[] Listen(int? wanted)
    {
        if (wanted is { } port)
            return port is >= LowestPort and <= HighestPort
                ? TryListen(port) ?? throw new IOException($"port {port} or {port + 1} is in use")
                : throw new ArgumentException($"a port lies between {LowestPort} and {HighestPort}, not at {port}");
        for (port = FirstPort; port <= HighestPort; port += 2)
            if (TryListen(port) is { } pair)
                return pair;
        throw new IOException("no free port");
    }

    static Socket[]? TryListen(int port)
    {
        var pair = new Socket[2];
        try
        {
            for (var i = 0; i < 2; i++)
            {
                pair[i] = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
                pair[i].Bind(new IPEndPoint(IPAddress.Loopback, port + i));
                pair[i].Listen(512); // without it two servers could hold the same port until the first of them listens
            }
            return pair;
        }
        catch (SocketException)
        {
            foreach (var socket in pair)
                socket?.Dispose();
            return null;
        }
    }

    async Task Serve(HttpContext http)
    {
        try
        {
            var (status, body) = Answer(
                http.Request.Method,
                http.Request.Path + http.Request.QueryString,
                await Body(http.Request)
            );
            if (status == Silence)
                await Task.Delay(Timeout.Infinite, http.RequestAborted);
            if (status == NoConnection)
                http.Abort();
            else
            {
                http.Response.StatusCode = status;
                http.Response.ContentType = "application/json";
                http.Response.ContentLength = body.Length;
                await http.Response.Body.WriteAsync(body);
            }
        }
        catch (Exception e) when (e is IOException or OperationCanceledException) { } // the other side is gone
    }

    // A body that is too long or broken off counts as empty.
    static async Task<byte[]> Body(HttpRequest request)
    {
        try
        {
            using var body = new MemoryStream();
            await request.Body.CopyToAsync(body);
            return body.ToArray();
        }
        catch (Microsoft.AspNetCore.Http.BadHttpRequestException)
        {
            request.HttpContext.Response.Headers.Connection = "close";
            return [];
        }
    }

    /// <summary>
    /// Answers a request without a network, for a caller in the same process who wants the answer at once.
    /// </summary>
    public (int Status, byte[] Body) Answer(string method, string address, ReadOnlyMemory<byte> body)
    {
        try
        {
            if (method == "GET")
                return files.Answer(address);
            if (method != "POST")
                return (404, []);
            if (address == Receipt.ReportPath)
                return (200, commands.TakeReport(body));
            if (!int.TryParse(address.AsSpan(1), out var number))
                return (404, []);

            var trouble = Trouble?.Invoke((ServerCommand)number) ?? 0;
            if (trouble is NoConnection or Silence)
                return (trouble, []);
            if (trouble > ServerError.Highest)
                return (200, ServerEnvelope.Reply(trouble, ""));
            var answer = commands.Answer(number, body);
            return trouble == LostReply ? (NoConnection, []) : (200, answer);
        }
        catch (Exception) when (end.IsCancellationRequested)
        {
            // The server was closed in the middle of the command.
            return (NoConnection, []);
        }
        catch (Exception e)
        {
            Log($"{address}: {e}");
            return (500, []);
        }
    }

    /// <summary>Whether the player of this session listens on a socket.</summary>
    internal bool IsBound(string session) => channel.IsBound(session);

    /// <summary>Sends a message over that session's socket, if it has one.</summary>
    internal void Push(string session, ServerCommand command, object data) => channel.Push(session, command, data);

    /// <summary>
    /// What <see cref="Trouble"/> can ask for: a broken connection, no answer at all, or a command that runs but whose
    /// reply is lost.
    /// </summary>
    public const int NoConnection = -1,
        Silence = -2,
        LostReply = -3;

    /// <summary>For tests: asked before each command. 0 answers as usual, and an error code refuses with it.</summary>
    public Func<ServerCommand, int>? Trouble { get; set; }

    /// <summary>Waits for Ctrl+C or the system's signal to end.</summary>
    public void WaitForShutdown()
    {
        using var end = new ManualResetEventSlim();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        end.Wait();

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end.Set();
        }
    }

    /// <summary>Stops listening, and closes the accounts with a fresh good copy.</summary>
    public void Dispose()
    {
        end.Cancel();
        web.StopAsync(new CancellationToken(true)).Wait();
        ((IDisposable)web).Dispose();
        lock (accounts)
            accountsFile.Close(accounts);
    }
}
