using SkiaSharp;

namespace Engine;

/// <summary>
/// The few strokes that every plate, panel and picture is made of. Units are the canvas's own; y runs down while
/// painting.
/// </summary>
public sealed class Brush(SKCanvas canvas, Palette palette)
{
    /// <summary>What it paints on.</summary>
    public SKCanvas Canvas => canvas;

    /// <summary>The named colours.</summary>
    public Palette Palette => palette;

    /// <summary>The dark colour of outlines.</summary>
    public Tint Ink => palette["ink"];

    /// <summary>A rectangle by its top left corner and its size.</summary>
    public static SKRect Box(float x, float y, float width, float height) => new(x, y, x + width, y + height);

    /// <summary>The rectangle made smaller by the same amount on all sides.</summary>
    public static SKRect Inset(SKRect r, float by) => Inset(r, by, by, by, by);

    /// <summary>The rectangle made smaller by an amount on each side.</summary>
    public static SKRect Inset(SKRect r, float left, float top, float right, float bottom) =>
        new(r.Left + left, r.Top + top, r.Right - right, r.Bottom - bottom);

    /// <summary>A paint that fills with one colour.</summary>
    public static SKPaint Solid(Tint tint) => new() { IsAntialias = true, Color = tint };

    /// <summary>A paint that draws a line with round ends.</summary>
    public static SKPaint Line(Tint tint, float width) =>
        new()
        {
            IsAntialias = true,
            Color = tint,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };

    /// <summary>Lets a paint draw blurred, over so many units.</summary>
    public static void Blur(SKPaint paint, float width)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width);
        paint.MaskFilter = filter;
    }

    /// <summary>A paint that runs through these colours from the rectangle's top to its bottom.</summary>
    public static SKPaint Downwards(SKRect r, params ReadOnlySpan<Tint> tints) =>
        Between(new(0, r.Top), new(0, r.Bottom), tints);

    /// <summary>A paint for something that is lit from the top left: the ramp's light, body and shade.</summary>
    public static SKPaint Lit(SKRect r, Ramp ramp, float lean = .25f)
    {
        using var shader = SKShader.CreateLinearGradient(
            new(r.Left, r.Top),
            new(r.Left + r.Width * lean, r.Bottom),
            [ramp.Hi, ramp.Mid, ramp.Lo],
            [0, .45f, 1],
            SKShaderTileMode.Clamp
        );
        return new() { IsAntialias = true, Shader = shader };
    }

    public static SKPaint Between(SKPoint from, SKPoint to, params ReadOnlySpan<Tint> tints)
    {
        using var shader = SKShader.CreateLinearGradient(from, to, Colors(tints), null, SKShaderTileMode.Clamp);
        return new() { IsAntialias = true, Shader = shader };
    }

    /// <summary>A paint that runs through these colours from a point outwards.</summary>
    public static SKPaint Round(float x, float y, float radius, params ReadOnlySpan<Tint> tints)
    {
        using var shader = SKShader.CreateRadialGradient(
            new(x, y),
            Math.Max(radius, .1f),
            Colors(tints),
            null,
            SKShaderTileMode.Clamp
        );
        return new() { IsAntialias = true, Shader = shader };
    }

    static SKColor[] Colors(ReadOnlySpan<Tint> tints)
    {
        var colors = new SKColor[tints.Length];
        for (var i = 0; i < colors.Length; i++)
            colors[i] = tints[i];
        return colors;
    }

    /// <summary>Fills a rectangle with round corners in one colour.</summary>
    public void Fill(SKRect r, float radius, Tint tint) => Fill(r, radius, Solid(tint));

    /// <summary>Draws a rectangle with round corners, and disposes of the paint.</summary>
    public void Fill(SKRect r, float radius, SKPaint paint)
    {
        if (r.Width > 0 && r.Height > 0)
        {
            radius = Math.Clamp(radius, 0, Math.Min(r.Width, r.Height) / 2);
            canvas.DrawRoundRect(r, radius, radius, paint);
        }
        paint.Dispose();
    }

    /// <summary>
    /// Draws the soft shadow of a rounded rectangle, so much <paramref name="lower"/> and with the opacity
    /// <paramref name="share"/>.
    /// </summary>
    public void Shadow(SKRect r, float radius, float lower, float blur, float share)
    {
        var paint = Solid(palette["shadow"].Fade(share));
        Blur(paint, blur);
        r.Offset(0, lower);
        Fill(r, radius, paint);
    }

    /// <summary>Draws a light line inside the upper edge of a rectangle, which fades out downwards.</summary>
    public void Edge(SKRect r, float radius, float share = .85f, float width = 2.5f, float reach = 60)
    {
        var paint = Downwards(
            new(0, r.Top, 0, r.Top + Math.Min(r.Height, reach)),
            Tint.White.Fade(share),
            Tint.White.Fade(0)
        );
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        Fill(Inset(r, width / 2), radius - width / 2, paint);
    }

    /// <summary>Runs <paramref name="draw"/>, of which only what lies inside the rounded rectangle shows.</summary>
    public void Clip(SKRect r, float radius, Action draw)
    {
        canvas.Save();
        using var round = new SKRoundRect(r, Math.Max(radius, 0));
        canvas.ClipRoundRect(round, SKClipOperation.Intersect, true);
        draw();
        canvas.Restore();
    }

    /// <summary>Draws a path, and disposes of the paint.</summary>
    public void Path(SKPath path, SKPaint paint)
    {
        canvas.DrawPath(path, paint);
        paint.Dispose();
    }

    /// <summary>A closed path through these points.</summary>
    public static SKPath Polygon(params ReadOnlySpan<SKPoint> points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(points, true);
        return builder.Detach();
    }

    /// <summary>Draws so many beams of light from a point, which fade outwards.</summary>
    public void Rays(float x, float y, float reach, int count, Tint tint, float halfDegrees = 11, float turn = 0)
    {
        using var builder = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            var middle = (i * 360f / count + turn) * MathF.PI / 180;
            var half = halfDegrees * MathF.PI / 180;
            builder.AddPoly([new(x, y), At(middle - half), At(middle + half)], true);
        }
        using var path = builder.Detach();
        Path(path, Round(x, y, reach, tint, tint.Fade(0)));

        SKPoint At(float angle) => new(x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach);
    }
}
