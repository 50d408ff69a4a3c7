using System.Globalization;

namespace Engine;

// How a widget's ground is painted: a kind, then in any order a ramp or colour, and numbers such as r26 lip9 rim4 and 55%.
// "plate amber", "card r30", "flat night900 r20 55%". Kinds are listed in Skins.
public sealed class Skin
{
    public required string Text { get; init; }
    public required Skins.Kind Kind { get; init; }
    public Ramp Ramp { get; private set; } = null!;
    public Tint Tint { get; private set; }
    public float Radius { get; private set; }
    public float Lip { get; private set; }
    public float Rim { get; private set; }
    public float Share { get; private set; } = 1;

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

    // The colours of text that stands on this ground: ink on cream, else white with an outline of the ground's own dark tone.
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

// What text on a skin has to stand out from.
public enum Ground : byte
{
    None,
    Cream,
    Dark,
    Coloured,
    Own,
}

public enum WidgetState : byte
{
    Normal,
    Hovered,
    Pressed,
    Disabled,
    Chosen,
}
