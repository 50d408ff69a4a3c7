using Engine;

namespace Tests;

/// <summary>
/// How unkind a player's machine is: the length of each frame and the lateness of each reply.
/// The same seed gives the same world.
/// </summary>
public sealed class Rough(int seed)
{
    static readonly int[] rates = [30, 60, 60, 144, 240];

    readonly Random frames = new(seed);
    readonly Random replies = new(seed + 1);
    int rate = rates[Math.Abs(seed) % rates.Length];

    /// <summary>
    /// Frames for so many seconds, stepped as the window steps them; "passing" hears the length of each.
    /// </summary>
    public void Play(World world, double seconds, Action<float>? passing = null)
    {
        while (seconds > 0)
        {
            var frame = NextFrame();
            passing?.Invoke(frame);
            world.Step(Math.Min(frame, Clock.FrameLimit), frame);
            seconds -= Math.Min(frame, Clock.FrameLimit);
        }
    }

    // Uneven, at a rate that changes now and then, with rare stalls.
    float NextFrame()
    {
        if (frames.Next(rate * 3) == 0)
            rate = rates[frames.Next(rates.Length)];
        if (frames.Next(rate * 10) == 0)
            return .1f + .4f * frames.NextSingle();
        return (.7f + .6f * frames.NextSingle()) / rate;
    }

    /// <summary>Seconds that the next reply takes. Most are quick, so they overtake the slow ones, and a few hang for
    /// longer than the game keeps later answers waiting for them.</summary>
    public double NextDelay()
    {
        var longest = replies.Next(100) switch
        {
            < 50 => .05,
            < 90 => .4,
            < 98 => 1.5,
            _ => 4,
        };
        return longest * replies.NextDouble();
    }
}
