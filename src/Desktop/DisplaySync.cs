using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>Keeps the pictures in step with the refreshes of the display that the window is on.</summary>
sealed unsafe class DisplaySync
{
    const int UsualRate = 60;

    static readonly TimeSpan betweenLooks = TimeSpan.FromSeconds(1);

    Pace pace = new(UsualRate);
    long lastLook;
    int interval = 1;

    /// <summary>For how many seconds each picture should stay.</summary>
    public double Length => pace.Length;

    /// <summary>Begins to wait for the display with each picture. The window must show.</summary>
    public DisplaySync()
    {
        Raylib.SetWindowState(ConfigFlags.VSyncHint);
        Look();
    }

    /// <summary>Learns for how many seconds the last picture stayed, and adapts the next ones.</summary>
    public void Note(double seconds)
    {
        if (Stopwatch.GetElapsedTime(lastLook) > betweenLooks)
            Look();
        pace.Note(seconds);
        if (interval != pace.Refreshes)
            Wait(interval = pace.Refreshes);
    }

    // The player may have dragged the window to another display.
    void Look()
    {
        lastLook = Stopwatch.GetTimestamp();
        // One that is just being unplugged has no width, and asked for its rate the library would crash.
        if (
            Raylib.GetMonitorCount() == 0
            || Raylib.GetCurrentMonitor() is var display && Raylib.GetMonitorWidth(display) == 0
        )
            return;
        var rate = Raylib.GetMonitorRefreshRate(display);
        if (rate <= 1) // some systems do not tell
            rate = UsualRate;
        if (rate != pace.Rate)
            pace = new(rate);
    }

    // The window library can only have the driver wait for the next refresh. Where this fails, it goes on so, and the
    // loop's own clock does the rest.
    static void Wait(int refreshes)
    {
        if (OperatingSystem.IsWindows())
        {
            var set = (delegate* unmanaged<int, int>)wglGetProcAddress("wglSwapIntervalEXT");
            if (set != null)
                set(refreshes);
        }
        else if (NativeLibrary.TryLoad("libGL.so.1", out _) && glXGetCurrentDisplay() is var display and not 0)
        {
            // Asked without having it, a driver ends the program.
            var extensions = Marshal.PtrToStringUTF8(glXQueryExtensionsString(display, 0)) ?? "";
            if (!extensions.Split(' ').Contains("GLX_EXT_swap_control"))
                return;
            var set = (delegate* unmanaged<nint, nint, int, void>)glXGetProcAddress("glXSwapIntervalEXT");
            set(display, glXGetCurrentDrawable(), refreshes);
        }
    }

    [DllImport("opengl32")]
    static extern nint wglGetProcAddress([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport("libGL.so.1")]
    static extern nint glXGetProcAddress([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDrawable();

    [DllImport("libGL.so.1")]
    static extern nint glXQueryExtensionsString(nint display, int screen);
}
