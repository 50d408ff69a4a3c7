using System.Diagnostics;
using Engine;

namespace Tests;

/// <summary>Waiting for what another thread or process does.</summary>
public static class Arrival
{
    /// <summary>Only what has failed takes this long, even on a machine that has much else to do.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    /// <summary>
    /// Fails unless one try takes no longer than this. It tries on while other programs want the machine.
    /// </summary>
    public static async Task CanBeDoneIn(int milliseconds, Func<Task> work)
    {
        var best = long.MaxValue;
        for (var trying = Stopwatch.StartNew(); best > milliseconds; )
        {
            Assert.True(trying.Elapsed < Patience, $"the quickest try took {best} ms");
            var watch = Stopwatch.StartNew();
            await work();
            best = Math.Min(best, watch.ElapsedMilliseconds);
        }
    }

    /// <summary>Frames until it has arrived; no time passes in them unless it must.</summary>
    public static void Until(this World world, Func<bool> done, float seconds = 0)
    {
        for (var waiting = Stopwatch.StartNew(); !done(); world.Step(seconds))
        {
            Assert.True(waiting.Elapsed < Patience, "it never came");
            Thread.Sleep(1);
        }
    }
}
