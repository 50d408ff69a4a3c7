using System.Collections.Concurrent;
using System.Diagnostics;
using System.Drawing;
using System.Numerics;
using SkiaSharp;

namespace Tests;

/// <summary>The program that a player starts, as a process of its own on a virtual screen.</summary>
sealed class RealProgram : IDisposable
{
    const string Title = "Arena Run";

    readonly VirtualScreen screen;
    readonly Process process;
    readonly ConcurrentQueue<string> errors = [];
    readonly string? complaint;
    nint window;
    int presses;
    bool hasComplained;

    /// <summary>Where the window lies on the screen.</summary>
    public Rectangle Place { get; private set; }

    /// <summary>The screen at the last look.</summary>
    public SKBitmap Shot { get; private set; }

    // It is built with the tests, into the same "bin/Debug/net10.0" of its own project.
    static string File
    {
        get
        {
            var tests = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../.."));
            var output = Path.GetRelativePath(tests, AppContext.BaseDirectory);
            return Path.Combine(tests, "../src/Desktop", output, "ArenaRun.dll");
        }
    }

    /// <summary>Starts it.</summary>
    /// <param name="complaint">What it must tell on the console and end with code 1.</param>
    public RealProgram(VirtualScreen screen, string dataFolder, string? complaint = null)
    {
        this.screen = screen;
        this.complaint = complaint;
        Shot = screen.Shoot();
        var start = new ProcessStartInfo("dotnet", [File, "--data", dataFolder]) { RedirectStandardError = true };
        start.Environment["DISPLAY"] = screen.Display;
        start.Environment["LC_ALL"] = "C";
        start.Environment.Remove("WAYLAND_DISPLAY");
        process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) =>
        {
            // The sound libraries complain by themselves of a machine without a sound card.
            if (line.Data is not { Length: > 0 } text || text.StartsWith("ALSA lib") || text.StartsWith("AUDIO:"))
                return;
            if (text == complaint)
                hasComplained = true;
            else
                errors.Enqueue(text);
        };
        process.BeginErrorReadLine();
    }

    /// <summary>Waits until the window shows one of these.</summary>
    public void OpensWith(params Landmark[] any) => OpensWith(any[0].Name, () => any.Any(Shows));

    /// <summary>
    /// Waits until the window shows what is expected. It is looked for anew each time: its frame moves it once more.
    /// </summary>
    public void OpensWith(string expected, Func<bool> isThere)
    {
        Until(
            expected,
            () =>
            {
                if (screen.Find(Title) is not { } found)
                    return false;
                (window, Place) = found;
                return new Rectangle(0, 0, Shot.Width, Shot.Height).Contains(Place) && isThere();
            }
        );
        screen.Do($"windowfocus {window}");
    }

    public bool Shows(Landmark landmark) => landmark.IsOn(Shot, Place);

    /// <summary>
    /// Looks at the screen again and again; "meanwhile" is what the player does after each look in vain.
    /// </summary>
    public void Until(string expected, Func<bool> isThere, Action? meanwhile = null)
    {
        for (var waiting = Stopwatch.StartNew(); ; Thread.Sleep(30))
        {
            Shot.Dispose();
            Shot = screen.Shoot();
            if (isThere())
                return;
            if (process.HasExited || !errors.IsEmpty || waiting.Elapsed > Arrival.Patience)
                Fail($"Waited in vain for {expected}");
            meanwhile?.Invoke();
        }
    }

    /// <summary>Puts the window away, as its frame's button does.</summary>
    public void Minimise()
    {
        screen.Do($"windowminimize {window}");
        Until("the window to go", () => screen.Find(Title) == null);
    }

    /// <summary>Brings the minimised window back.</summary>
    public void Restore()
    {
        screen.Do($"windowactivate {window}");
        Until("the window to come back", () => screen.Find(Title) != null);
    }

    /// <summary>Another window takes the keyboard for a moment. This one stays in sight.</summary>
    public void LookElsewhere()
    {
        using (screen.OpenAnotherWindow())
            Until("another window to take the keyboard", () => !HasKeyboard());
        Until("the keyboard to come back", HasKeyboard);
    }

    bool HasKeyboard() => screen.Do("getwindowfocus").Trim() == window.ToString();

    public void MoveMouse(Vector2 place)
    {
        var pixel = Landmark.Pixel(place, Place);
        screen.Do($"mousemove {pixel.X} {pixel.Y}");
    }

    /// <summary>Presses the landmark's button, if the last look showed it. Several take turns.</summary>
    public void PressIfShown(Landmark landmark)
    {
        if (!Shows(landmark))
            return;
        MoveMouse(landmark.Buttons[presses++ % landmark.Buttons.Length]);
        screen.Do("mousedown 1 sleep 0.1 mouseup 1 sleep 0.2");
    }

    /// <summary>Closes the window by its cross. The program must end well and have written no error.</summary>
    public void Close()
    {
        screen.AskToClose(window);
        Ends();
    }

    /// <summary>Ends the program as the system does when the player logs out.</summary>
    public void LogOut()
    {
        VirtualScreen.Terminate(process);
        Ends();
    }

    void Ends()
    {
        if (!process.WaitForExit(Arrival.Patience))
            Fail("The program does not end");
        process.WaitForExit();
        if (process.ExitCode != (complaint == null ? 0 : 1) || !errors.IsEmpty)
            Fail($"The program ended with code {process.ExitCode}");
        Assert.Equal(complaint != null, hasComplained);
    }

    void Fail(string what)
    {
        var file = Path.Combine(Drawn.Folder, "real-program.png");
        using (var picture = System.IO.File.Create(file))
            Shot.Encode(picture, SKEncodedImageFormat.Png, 100);
        Assert.Fail($"{what}. The screen: {file}\n{string.Join("\n", errors)}");
    }

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }
}
