using System.Diagnostics;
using SkiaSharp;
using Tests;

namespace Bench;

/// <summary>
/// How soon built programs show their first picture and leave the loading scene, and their peak of memory in the
/// first half minute. Several take turns, so that they can be compared. Needs Linux with Xvfb.
/// </summary>
static class Start
{
    const int Rounds = 5;

    public static void Run(string[] programs)
    {
        using var screen = new VirtualScreen(width: 1280, height: 1440);
        var folders = programs.Select(_ => Directory.CreateTempSubdirectory("start").FullName).ToArray();
        Console.WriteLine(
            "| program | start | first picture, s | loading scene gone, s | peak MB |\n|---|---|---|---|---|"
        );
        foreach (var (program, folder) in programs.Zip(folders))
        {
            Print(program, "first", [Once(screen, program, folder, TimeSpan.FromSeconds(30))]);
            // Whoever has seen the story is taken straight into the first run.
            Print(program, "into a run", [Once(screen, program, folder, TimeSpan.FromSeconds(30), keepSave: true)]);
        }
        var rounds = Enumerable
            .Range(0, Rounds)
            .Select(_ =>
                programs.Zip(folders, (program, folder) => Once(screen, program, folder, TimeSpan.Zero)).ToArray()
            )
            .ToArray();
        for (var i = 0; i < programs.Length; i++)
        {
            Print(programs[i], "later", [.. rounds.Select(round => round[i])]);
            Directory.Delete(folders[i], recursive: true);
        }
    }

    sealed record Figures(double Picture, double Loaded, double Peak);

    static void Print(string program, string start, Figures[] all)
    {
        double Median(Func<Figures, double> of) => all.Select(of).Order().ElementAt(all.Length / 2);
        Console.WriteLine(
            $"| {program} | {start} | {Median(one => one.Picture):F2} | {Median(one => one.Loaded):F2} | {Median(one => one.Peak):F0} |"
        );
    }

    static Figures Once(VirtualScreen screen, string program, string folder, TimeSpan stay, bool keepSave = false)
    {
        // Without its local save every start leads to the same picture, the opening story.
        if (!keepSave)
            foreach (var save in Directory.GetFiles(folder, "preferences.json*"))
                File.Delete(save);
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(
            new ProcessStartInfo(program, ["--data", folder])
            {
                Environment = { ["DISPLAY"] = screen.Display },
                RedirectStandardError = true,
            }
        )!;
        Until(spots => spots.Distinct().Count() > 50);
        var picture = clock.Elapsed.TotalSeconds;
        // The first picture of older versions still has the window's old size, and stays for less than this.
        Thread.Sleep(150);
        var loading = Until(_ => true);
        Until(spots =>
            spots.Zip(loading).Count(pair => Math.Abs(pair.First.Blue - pair.Second.Blue) > 20) > spots.Length / 3
        );
        var loaded = clock.Elapsed.TotalSeconds;
        Thread.Sleep(stay > clock.Elapsed ? stay - clock.Elapsed : TimeSpan.Zero);
        game.Refresh();
        var peak = game.PeakWorkingSet64 / 1048576.0;
        Process.Start("sh", ["-c", $"kill {game.Id}"]).WaitForExit();
        game.WaitForExit();
        return new(picture, loaded, peak);

        SKColor[] Until(Func<SKColor[], bool> isThere)
        {
            for (; clock.Elapsed.TotalSeconds < 60; Thread.Sleep(15))
            {
                using var shot = screen.Shoot();
                SKColor[] spots =
                [
                    .. Enumerable.Range(0, 400).Select(i => shot.GetPixel(320 + i % 20 * 33, 150 + i / 20 * 58)),
                ];
                if (isThere(spots))
                    return spots;
            }
            game.Kill();
            throw new TimeoutException($"{program} does not get on: {game.StandardError.ReadToEnd()}");
        }
    }
}
