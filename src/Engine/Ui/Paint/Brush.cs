using SkiaSharp;

namespace Engine;

// The few strokes that every plate, panel and picture is made of. Units are the canvas's own; y runs down while painting.
public sealed class Brush(SKCanvas canvas, Palette palette)
{
    public SKCanvas Canvas => canvas;
    public Palette Palette => palette;
    public Tint Ink => palette["ink"];

    public static SKRect Box(float x, float y, float width, float height) => new(x, y, x + width, y + height);

    public static SKRect Inset(SKRect r, float by) => Inset(r, by, by, by, by);

    public static SKRect Inset(SKRect r, float left, float top, float right, float bottom) =>
        new(r.Left + left, r.Top + top, r.Right - right, r.Bottom - bottom);

    public static SKPaint Solid(Tint tint) => new() { IsAntialias = true, Color = tint };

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

    public static void Blur(SKPaint paint, float width)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width);
        paint.MaskFilter = filter;
    }

    public static SKPaint Downwards(SKRect r, params ReadOnlySpan<Tint> tints) =>
        Between(new(0, r.Top), new(0, r.Bottom), tints);

    // Light falls from the top left: the body tone stands a little above the middle.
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

    public void Fill(SKRect r, float radius, Tint tint) => Fill(r, radius, Solid(tint));

    public void Fill(SKRect r, float radius, SKPaint paint)
    {
        if (r.Width > 0 && r.Height > 0)
        {
            radius = Math.Clamp(radius, 0, Math.Min(r.Width, r.Height) / 2);
            canvas.DrawRoundRect(r, radius, radius, paint);
        }
        paint.Dispose();
    }

    public void Shadow(SKRect r, float radius, float lower, float blur, float share)
    {
        var paint = Solid(palette["shadow"].Fade(share));
        Blur(paint, blur);
        r.Offset(0, lower);
        Fill(r, radius, paint);
    }

    // A light line inside the upper edge that fades out downwards.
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

    public void Clip(SKRect r, float radius, Action draw)
    {
        canvas.Save();
        using var round = new SKRoundRect(r, Math.Max(radius, 0));
        canvas.ClipRoundRect(round, SKClipOperation.Intersect, true);
        draw();
        canvas.Restore();
    }

    public void Path(SKPath path, SKPaint paint)
    {
        canvas.DrawPath(path, paint);
        paint.Dispose();
    }

    public static SKPath Polygon(params ReadOnlySpan<SKPoint> points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(points, true);
        return builder.Detach();
    }

    // Beams of light from a point, fading outwards.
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
