using System.Globalization;

namespace Engine;

/// <summary>
/// How a widget's ground is painted. It is written as a kind from <see cref="Skins"/>, then in any order a ramp or
/// colour and numbers: "plate amber lip9 rim4", "card r30", "flat night900 r20 55%".
/// </summary>
public sealed class Skin
{
    /// <summary>The words that it was read from.</summary>
    public required string Text { get; init; }

    /// <summary>How it is painted.</summary>
    public required Skins.Kind Kind { get; init; }

    /// <summary>The five tones of its material.</summary>
    public Ramp Ramp { get; private set; } = null!;

    /// <summary>Its colour, for the kinds that have only one.</summary>
    public Tint Tint { get; private set; }

    /// <summary>The radius of its corners, in canvas units.</summary>
    public float Radius { get; private set; }

    /// <summary>The height of the thick edge at its foot, in canvas units.</summary>
    public float Lip { get; private set; }

    /// <summary>The width of its outline, in canvas units.</summary>
    public float Rim { get; private set; }

    /// <summary>Its opacity, or the strength of its shadow or glow, from 0 to 1.</summary>
    public float Share { get; private set; } = 1;

    /// <summary>
    /// Reads a ground's words and says what is wrong with them, if anything is. An unknown kind gives null.
    /// </summary>
    public static Skin? Parse(string text, Palette palette, out string? problem)
    {
        problem = null;
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || !Skins.Kinds.TryGetValue(words[0], out var kind))
        {
            problem = $"no skin \"{text}\"";
            return null;
        }
        var skin = new Skin
        {
            Text = text,
            Kind = kind,
            Radius = kind.Radius,
            Lip = kind.Lip,
            Rim = kind.Rim,
            Ramp = palette.Ramp(kind.Ramp),
            Tint = palette[kind.Ramp],
        };
        foreach (var word in words.AsSpan(1))
            if (Number(word, "r") is { } r)
                skin.Radius = r;
            else if (Number(word, "lip") is { } lip)
                skin.Lip = lip;
            else if (Number(word, "rim") is { } rim)
                skin.Rim = rim;
            else if (word[^1] == '%' && Number(word[..^1], "") is { } share)
                skin.Share = share / 100;
            else if (palette.TryTint(word, out var tint))
            {
                skin.Tint = tint;
                if (palette.TryRamp(word, out var ramp))
                    skin.Ramp = ramp;
            }
            else
                problem = $"skin \"{text}\": \"{word}\" is neither a colour nor a number";
        return skin;
    }

    /// <summary>
    /// The colours for text that stands on it: ink on a light ground, else white with a dark outline. Null when the
    /// ground behind it decides.
    /// </summary>
    public (Tint Text, Tint? Outline)? TextOn(Palette palette) =>
        Kind.Ground switch
        {
            Ground.Cream => (palette["ink"], null),
            Ground.Dark => (Tint.White, palette["ink"]),
            Ground.Coloured when Ramp.Mid == Tint.White => (palette["ink"], null),
            Ground.Coloured => (Tint.White, Ramp.Out),
            Ground.Own when Tint.R * 3 + Tint.G * 6 + Tint.B > 1700 && Share > .5f => (palette["ink"], null),
            Ground.Own when Share > .3f => (Tint.White, palette["ink"]),
            _ => null,
        };

    static float? Number(string word, string prefix) =>
        word.StartsWith(prefix, StringComparison.Ordinal)
        && float.TryParse(word.AsSpan(prefix.Length), NumberStyles.Float, CultureInfo.InvariantCulture, out var n)
            ? n
            : null;

    public override string ToString() => Text;
}

/// <summary>What text on a skin has to stand out from.</summary>
public enum Ground : byte
{
    None,
    Cream,
    Dark,
    Coloured,
    Own,
}

/// <summary>The states in which a ground can be painted.</summary>
public enum WidgetState : byte
{
    Normal,
    Hovered,
    Pressed,
    Disabled,
    Chosen,
}
