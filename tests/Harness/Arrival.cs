using Engine;

namespace Tests;

public static class Arrival
{
    // Frames until what a worker or another process sends has arrived; no time passes in them unless it must.
    public static void Until(this World world, Func<bool> done, float seconds = 0)
    {
        for (var tries = 0; !done(); tries++)
        {
            Assert.True(tries < 5000, "it never came");
            Thread.Sleep(1);
            world.Step(seconds);
        }
    }
}
