namespace Engine;

/// <summary>Lets its element swell for a moment again and again, in real time, as red points do.</summary>
public class Pulse : Component
{
    /// <summary>The share by which it swells, and the seconds from one swell to the next.</summary>
    public float share = .12f,
        every = 1.6f;

    protected override void Frame()
    {
        var at = (float)(Clock.RealTime % every) / .4f;
        ((Element)Object).Swell = at < 1 ? 1 + share * MathF.Sin(at * MathF.PI) : 1;
    }

    protected override void Disabled() => ((Element)Object).Swell = 1;
}
