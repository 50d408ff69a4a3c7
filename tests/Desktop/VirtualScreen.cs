using System.Buffers.Binary;
using System.Diagnostics;
using System.Drawing;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Tests;

/// <summary>An X server of one's own, with a mouse and keys: nobody's real desktop is touched.</summary>
sealed class VirtualScreen : IDisposable
{
    readonly int width;
    readonly int height;
    readonly string folder = Directory.CreateTempSubdirectory("screen").FullName;
    readonly Process server;
    readonly Process? manager;

    public string Display { get; }

    /// <summary>The programs that this needs.</summary>
    public static readonly string[] Tools = ["Xvfb", "xdotool", "xprop", "xwininfo", "xev", "openbox"];

    /// <summary>Starts it.</summary>
    /// <param name="scale">The display scale that the player has set, in percent.</param>
    /// <param name="isManaged">Whether windows have a frame and can be minimised.</param>
    public VirtualScreen(int width = 640, int height = 960, int scale = 100, bool isManaged = false)
    {
        this.width = width;
        this.height = height;
        string[] options = ["-displayfd", "1", "-noreset", "-nolisten", "tcp", "-fbdir", folder];
        server = Process.Start(
            new ProcessStartInfo("Xvfb", [.. options, "-screen", "0", $"{width}x{height}x24"])
            {
                RedirectStandardOutput = true,
            }
        )!;
        Display = ":" + (server.StandardOutput.ReadLine() ?? throw new IOException("Xvfb did not start"));
        Run("xprop", $"-root -f RESOURCE_MANAGER 8s -set RESOURCE_MANAGER \"Xft.dpi: {96 * scale / 100}\"");
        if (!isManaged)
            return;
        manager = Start("openbox", "--sm-disable");
        for (var waiting = Stopwatch.StartNew(); !Run("xprop", "-root _NET_SUPPORTING_WM_CHECK").Contains('#'); )
            Assert.True(waiting.Elapsed < Arrival.Patience, "openbox did not start");
    }

    /// <summary>Runs xdotool and returns what it printed.</summary>
    public string Do(string command) => Run("xdotool", command);

    string Run(string program, string command)
    {
        using var tool = Start(program, command);
        var printed = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        return printed;
    }

    Process Start(string program, string command)
    {
        var start = new ProcessStartInfo(program, command) { RedirectStandardOutput = true };
        start.Environment["DISPLAY"] = Display;
        return Process.Start(start)!;
    }

    /// <summary>The visible window with this title and where it lies; null before it opens.</summary>
    public (nint Id, Rectangle Place)? Find(string title)
    {
        var id = Do($"search --onlyvisible --name \"{title}\"").Split('\n')[0];
        // xdotool would count the frame's border twice.
        var told = id == "" ? "" : Run("xwininfo", $"-id {id}");
        return told.Contains("Height")
            ? (nint.Parse(id), new(Told("upper-left X"), Told("upper-left Y"), Told("Width"), Told("Height")))
            : null;

        int Told(string name) => int.Parse(Regex.Match(told, name + @": +(-?\d+)").Groups[1].Value);
    }

    /// <summary>A small window of another program, until it is disposed.</summary>
    public IDisposable OpenAnotherWindow() => new Window(Start("xev", "-event keyboard"));

    sealed class Window(Process program) : IDisposable
    {
        public void Dispose()
        {
            program.Kill();
            program.WaitForExit();
            program.Dispose();
        }
    }

    /// <summary>All that is on the screen now.</summary>
    public SKBitmap Shoot()
    {
        // An XWD file: a header that begins with its own length, a palette, and the pixels.
        var file = File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0"));
        var header = BinaryPrimitives.ReadInt32BigEndian(file);
        var palette = 12 * BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(76));
        var shot = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        Marshal.Copy(file, header + palette, shot.GetPixels(), width * height * 4);
        return shot;
    }

    /// <summary>Whether the display that the environment names answers.</summary>
    public static bool IsDisplayThere()
    {
        try
        {
            // Never closed: an X server may start anew once its last program has left, as under xvfb-run, and then turns
            // away the next one that comes. Tests close a window and open another all the time.
            return XOpenDisplay(null) != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    /// <summary>What a window manager sends when the player presses the window's cross.</summary>
    public unsafe void AskToClose(nint window)
    {
        const int ClientMessage = 33;
        var display = XOpenDisplay(Display);
        var message = stackalloc nint[24];
        message[0] = ClientMessage;
        message[4] = window;
        message[5] = XInternAtom(display, "WM_PROTOCOLS", 0);
        message[6] = 32; // bits of each value
        message[7] = XInternAtom(display, "WM_DELETE_WINDOW", 0);
        XSendEvent(display, window, 0, 0, message);
        XCloseDisplay(display);
    }

    /// <summary>Asks a program to end, as the system does when the player logs out.</summary>
    public static void Terminate(Process program) => Process.Start("sh", ["-c", $"kill {program.Id}"]).WaitForExit();

    public void Dispose()
    {
        manager?.Kill();
        manager?.WaitForExit();
        manager?.Dispose();
        // Asked politely, it takes its lock file along.
        Terminate(server);
        server.WaitForExit();
        Directory.Delete(folder, recursive: true);
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(string? name);

    [DllImport("libX11.so.6")]
    static extern nint XInternAtom(nint display, string name, int onlyIfThere);

    [DllImport("libX11.so.6")]
    static extern unsafe int XSendEvent(nint display, nint window, int propagate, nint mask, nint* message);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);
}
