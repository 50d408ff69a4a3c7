using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>A colour with its opacity, as texts, pictures and tags name it.</summary>
public readonly record struct Tint(byte R, byte G, byte B, byte A = 255)
{
    /// <summary>Opaque white, and no colour at all.</summary>
    public static readonly Tint White = new(255, 255, 255),
        Clear = default;

    /// <summary>The same colour with its opacity multiplied by a share.</summary>
    public Tint Fade(float share) => this with { A = (byte)MathF.Round(A * Math.Clamp(share, 0, 1)) };

    /// <summary>The colour that lies the share <paramref name="t"/> of the way from one to another.</summary>
    public static Tint Mix(Tint a, Tint b, float t)
    {
        return new(Part(a.R, b.R), Part(a.G, b.G), Part(a.B, b.B), Part(a.A, b.A));
        byte Part(byte from, byte to) => (byte)Math.Clamp(MathF.Round(from + (to - from) * t), 0, 255);
    }

    /// <summary>Reads RRGGBB or RRGGBBAA, with or without #.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Tint tint)
    {
        text = text.TrimStart('#');
        tint = White;
        if (
            text.Length is not (6 or 8)
            || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var n)
        )
            return false;
        if (text.Length == 6)
            n = n << 8 | 255;
        tint = new((byte)(n >> 24), (byte)(n >> 16), (byte)(n >> 8), (byte)n);
        return true;
    }

    public static implicit operator SKColor(Tint t) => new(t.R, t.G, t.B, t.A);
}

/// <summary>
/// The five tones of one material: top light, body, bottom shade, thick lower lip, outline of text on it.
/// </summary>
public sealed record Ramp(Tint Hi, Tint Mid, Tint Lo, Tint Lip, Tint Out)
{
    /// <summary>The lighter tones of a button under the mouse.</summary>
    public Ramp Hovered =>
        this with
        {
            Hi = Tint.Mix(Hi, Tint.White, .4f),
            Mid = Tint.Mix(Mid, Hi, .45f),
            Lo = Tint.Mix(Lo, Mid, .5f),
        };

    /// <summary>The darker tones of a pressed button.</summary>
    public Ramp Pressed => this with { Hi = Mid, Mid = Tint.Mix(Mid, Lo, .5f) };
}
