using SkiaSharp;

namespace Engine;

/// <summary>The scripts in which the game's languages are written.</summary>
public enum Script
{
    Latin,
    Simplified,
    Traditional,
    Korean,
    Japanese,

    /// <summary>Latin letters with up to two marks above each other.</summary>
    Vietnamese,
}

/// <summary>
/// The game's fonts: one for Latin letters that comes with it, and the system's for Han, kana and hangul.
/// </summary>
public sealed class Faces
{
    /// <summary>
    /// One font. <c>Weight</c> is a stroke that makes its letters heavier and rounder, as a share of their size.
    /// <c>Size</c> is a factor, since Han looks large beside Latin.
    /// </summary>
    public sealed record Face(SKTypeface Type, float Weight, float Size);

    /// <summary>A letter in one font, with its width as a share of the text's size.</summary>
    public readonly record struct Glyph(byte Face, ushort Id, float Advance);

    // One for each script; null where the system has none. They are looked for only when a letter needs them.
    static readonly Lazy<Face?>[] all =
    [
        new(Latin),
        new(() => OfSystem('们', "Noto Sans CJK SC", "Microsoft YaHei UI", "PingFang SC", "WenQuanYi Zen Hei")),
        new(() => OfSystem('夠', "Noto Sans CJK TC", "Microsoft JhengHei UI", "PingFang TC")),
        new(() => OfSystem('한', "Noto Sans CJK KR", "Malgun Gothic", "Apple SD Gothic Neo", "NanumGothic")),
        new(() => OfSystem('発', "Noto Sans CJK JP", "Yu Gothic UI", "Hiragino Sans")),
        // Heavier marks would run into each other and into their letter.
        new(() => all![0].Value! with { Weight = .015f }),
    ];

    // Which faces are asked first for a script: the same Han letter looks different in each.
    static readonly byte[][] chains =
    [
        [0, 1, 4, 3, 2],
        [0, 1, 4, 3, 2],
        [0, 2, 4, 3, 1],
        [0, 3, 1, 4, 2],
        [0, 4, 1, 3, 2],
        [5, 1, 4, 3, 2],
    ];

    readonly Dictionary<int, Glyph> found = [];
    Script script;

    /// <summary>The script whose font is asked first for a letter.</summary>
    public Script Script
    {
        get => script;
        set
        {
            if (script != value)
            {
                script = value;
                found.Clear();
            }
        }
    }

    public Face this[int face] => all[face].Value!;

    /// <summary>Whether there is a font with the letters of this script.</summary>
    public static bool Has(Script script) => all[(int)script].Value != null;

    /// <summary>Loads the Latin face ahead, on any thread.</summary>
    public static void Prepare() => Measure(0, 'a');

    static Face Latin()
    {
        using var file = typeof(Faces).Assembly.GetManifestResourceStream("OpenSans-Bold.ttf")!;
        return new(SKTypeface.FromStream(file), Weight: .055f, Size: 1);
    }

    // The first family that is installed, or else any font with this letter, which those of the other scripts lack.
    static Face? OfSystem(char letter, params ReadOnlySpan<string> families)
    {
        var fonts = SKFontManager.Default;
        SKTypeface? type = null;
        foreach (var family in families)
            type ??= fonts.MatchFamily(family, SKFontStyle.Bold);
        type ??= fonts.MatchCharacter("sans-serif", SKFontStyle.Bold, [], letter);
        // Many have no bold letters.
        return type == null ? null : new(type, Weight: type.IsBold ? .02f : .06f, Size: .94f);
    }

    /// <summary>The glyph of a Unicode letter, from the first font that has it.</summary>
    public Glyph Of(int letter)
    {
        if (found.TryGetValue(letter, out var glyph))
            return glyph;
        foreach (var face in chains[(int)script])
            if (all[face].Value != null && Measure(face, letter) is { Id: > 0 } measured)
                return found[letter] = measured;
        return found[letter] = Measure(0, letter);
    }

    static Glyph Measure(byte face, int letter)
    {
        using var font = Font(face, 1000);
        var id = font.GetGlyph(letter);
        Span<float> widths = stackalloc float[1];
        font.GetGlyphWidths([id], widths, []);
        return new(face, id, widths[0] / 1000);
    }

    static SKFont Font(int face, float size) =>
        new(all[face].Value!.Type, size * all[face].Value!.Size)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
        };

    /// <summary>A letter's outline at a size in pixels, with its origin on the base line.</summary>
    public static SKPath? Shape(int face, ushort glyph, float size)
    {
        using var font = Font(face, size);
        return font.GetGlyphPath(glyph);
    }
}
