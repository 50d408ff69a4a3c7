using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A larger picture of several lines: a size, an origin, names that whoever uses it fills in, and one stroke a line.
/// content/pictures/README.md lists the strokes.
/// </summary>
public sealed class Drawing(string file, string name, SKSize size, SKPoint origin, string[] holes)
{
    readonly List<(int Line, string Text)> strokes = [];

    /// <summary>The size of its frame, in its own units.</summary>
    public SKSize Size => size;

    /// <summary>The point of that frame from which its strokes count.</summary>
    public SKPoint Origin => origin;

    /// <summary>Adds a stroke's text, with the line of the file on which it stands.</summary>
    public void Add(int line, string text) => strokes.Add((line, text));

    /// <summary>Draws it with its origin at the canvas's zero.</summary>
    /// <param name="filling">What stands for each of its holes.</param>
    /// <param name="depth">How many drawings it lies within, so that one that uses itself is noticed.</param>
    public void Draw(Brush brush, Pictures pictures, ReadOnlySpan<string> filling, int depth = 0)
    {
        if (depth > 8)
        {
            pictures.Problem($"{file}: {name} uses itself");
            return;
        }
        foreach (var (line, text) in strokes)
        {
            var filled = text;
            for (var i = 0; i < holes.Length; i++)
                filled = filled.Replace(
                    '$' + holes[i],
                    i < filling.Length ? filling[i] : "stone",
                    StringComparison.Ordinal
                );
            try
            {
                Stroke(brush, pictures, filled, depth);
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                pictures.Problem($"{file}:{line}: cannot draw \"{text.Trim()}\" ({e.Message})");
            }
        }
    }

    static void Stroke(Brush b, Pictures pictures, string text, int depth)
    {
        var words = new Words(text);
        var kind = words.Next();
        if (kind == "both")
        {
            // The same stroke once more, mirrored about the origin.
            var rest = words.Rest();
            Stroke(b, pictures, rest, depth);
            b.Canvas.Save();
            b.Canvas.Scale(-1, 1);
            Stroke(b, pictures, rest, depth);
            b.Canvas.Restore();
            return;
        }
        switch (kind)
        {
            case "sky":
                Sky(b, words);
                break;
            case "blob":
            {
                var ramp = words.Ramp(b);
                var line = words.Number();
                Blob(b, words.Path(), ramp, line);
                break;
            }
            case "box":
            {
                var ramp = words.Ramp(b);
                var line = words.Number();
                Blob(b, words.Box(), ramp, line);
                break;
            }
            case "fill":
            {
                var paint = words.Tints(b);
                Paint(b, words.Path(), paint);
                break;
            }
            case "line":
            {
                var tint = words.Tint(b);
                var width = words.Number();
                using var path = words.Path();
                b.Path(path, Brush.Line(tint, width));
                break;
            }
            case "disc":
            {
                var paint = words.Tints(b);
                Paint(b, words.Oval(), paint);
                break;
            }
            case "glow":
            {
                var tint = words.Tint(b);
                var x = words.Number();
                var y = words.Number();
                var r = words.Number();
                using var paint = Brush.Round(x, y, r, tint, tint.Fade(0));
                b.Canvas.DrawCircle(x, y, r, paint);
                break;
            }
            case "shadow":
            {
                using var oval = words.Oval();
                var paint = Brush.Solid(b.Palette["shadow"].Fade(.4f));
                Brush.Blur(paint, oval.Bounds.Height * .25f);
                b.Path(oval, paint);
                break;
            }
            case "rays":
            {
                var tint = words.Tint(b);
                var x = words.Number();
                var y = words.Number();
                var r = words.Number();
                var n = words.Number();
                b.Rays(x, y, r, (int)n, tint, 360 / n / 4);
                break;
            }
            case "hill":
                Hill(b, words);
                break;
            case "sprinkle":
                Sprinkle(b, words);
                break;
            case "use":
            {
                var picture = words.Next();
                var x = words.Number();
                var y = words.Number();
                var scale = words.Number(1);
                var turn = words.Number(0);
                b.Canvas.Save();
                b.Canvas.Translate(x, y);
                b.Canvas.RotateDegrees(turn);
                b.Canvas.Scale(scale);
                pictures.DrawAtOrigin(b, picture, depth + 1);
                b.Canvas.Restore();
                break;
            }
            case "fit":
            {
                var picture = words.Next();
                var x = words.Number();
                var y = words.Number();
                var size = words.Number();
                pictures.Draw(b, picture, Brush.Box(x - size / 2, y - size / 2, size, size), depth: depth + 1);
                break;
            }
            default:
                throw new FormatException($"no stroke \"{kind}\"");
        }
    }

    static void Paint(Brush b, SKPath path, Tint[] tints)
    {
        b.Path(path, tints.Length == 1 ? Brush.Solid(tints[0]) : Brush.Downwards(path.Bounds, tints));
        path.Dispose();
    }

    // A solid thing: dark outline, light from the top left, a bright and a shaded rim.
    static void Blob(Brush b, SKPath path, Ramp ramp, float line)
    {
        b.Path(path, Brush.Line(b.Ink, line * 2));
        var bounds = path.Bounds;
        Icon.Body(b, path, ramp, Math.Max(2.5f, Math.Min(bounds.Width, bounds.Height) * .05f), .47f);
        path.Dispose();
    }

    static void Sky(Brush b, Words words)
    {
        var tints = words.Tints(b);
        b.Fill(b.Canvas.LocalClipBounds, 0, Brush.Downwards(new(0, words.Number(0), 0, words.Number(1000)), tints));
    }

    // hill TOP/FOOT height waves shift length: soft ground from the left to the right edge.
    static void Hill(Brush b, Words words)
    {
        var tints = words.Tints(b);
        var y = words.Number();
        var waves = words.Number();
        var shift = words.Number();
        var length = words.Number();
        var area = b.Canvas.LocalClipBounds;
        using var builder = new SKPathBuilder();
        builder.MoveTo(area.Left, area.Bottom);
        for (var x = area.Left; x <= area.Right + 6; x += 6)
            builder.LineTo(
                x,
                y
                    + waves
                        * (
                            MathF.Sin((x + shift) / length * MathF.PI)
                            + .35f * MathF.Sin((x * 1.7f + shift * 2) / length * MathF.PI)
                        )
            );
        builder.LineTo(area.Right + 6, area.Bottom);
        builder.Close();
        using var path = builder.Detach();
        b.Path(path, Brush.Downwards(new(0, y - waves, 0, area.Bottom), tints));
    }

    // sprinkle COLOUR count size x y width height seed: stars, flowers, snow.
    static void Sprinkle(Brush b, Words words)
    {
        var tint = words.Tint(b);
        var count = (int)words.Number();
        var size = words.Number();
        var x = words.Number();
        var y = words.Number();
        var width = words.Number();
        var height = words.Number();
        var chance = new Random((int)words.Number(1));
        for (var i = 0; i < count; i++)
        {
            using var paint = Brush.Solid(tint.Fade(.4f + .6f * chance.NextSingle()));
            b.Canvas.DrawCircle(
                x + width * chance.NextSingle(),
                y + height * chance.NextSingle(),
                size * (.6f + .4f * chance.NextSingle()),
                paint
            );
        }
    }

    /// <summary>
    /// Reads a stroke from left to right. A colour may carry an opacity: white/50%. Several colours run downwards:
    /// A-B-C.
    /// </summary>
    ref struct Words(string text)
    {
        ReadOnlySpan<char> rest = text.AsSpan().Trim();

        public string Next()
        {
            var end = rest.IndexOf(' ');
            var word = end < 0 ? rest : rest[..end];
            rest = end < 0 ? [] : rest[end..].TrimStart();
            return word.ToString();
        }

        public string Rest()
        {
            var all = rest.ToString();
            rest = [];
            return all;
        }

        public float Number(float? missing = null) =>
            rest.IsEmpty && missing is { } value ? value : float.Parse(Next(), CultureInfo.InvariantCulture);

        public Ramp Ramp(Brush b)
        {
            var name = Next();
            return b.Palette.TryRamp(name, out var ramp) ? ramp : throw new FormatException($"no ramp \"{name}\"");
        }

        public Tint Tint(Brush b) => One(b, Next());

        public Tint[] Tints(Brush b) => [.. Next().Split('-').Select(word => One(b, word))];

        static Tint One(Brush b, string word)
        {
            var parts = word.Split('/');
            if (!b.Palette.TryTint(parts[0], out var tint))
                throw new FormatException($"no colour \"{parts[0]}\"");
            return parts.Length > 1
                ? tint.Fade(float.Parse(parts[1].TrimEnd('%'), CultureInfo.InvariantCulture) / 100)
                : tint;
        }

        public SKPath Path() => SKPath.ParseSvgPathData(Rest()) ?? throw new FormatException("not a path");

        public SKPath Box()
        {
            var x = Number();
            var y = Number();
            var width = Number();
            var height = Number();
            var radius = Number();
            using var builder = new SKPathBuilder();
            builder.AddRoundRect(Brush.Box(x, y, width, height), radius, radius, SKPathDirection.Clockwise);
            return builder.Detach();
        }

        public SKPath Oval()
        {
            var x = Number();
            var y = Number();
            var wide = Number();
            var high = Number(wide);
            using var builder = new SKPathBuilder();
            builder.AddOval(new(x - wide, y - high, x + wide, y + high), SKPathDirection.Clockwise);
            return builder.Detach();
        }
    }
}
