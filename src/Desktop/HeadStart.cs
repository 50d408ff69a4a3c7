using System.Runtime;
using System.Runtime.InteropServices;
using Engine;
using Game;
using Tables;

namespace Desktop;

/// <summary>What lets the program start sooner and stay smaller. The game runs the same without it.</summary>
static class HeadStart
{
    const int TrimThreshold = -1;
    const int MmapThreshold = -3;

    /// <summary>Sets other cores to work on what the first pictures need, while the window opens.</summary>
    public static void Begin(string dataFolder)
    {
        TuneNativeMemory();
        // The runtime notes which methods a start needs, and compiles them ahead at the next one.
        ProfileOptimization.SetProfileRoot(dataFolder);
        ProfileOptimization.StartProfile("start.profile");
        Task.Run(() => Shipped.Tables);
        Task.Run(Icon.Prepare);
        Task.Run(Faces.Prepare);
        Task.Run(Rehearse);
    }

    // A game that nobody sees makes the loading scene's layout first, and with it all that is only done once.
    static void Rehearse()
    {
        using var world = World.Start();
        Ui.Start(Shipped.Content, typeof(LoadingPanel).Assembly).Layouts.Make<LoadingPanel>();
        _ = Audio.Instance;
    }

    /// <summary>Gives back to the system what making sounds and meshes has left behind.</summary>
    public static void Tidy()
    {
        // It takes some hundredths of a second, which a fight must not lose.
        if (!GameManager.Instance.IsPlaying)
            GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    // Left alone, the C library keeps the room of every large picture that was freed, and yet returns and fetches
    // its last small pages for each figure that is drawn in software.
    static void TuneNativeMemory()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out _))
            return;
        mallopt(MmapThreshold, 1 << 20);
        mallopt(TrimThreshold, 8 << 20);
    }

    [DllImport("libc.so.6")]
    static extern int mallopt(int parameter, int value);
}
