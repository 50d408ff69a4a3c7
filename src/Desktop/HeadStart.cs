using System.Runtime;
using Engine;
using Game;
using Tables;

namespace Desktop;

/// <summary>What lets the program start sooner. The game runs the same without it.</summary>
static class HeadStart
{
    /// <summary>Sets other cores to work on what the first pictures need, while the window opens.</summary>
    public static void Begin(string dataFolder)
    {
        Footprint.Tune();
        // The runtime notes which methods a start needs, and compiles them ahead at the next one. It would write through
        // a link, over a file outside the folder.
        const string profile = "start.profile";
        if (new FileInfo(Path.Combine(dataFolder, profile)).LinkTarget == null)
        {
            ProfileOptimization.SetProfileRoot(dataFolder);
            ProfileOptimization.StartProfile(profile);
        }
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

    /// <summary>Has another core rehearse the player's next run.</summary>
    public static Task RehearseRun() =>
        Task.Run(() =>
        {
            using var world = World.Start();
            world.Log.IsDebug = false;
            world.Log.Written = line => Console.Error.WriteLine($"rehearsal: {line.Text}");
            world.Call(() => Rehearsal.Play(world));
        });
}
