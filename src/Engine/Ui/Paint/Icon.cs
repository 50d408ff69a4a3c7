using System.Globalization;
using Material.Icons;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A small picture that is written in one line: layers from the bottom up, joined by |, with one dark outline around
/// them all. A layer is "Kind:ramp/holes@scale+dx,dy^degrees*" on a grid of 24; "-Kind" mirrors it, and * gives every
/// hole a tone of its own.
/// </summary>
public sealed class Icon
{
    const float Grid = 24,
        InkWidth = 1.25f;

    readonly record struct Layer(SKPath Shape, SKPath Solid, SKPath[] Holes, Ramp Ramp, Ramp? HoleRamp, bool Cut);

    readonly Layer[] layers;

    Icon(Layer[] layers) => this.layers = layers;

    /// <summary>Lets the library of shapes get ready on this thread: its first answer is slow.</summary>
    public static void Prepare() => MaterialIconDataProvider.GetData(Enum.Parse<MaterialIconKind>("Star"));

    /// <summary>Reads an icon's line. When it cannot, it returns null and says why.</summary>
    public static Icon? Parse(string recipe, Palette palette, out string? problem)
    {
        problem = null;
        var parts = recipe.Split('|');
        var layers = new Layer[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (ParseLayer(parts[i].Trim(), palette, ref problem) is { } layer)
                layers[i] = layer;
            else
                return null;
        return new(layers);
    }

    static Layer? ParseLayer(string text, Palette palette, ref string? problem)
    {
        var cut = text.EndsWith('*');
        if (cut)
            text = text[..^1];
        var turn = Numbers(Behind('^'), 0)[0];
        var move = Numbers(Behind('+'), 0);
        var size = Numbers(Behind('@'), 1);
        var ramps = (Behind(':') ?? "white").Split('/');
        var mirror = text.StartsWith('-');
        if (!Enum.TryParse<MaterialIconKind>(text.TrimStart('-'), out var kind))
        {
            problem = $"no shape \"{text}\"";
            return null;
        }
        foreach (var name in ramps)
            if (!palette.TryRamp(name, out _))
            {
                problem = $"no ramp \"{name}\"";
                return null;
            }

        using var raw = SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(kind));
        var place = SKMatrix
            .CreateTranslation(-12, -12)
            .PostConcat(SKMatrix.CreateScale(mirror ? -size[0] : size[0], size[^1]))
            .PostConcat(SKMatrix.CreateRotationDegrees(turn))
            .PostConcat(SKMatrix.CreateTranslation(12 + move[0], 12 + move[^1]));
        raw.Transform(in place);
        var shape = raw.Simplify() ?? new SKPath(raw);
        var (solid, holes) = Split(shape);
        // A path works out its bounds when it is first asked, which must not happen on two threads at once.
        foreach (var path in (SKPath[])[shape, solid, .. holes])
            _ = path.Bounds;
        return new(shape, solid, holes, palette.Ramp(ramps[0]), ramps.Length > 1 ? palette.Ramp(ramps[1]) : null, cut);

        string? Behind(char mark)
        {
            var at = text.IndexOf(mark);
            if (at <= 0)
                return null;
            var rest = text[(at + 1)..];
            text = text[..at];
            return rest;
        }
    }

    static float[] Numbers(string? text, float missing) =>
        text == null
            ? [missing]
            :
            [
                .. text.Split(',')
                    .Select(n =>
                        float.TryParse(n, NumberStyles.Float, CultureInfo.InvariantCulture, out var f) ? f : missing
                    ),
            ];

    // The outline runs round the filled silhouette; the holes in it are painted on their own.
    static (SKPath Solid, SKPath[] Holes) Split(SKPath shape)
    {
        var contours = Contours(shape);
        var solid = new SKPath();
        var holes = new List<SKPath>();
        foreach (var one in contours)
        {
            var inside = false;
            foreach (var other in contours)
                if (
                    other != one
                    && Surrounds(other.Bounds, one.Bounds)
                    && other.Contains(one.GetPoint(0).X, one.GetPoint(0).Y)
                )
                    inside = !inside;
            if (inside)
                holes.Add(one);
            else
                solid = solid.IsEmpty ? new(one) : solid.Op(one, SKPathOp.Union) ?? solid;
        }
        return (solid, [.. holes]);
    }

    static bool Surrounds(SKRect a, SKRect b) =>
        a.Left <= b.Left
        && a.Top <= b.Top
        && a.Right >= b.Right
        && a.Bottom >= b.Bottom
        && a.Width * a.Height > b.Width * b.Height;

    // Every contour is closed, or one side of it would miss its outline.
    static List<SKPath> Contours(SKPath shape)
    {
        var found = new List<SKPath>();
        using var builder = new SKPathBuilder();
        using var steps = shape.CreateRawIterator();
        var points = new SKPoint[4];
        var open = false;
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
            switch (verb)
            {
                case SKPathVerb.Move:
                    End();
                    builder.MoveTo(points[0]);
                    open = true;
                    break;
                case SKPathVerb.Line:
                    builder.LineTo(points[1]);
                    break;
                case SKPathVerb.Quad:
                    builder.QuadTo(points[1], points[2]);
                    break;
                case SKPathVerb.Conic:
                    builder.ConicTo(points[1], points[2], steps.ConicWeight());
                    break;
                case SKPathVerb.Cubic:
                    builder.CubicTo(points[1], points[2], points[3]);
                    break;
            }
        End();
        return found;

        void End()
        {
            if (!open)
                return;
            builder.Close();
            var path = builder.Detach();
            if (path.Bounds is { Width: > .05f, Height: > .05f })
                found.Add(path);
        }
    }

    /// <summary>
    /// Draws it around a point, so many units wide and high. <paramref name="ink"/> is the outline's colour.
    /// </summary>
    public void Draw(Brush brush, float x, float y, float size, Tint? ink = null, bool shadow = true)
    {
        var canvas = brush.Canvas;
        var line = ink ?? brush.Ink;
        var width = size < 50 ? 1.5f : InkWidth;
        canvas.Save();
        canvas.Translate(x - size / 2, y - size / 2);
        canvas.Scale(size / Grid);
        if (shadow)
        {
            canvas.Translate(0, 1.3f);
            foreach (var layer in layers)
                brush.Path(layer.Solid, Thick(brush.Palette["shadow"].Fade(.35f), width * 2));
            canvas.Translate(0, -1.3f);
        }
        foreach (var layer in layers)
            brush.Path(layer.Solid, Thick(line, width * 2));
        for (var i = 0; i < layers.Length; i++)
            Draw(brush, layers[i], line, i > 0 ? width * 1.1f : 0);
        canvas.Restore();
    }

    static SKPaint Thick(Tint tint, float width)
    {
        var paint = Brush.Line(tint, width);
        paint.Style = SKPaintStyle.StrokeAndFill;
        return paint;
    }

    static void Draw(Brush brush, Layer layer, Tint ink, float line)
    {
        if (line > 0)
            brush.Path(layer.Solid, Thick(ink, line));
        var bounds = layer.Solid.Bounds;
        if (layer.HoleRamp is { } holes)
            foreach (var hole in layer.Holes)
                brush.Path(hole, layer.Cut ? Brush.Solid(Facet(holes, hole.Bounds, bounds)) : Brush.Lit(bounds, holes));
        Body(brush, layer.Shape, layer.Ramp, rim: .75f, light: .59f);
    }

    // Flat colour by place: a cut stone is bright at its top left and dark at its bottom right.
    static Tint Facet(Ramp ramp, SKRect hole, SKRect stone)
    {
        var at = Math.Clamp(
            (hole.MidX - stone.Left) / stone.Width * .75f + (hole.MidY - stone.Top) / stone.Height * .35f,
            0,
            1
        );
        return at < .5f ? Tint.Mix(ramp.Hi, ramp.Mid, at * 2) : Tint.Mix(ramp.Mid, ramp.Lo, at * 2 - 1);
    }

    /// <summary>Fills a shape as a lit body, with a light upper and a dark lower rim of this thickness.</summary>
    internal static void Body(Brush brush, SKPath shape, Ramp ramp, float rim, float light)
    {
        brush.Path(shape, Brush.Lit(shape.Bounds, ramp));
        Rim(rim * .53f, rim, Tint.White.Fade(light));
        Rim(-rim * .4f, -rim, ramp.Lip.Fade(.5f));

        void Rim(float dx, float dy, Tint tint)
        {
            using var moved = new SKPath(shape);
            moved.Transform(SKMatrix.CreateTranslation(dx, dy));
            using var rest = shape.Op(moved, SKPathOp.Difference);
            if (rest != null)
                brush.Path(rest, Brush.Solid(tint));
        }
    }

    /// <summary>
    /// Draws it in one flat colour with thin gaps between its layers, for small marks and the signs on buttons.
    /// </summary>
    public void Mark(Brush brush, float x, float y, float size, Tint tint, Tint? ink)
    {
        var canvas = brush.Canvas;
        canvas.Save();
        canvas.Translate(x - size / 2, y - size / 2);
        canvas.Scale(size / Grid);
        if (ink is { } line)
            foreach (var layer in layers)
                brush.Path(layer.Shape, Thick(line, 2 * Math.Max(1.5f, 72 / size)));
        for (var i = 0; i < layers.Length; i++)
        {
            if (i > 0)
            {
                var gap = Thick(Tint.White, 2.4f);
                gap.BlendMode = SKBlendMode.DstOut;
                brush.Path(layers[i].Solid, gap);
            }
            brush.Path(layers[i].Shape, Brush.Solid(tint));
        }
        canvas.Restore();
    }
}
