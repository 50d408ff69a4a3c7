using System.Diagnostics;
using Engine;

namespace Tests;

/// <summary>Waiting for what another thread or process does.</summary>
public static class Arrival
{
    /// <summary>Only what has failed takes this long, even on a machine that has much else to do.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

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
