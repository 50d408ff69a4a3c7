using System.Numerics;
using SkiaSharp;
using static System.MathF;

namespace Engine;

// Paints a tile of ground that repeats without a seam: three close tones, a winding path, blades or ripples, small stones.
internal sealed class GroundArt
{
    public const float Tile = 50; // units; a map tile of 200 holds four by four
    const int size = 2048;
    const float unit = size / Tile;

    readonly Land land;
    readonly SKBitmap picture = new(size, size, SKColorType.Rgba8888, SKAlphaType.Opaque);
    readonly SKCanvas canvas;
    readonly SKPaint paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round };
    readonly Random chance = new(7);

    public static SKBitmap Paint(Land land)
    {
        var art = new GroundArt(land);
        art.Tones();
        if (land.Kind == GroundKind.Plain)
            return art.picture;
        if (land.Kind is GroundKind.Sand or GroundKind.Paved)
            art.Flagstones();
        art.Blades();
        art.Pebbles();
        art.canvas.Dispose();
        return art.picture;
    }

    GroundArt(Land land)
    {
        this.land = land;
        canvas = new SKCanvas(picture);
    }

    float Between(float low, float high) => low + (high - low) * chance.NextSingle();

    static float Noise(float x, float y, int period, int layer)
    {
        int column = (int)x,
            row = (int)y;
        float right = Soft(x - column),
            down = Soft(y - row);
        float At(int i, int j) => Hash.Unit((column + i) % period, (row + j) % period, layer);
        return float.Lerp(float.Lerp(At(0, 0), At(1, 0), right), float.Lerp(At(0, 1), At(1, 1), right), down);
    }

    static float Soft(float t) => t * t * (3 - 2 * t);

    static float Step(float from, float to, float x) => Soft(Math.Clamp((x - from) / (to - from), 0, 1));

    // Below 0 on the path, in shares of the tile.
    public static float ToPath(float u, float v)
    {
        float middle = .5f + .13f * Sin(Tau * v) + .05f * Sin(2 * Tau * v + 1),
            away = Abs(u - middle);
        return Min(away, 1 - away)
            - .062f
            + (Noise(u * 12, v * 12, 12, 5) - .5f) * .05f
            + (Noise(u * 40, v * 40, 40, 6) - .5f) * .014f;
    }

    unsafe void Tones()
    {
        var ground = land.Ground.Select(ModelReader.ParseColour).ToArray();
        var path = land.Path.Select(ModelReader.ParseColour).ToArray();
        var pixels = (byte*)picture.GetPixels();
        Parallel.For(
            0,
            size,
            y =>
            {
                for (int x = 0; x < size; x++)
                {
                    float u = x / (float)size,
                        v = y / (float)size;
                    // Bent a little, else the patches show the squares of the noise.
                    float bentU = u + .05f * Noise(u * 9, v * 9, 9, 11),
                        bentV = v + .05f * Noise(u * 9, v * 9, 9, 12);
                    float tone =
                        .55f * Noise(bentU * 6, bentV * 6, 6, 1)
                        + .3f * Noise(bentU * 14, bentV * 14, 14, 2)
                        + .15f * Noise(u * 40, v * 40, 40, 3);
                    var colour = Vector3.Lerp(
                        Vector3.Lerp(ground[0], ground[1], Step(.36f, .44f, tone)),
                        ground[2],
                        Step(.56f, .63f, tone)
                    );
                    float away = ToPath(u, v);
                    if (away < .016f && land.Kind != GroundKind.Plain)
                    {
                        var earth = Vector3.Lerp(path[0], path[1], Step(.3f, .7f, Noise(u * 20, v * 20, 20, 9)));
                        colour = Vector3.Lerp(colour, ground[0] * .93f, Step(.016f, .004f, away));
                        colour = Vector3.Lerp(
                            colour,
                            earth * (1 - .08f * Step(-.012f, -.002f, away)),
                            Step(.004f, -.002f, away)
                        );
                    }
                    byte* pixel = pixels + (y * size + x) * 4;
                    pixel[0] = (byte)(colour.X * 255);
                    pixel[1] = (byte)(colour.Y * 255);
                    pixel[2] = (byte)(colour.Z * 255);
                    pixel[3] = 255;
                }
            }
        );
    }

    // Draws around a point, and again beyond the edge that it reaches over.
    void Wrapped(float x, float y, float reach, Action draw)
    {
        for (int i = -1; i <= 1; i++)
        for (int j = -1; j <= 1; j++)
        {
            float left = x + i * size,
                top = y + j * size;
            if (left < -reach || top < -reach || left > size + reach || top > size + reach)
                continue;
            canvas.Save();
            canvas.Translate(left, top);
            draw();
            canvas.Restore();
        }
    }

    // A jittered grid whose stones share corners: a dark seam below, a light edge above, a crack now and then.
    void Flagstones()
    {
        const int count = 26;
        float cell = size / (float)count;
        SKPoint Corner(int column, int line, int row)
        {
            float X(int layer, int y) => Hash.Unit((column % count + count) % count, y, layer) - .5f;
            return new(
                (column + row % 2 * .5f + .34f * X(71, line + row * 3)) * cell,
                (line + .3f * X(72, line % count)) * cell
            );
        }
        using var round = SKPathEffect.CreateCorner(cell * .22f);
        var seam = SKColor.Parse(land.Path[2]);
        for (int row = 0; row < count; row++)
        for (int column = 0; column < count; column++)
        {
            float u = (column + .5f + row % 2 * .5f) / count % 1,
                v = (row + .5f) / count;
            if (ToPath(u, v) > -.01f || chance.Next(11) == 0)
                continue;
            SKPoint[] corners =
            [
                Corner(column, row, row),
                Corner(column + 1, row, row),
                Corner(column + 1, row + 1, row),
                Corner(column, row + 1, row),
            ];
            var middle = new SKPoint(corners.Average(c => c.X), corners.Average(c => c.Y));
            using var builder = new SKPathBuilder();
            for (int i = 0; i < 4; i++)
            {
                var at = new SKPoint((corners[i].X - middle.X) * .9f, (corners[i].Y - middle.Y) * .9f);
                if (i == 0)
                    builder.MoveTo(at);
                else
                    builder.LineTo(at);
            }
            builder.Close();
            using var stone = builder.Detach();
            var colour = SKColor.Parse(land.Path[3 + chance.Next(land.Path.Length - 3)]);
            float crack = chance.Next(4) == 0 ? Between(-1, 1) : 2;
            Wrapped(middle.X, middle.Y, cell * 1.5f, () => Flagstone(stone, colour, seam, round, cell, crack));
        }
    }

    void Flagstone(SKPath stone, SKColor colour, SKColor seam, SKPathEffect round, float cell, float crack)
    {
        paint.PathEffect = round;
        paint.Style = SKPaintStyle.Fill;
        canvas.Save();
        canvas.Translate(0, unit * .12f);
        Draw(stone, seam);
        canvas.Restore();
        Draw(stone, colour);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = unit * .06f;
        canvas.Save();
        canvas.ClipRect(new(-cell, -cell, cell, -cell * .1f));
        canvas.Translate(0, unit * .05f);
        Draw(stone, SKColors.White.WithAlpha(80));
        canvas.Restore();
        paint.PathEffect = null;
        if (crack > 1)
            return;
        paint.Color = seam.WithAlpha(150);
        canvas.DrawLine(-cell * .2f, -cell * .3f, crack * cell * .1f, 0, paint);
        canvas.DrawLine(crack * cell * .1f, 0, cell * .1f, cell * .34f, paint);
    }

    void Draw(SKPath path, SKColor colour)
    {
        paint.Color = colour;
        canvas.DrawPath(path, paint);
    }

    // Grass in threes, or ripples on sand.
    void Blades()
    {
        bool sand = land.Kind == GroundKind.Sand;
        for (int i = 0; i < 2600; i++)
        {
            float x = Between(0, size),
                y = Between(0, size);
            if (ToPath(x / size, y / size) < .01f || sand && i % 3 != 0)
                continue;
            float length = Between(.28f, .55f) * unit,
                lean = Between(-.2f, .2f);
            using var builder = new SKPathBuilder();
            if (sand)
            {
                builder.MoveTo(-length * 1.6f, 0);
                builder.QuadTo(-length * .8f, -length * .5f, 0, 0);
                builder.QuadTo(length * .8f, length * .5f, length * 1.6f, 0);
            }
            else
                for (int blade = -1; blade <= 1; blade++)
                {
                    builder.MoveTo(blade * length * .22f, 0);
                    builder.QuadTo(
                        blade * length * .3f,
                        -length * .5f,
                        (blade * .62f + lean) * length,
                        -length * (blade == 0 ? 1 : .72f)
                    );
                }
            using var path = builder.Detach();
            var colour = SKColor
                .Parse(land.Blades[chance.Next(land.Blades.Length)])
                .WithAlpha((byte)chance.Next(110, 200));
            Wrapped(
                x,
                y,
                90,
                () =>
                {
                    paint.Style = SKPaintStyle.Stroke;
                    paint.StrokeWidth = unit * (sand ? .1f : .07f);
                    Draw(path, colour);
                }
            );
        }
    }

    // Stones on a bare path; petals or grains elsewhere.
    void Pebbles()
    {
        for (int i = 0; i < 900; i++)
        {
            float x = Between(0, size),
                y = Between(0, size),
                away = ToPath(x / size, y / size);
            bool onPath = away < -.004f && land.Kind == GroundKind.Grass;
            if (!onPath && (i % 3 != 0 || away < .01f))
                continue;
            float radius = Between(.06f, onPath ? .26f : .11f) * unit,
                wide = Between(.7f, 1.3f);
            var colours = onPath ? land.Path[2..] : land.Specks;
            var colour = SKColor.Parse(colours[chance.Next(colours.Length)]).WithAlpha(210);
            Wrapped(
                x,
                y,
                40,
                () =>
                {
                    paint.Style = SKPaintStyle.Fill;
                    if (onPath)
                    {
                        paint.Color = SKColor.Parse(land.Path[2]).WithAlpha(120);
                        canvas.DrawOval(radius * .15f, radius * .3f, radius * wide, radius * .8f, paint);
                    }
                    paint.Color = colour;
                    canvas.DrawOval(0, 0, radius * wide, radius * .75f, paint);
                }
            );
        }
    }
}
