using System.Numerics;
using Engine;

namespace Game;

/// <summary>Makes the ribbons that shots draw behind them.</summary>
public static class Trails
{
    /// <summary>Seconds before the trail of a shot begins that would else start inside its shooter.</summary>
    public const float Late = 0.1f;

    /// <summary>
    /// The ribbon behind something that flies: so wide, fading over so many seconds, in a colour of the palette.
    /// </summary>
    public static Trail Behind(float width, float life, string? colour = null, float delay = 0) =>
        new()
        {
            Width = width,
            Life = life,
            Delay = delay,
            Offset = new(0, 1, 0),
            Colour = colour == null ? Vector3.One : ModelColour(colour),
        };
}
