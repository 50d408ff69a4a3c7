using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Sine and cosine for looks only: right to a thousandth, and several times as fast as the exact ones.
/// </summary>
public static class Wobble
{
    /// <summary>The sine of an angle.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Sin(float radians)
    {
        float turns = radians * (1 / MathF.Tau);
        turns -= MathF.Round(turns);
        float parabola = turns * (8 - 16 * MathF.Abs(turns));
        return parabola * (.775f + .225f * MathF.Abs(parabola));
    }

    /// <summary>The cosine of an angle.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Cos(float radians) => Sin(radians + MathF.PI / 2);
}
