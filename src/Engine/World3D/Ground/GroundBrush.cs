using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What a <see cref="GroundBrush"/> draws with.</summary>
/// <param name="Width">Of a line, in units; 0 fills the shape.</param>
internal readonly record struct Pen(Vector3 Colour, float Alpha = 1, float Width = 0);

/// <summary>Draws on a tile of ground, in units. What reaches over an edge comes in again at the other.</summary>
internal sealed class GroundBrush : IDisposable
{
    readonly SKCanvas canvas;
    readonly SKPaint paint = new()
    {
        IsAntialias = true,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>A brush for a bitmap that holds one tile.</summary>
    public GroundBrush(SKBitmap picture)
    {
        canvas = new SKCanvas(picture);
        canvas.Scale(picture.Width / GroundArt.Tile);
    }

    /// <summary>Draws an open line through these points.</summary>
    public void Line(Pen pen, params ReadOnlySpan<Vector2> points) => Draw(pen, Through(points, close: false));

    /// <summary>Draws a closed shape with these corners.</summary>
    public void Shape(Pen pen, params ReadOnlySpan<Vector2> corners) => Draw(pen, Through(corners, close: true));

    /// <summary>A line from the tile's far edge to its near edge, given by its x at each y.</summary>
    public void Along(Pen pen, Func<float, float> x) =>
        Line(
            pen,
            [.. Enumerable.Range(0, 101).Select(i => i * GroundArt.Tile / 100).Select(y => new Vector2(x(y), y))]
        );

    /// <summary>Draws an oval around a point.</summary>
    public void Oval(Pen pen, Vector2 middle, Vector2 radii) => Plate(pen, middle, radii, 0, radii);

    /// <summary>Draws a rectangle with round corners around a point, given by half its size.</summary>
    /// <param name="turn">Radians.</param>
    public void Plate(Pen pen, Vector2 middle, Vector2 half, float turn = 0, float round = .1f) =>
        Plate(pen, middle, half, turn, new Vector2(round));

    /// <summary>A plate that lies on the ground: a dark seam below it, a light edge above.</summary>
    public void Slab(Vector3 colour, Vector3 seam, Vector2 middle, Vector2 half, float turn = 0, float round = .1f)
    {
        Plate(new Pen(seam, .8f), middle + new Vector2(0, .1f), half + new Vector2(.04f), turn, round);
        Plate(new Pen(colour * 1.1f), middle - new Vector2(0, .05f), half, turn, round);
        Plate(new Pen(colour), middle, half, turn, round);
    }

    void Plate(Pen pen, Vector2 middle, Vector2 half, float turn, Vector2 round)
    {
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(new SKRect(-half.X, -half.Y, half.X, half.Y), round.X, round.Y);
        var path = builder.Detach();
        path.Transform(SKMatrix.CreateRotation(turn).PostConcat(SKMatrix.CreateTranslation(middle.X, middle.Y)));
        Draw(pen, path);
    }

    static SKPath Through(ReadOnlySpan<Vector2> points, bool close)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0].X, points[0].Y);
        foreach (var point in points[1..])
            builder.LineTo(point.X, point.Y);
        if (close)
            builder.Close();
        return builder.Detach();
    }

    void Draw(Pen pen, SKPath path)
    {
        paint.ColorF = new SKColorF(pen.Colour.X, pen.Colour.Y, pen.Colour.Z, pen.Alpha).Clamp();
        paint.Style = pen.Width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
        paint.StrokeWidth = pen.Width;
        var reach = SKRect.Inflate(path.Bounds, pen.Width, pen.Width);
        for (float x = -GroundArt.Tile; x <= GroundArt.Tile; x += GroundArt.Tile)
        for (float y = -GroundArt.Tile; y <= GroundArt.Tile; y += GroundArt.Tile)
        {
            if (!reach.IntersectsWith(SKRect.Create(-x, -y, GroundArt.Tile, GroundArt.Tile)))
                continue;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.DrawPath(path, paint);
            canvas.Restore();
        }
        path.Dispose();
    }

    public void Dispose()
    {
        paint.Dispose();
        canvas.Dispose();
    }
}
