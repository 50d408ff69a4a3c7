using System.Buffers.Binary;
using System.Diagnostics;
using System.Drawing;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tests;

/// <summary>An X server of one's own, with a mouse and keys: nobody's real desktop is touched.</summary>
sealed class VirtualScreen : IDisposable
{
    readonly int width;
    readonly int height;
    readonly string folder = Directory.CreateTempSubdirectory("screen").FullName;
    readonly Process server;

    public string Display { get; }

    /// <summary>The programs that this needs.</summary>
    public static readonly string[] Tools = ["Xvfb", "xdotool"];

    public VirtualScreen(int width = 640, int height = 960)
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
    }

    /// <summary>Runs xdotool and returns what it printed.</summary>
    public string Do(string command)
    {
        var start = new ProcessStartInfo("xdotool", command) { RedirectStandardOutput = true };
        start.Environment["DISPLAY"] = Display;
        using var tool = Process.Start(start)!;
        var printed = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        return printed;
    }

    /// <summary>The visible window with this title and where it lies; null before it opens.</summary>
    public (nint Id, Rectangle Place)? Find(string title)
    {
        var values = Do($"search --onlyvisible --name \"{title}\" getwindowgeometry --shell")
            .Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(line => line.Split('='))
            .ToDictionary(pair => pair[0], pair => int.Parse(pair[1]));
        return values.Count == 0
            ? null
            : (values["WINDOW"], new(values["X"], values["Y"], values["WIDTH"], values["HEIGHT"]));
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

    public void Dispose()
    {
        // Asked politely, it takes its lock file along.
        Process.Start("sh", ["-c", $"kill {server.Id}"]).WaitForExit();
        server.WaitForExit();
        Directory.Delete(folder, recursive: true);
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(string name);

    [DllImport("libX11.so.6")]
    static extern nint XInternAtom(nint display, string name, int onlyIfThere);

    [DllImport("libX11.so.6")]
    static extern unsafe int XSendEvent(nint display, nint window, int propagate, nint mask, nint* message);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);
}
