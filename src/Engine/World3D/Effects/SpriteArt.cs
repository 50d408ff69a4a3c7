/*
 * Paints the pictures for the effects' sprite sheet with SkiaSharp. Each entry of Pictures pairs a
 * name and a pixel size with a painter that gets the canvas and half the size of its field.
 * Painters draw around 0,0, so the caller must first move the origin to the middle of the field; y
 * grows downwards, so negative y is up. Most painters only work out points and colours and leave
 * the drawing to Fill, Radial, Disc, Spikes, Wedge and Shape. Flame and Beam restore the canvas
 * and Flake turns it full circle, but Letter leaves its scale and shift behind.
 */
using SkiaSharp;
using static System.MathF;

namespace Engine;

/// <summary>
/// How each picture of the sprite sheet is painted: around the middle of its field, x and y are half its size.
/// </summary>
internal static class SpriteArt
{
    static readonly SKColor white = SKColors.White;

    /// <summary>Every picture but the letters, with its size in pixels and what paints it.</summary>
    public static readonly (string Name, int Width, int Height, Action<SKCanvas, float, float> Paint)[] Pictures =
    [
        ("glow", 128, 128, (c, x, y) => Radial(c, x, (255, 0), (150, .25f), (45, .6f), (0, 1))),
        ("disc", 128, 128, (c, x, y) => Radial(c, x, (255, 0), (255, .9f), (0, 1))),
        ("beam", 64, 256, Beam),
        (
            "spark",
            128,
            64,
            (c, x, y) => Fill(c, white, $"M{-x},0 Q{x * .5f},{-y * .8f} {x},0 Q{x * .5f},{y * .8f} {-x},0Z")
        ),
        ("flare", 128, 128, Flare),
        ("star", 128, 128, (c, x, y) => Spikes(c, white, 5, _ => x, x * .48f)),
        ("burst", 256, 256, (c, x, y) => Spikes(c, white, 13, i => x * (.72f + .28f * Chance(i)), x * .48f)),
        ("puff", 128, 128, Puff),
        ("flame", 128, 192, (c, x, y) => Flame(c, x, y, rim: 0xFFFFA020, body: 0xFFFFCC38, heart: 0xFFFFEE78)),
        ("hexflame", 128, 192, (c, x, y) => Flame(c, x, y, rim: 0xFFB4103C, body: 0xFFFF2B5A, heart: 0xFFFF7DBE)),
        (
            "slash",
            256,
            128,
            (c, x, y) => Fill(c, white, $"M{-x},{y * .8f} Q0,{-y * 2.4f} {x},{y * .8f} Q0,{-y} {-x},{y * .8f}Z")
        ),
        ("leaf", 64, 64, (c, x, y) => Fill(c, white, $"M{-x},{y} Q{-x},{-y} {x},{-y} Q{x},{y} {-x},{y}Z")),
        ("flake", 256, 256, Flake),
        (
            "heart",
            64,
            64,
            (c, x, y) =>
                Fill(
                    c,
                    white,
                    $"M0,{y} C{-x * 1.9f},{-y * .3f} {-x * .7f},{-y * 1.5f} 0,{-y * .35f} C{x * .7f},{-y * 1.5f} {x * 1.9f},{-y * .3f} 0,{y}Z"
                )
        ),
        (
            "drop",
            64,
            128,
            (c, x, y) =>
                Fill(
                    c,
                    white,
                    $"M0,{-y} C{x * .3f},{-y * .2f} {x},{y * .1f} {x},{y * .5f} C{x},{y * 1.15f} {-x},{y * 1.15f} {-x},{y * .5f} C{-x},{y * .1f} {-x * .3f},{-y * .2f} 0,{-y}Z"
                )
        ),
        ("bubble", 128, 128, Bubble),
        ("swirl", 256, 256, Swirl),
        ("crack", 256, 256, Crack),
        ("bolt", 192, 512, (c, x, y) => Bolt(c, x, y, 0)),
        ("bolt2", 192, 512, (c, x, y) => Bolt(c, x, y, 1)),
        ("funnel", 256, 256, Funnel),
    ];

    /// <summary>
    /// Callers tell their draws apart by the number alone: Crack adds 20 and 40 for its second and
    /// third draw, Bolt adds 60 for its second version.
    /// </summary>
    static float Chance(int i) => Hash.Unit(i);

    /// <summary>
    /// Alpha must lie within 0 to 255, because the cast to a byte keeps only the low eight bits:
    /// 256 would come out as 0.
    /// </summary>
    static SKColor Clear(int alpha) => white.WithAlpha((byte)alpha);

    /// <summary>
    /// The outline has to be an interpolated string even when it has no values in it, as in Flame,
    /// since a plain string does not convert to FormattableString.
    /// </summary>
    static void Fill(SKCanvas canvas, SKColor colour, FormattableString outline)
    {
        // Path data needs a point as its decimal sign. Under a culture that writes a comma, .5
        // would be read as two numbers and the outline would break.
        using var path = SKPath.ParseSvgPathData(FormattableString.Invariant(outline));
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// Each step gives an alpha and where it holds, as a share of the radius in rising order. For
    /// "glow" x is 64, so alpha 150 is reached 16 pixels from the middle. Callers end with alpha 0
    /// at 1, which lets the circle fade out without a visible rim.
    /// </summary>
    static void Radial(SKCanvas canvas, float radius, params (int Alpha, float At)[] steps)
    {
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(0, 0),
            radius,
            [.. steps.Select(s => Clear(s.Alpha))],
            [.. steps.Select(s => s.At)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawCircle(0, 0, radius, paint);
    }

    static void Disc(SKCanvas canvas, float x, float y, float radius, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>
    /// Fills the polygon through the corners in the order given, so a caller that builds two sides
    /// must list the second one backwards. It needs at least one corner, as the first is read
    /// unchecked.
    /// </summary>
    static void Shape(SKCanvas canvas, IReadOnlyList<SKPoint> corners, SKPaint paint)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(corners[0]);
        for (int i = 1; i < corners.Count; i++)
            builder.LineTo(corners[i]);
        builder.Close();
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// Builds a star by switching between an outer and an inner radius, two corners to a ray. The
    /// function for the outer radius gets the number of the corner, not of the ray, so it sees 0,
    /// 2, 4 and so on.
    /// </summary>
    static void Spikes(SKCanvas canvas, SKColor colour, int rays, Func<int, float> outer, float inner)
    {
        var corners = new SKPoint[rays * 2];
        for (int i = 0; i < corners.Length; i++)
        {
            // Taking off a quarter turn makes the first ray point straight up. With 5 rays the
            // corners are 36 degrees apart, so tips are 72 degrees apart.
            float radius = i % 2 == 0 ? outer(i) : inner,
                angle = i * PI / rays - PI / 2;
            corners[i] = new SKPoint(Cos(angle) * radius, Sin(angle) * radius);
        }
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        Shape(canvas, corners, paint);
    }

    static void Flare(SKCanvas canvas, float x, float y)
    {
        // The inner corners at .16 of x lie well inside the glow that follows, which reaches .5 of
        // x and so softens the notches between the rays.
        Spikes(canvas, white, 4, _ => x, x * .16f);
        Radial(canvas, x * .5f, (255, 0), (0, 1));
    }

    // A column of light: soft at both sides, fading upwards.
    static void Beam(SKCanvas canvas, float x, float y)
    {
        // The beam gets a layer of its own because the second rectangle multiplies what is already
        // there. Without the layer it would also fade whatever the canvas held before.
        canvas.SaveLayer();
        using var across = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(
                new(-x, 0),
                new(x, 0),
                [Clear(0), white, Clear(0)],
                null,
                SKShaderTileMode.Clamp
            ),
        };
        canvas.DrawRect(-x, -y, 2 * x, 2 * y, across);
        // DstIn keeps the colours below and scales them by this gradient's alpha. It runs from the
        // bottom up: with y at 128 the beam is fully bright about 18 pixels above its foot, at
        // alpha 150 in the middle and gone at the top.
        using var up = new SKPaint
        {
            BlendMode = SKBlendMode.DstIn,
            Shader = SKShader.CreateLinearGradient(
                new(0, y),
                new(0, -y),
                [Clear(0), white, Clear(150), Clear(0)],
                [0, .07f, .5f, 1],
                SKShaderTileMode.Clamp
            ),
        };
        // DstIn only touches pixels that the rectangle covers, so it reaches 4 pixels beyond the
        // beam on each side to leave no unfaded edge.
        canvas.DrawRect(-x - 4, -y - 4, 2 * x + 8, 2 * y + 8, up);
        canvas.Restore();
    }

    // Lobes in three tones, lit from above.
    static void Puff(SKCanvas canvas, float x, float y)
    {
        // Places and radii are shares of x and y, with negative Y for the upper lobes.
        ReadOnlySpan<(float X, float Y, float Radius)> lobes =
        [
            (0, .05f, .55f),
            (-.42f, .1f, .4f),
            (.42f, .12f, .4f),
            (-.2f, -.32f, .42f),
            (.26f, -.28f, .42f),
            (.05f, .42f, .4f),
        ];
        // One tone is painted over all lobes before the next begins, so the lobes melt into one
        // cloud; going lobe by lobe would leave dark rims inside it. Each lighter tone is smaller
        // and moved up and a little left, which leaves the darker one showing below. For the first
        // lobe with x at 64, the radius goes from 35.2 to 17.6.
        foreach (
            var (size, shift, colour) in new[]
            {
                (1f, 0f, new SKColor(176, 168, 186)),
                (.82f, .1f, new SKColor(232, 228, 232)),
                (.5f, .18f, white),
            }
        )
        foreach (var lobe in lobes)
            Disc(
                canvas,
                (lobe.X - shift * .5f) * x * .97f,
                (lobe.Y - shift) * y * .97f,
                lobe.Radius * x * size,
                colour
            );
    }

    /// <summary>
    /// Paints one outline four times, from the rim to a pale core, each smaller and on top of the
    /// last.
    /// </summary>
    static void Flame(SKCanvas canvas, float x, float y, SKColor rim, SKColor body, SKColor heart)
    {
        foreach (
            var (size, colour) in new[] { (1f, rim), (.76f, body), (.5f, heart), (.27f, new SKColor(255, 250, 214)) }
        )
        {
            canvas.Save();
            // Together the two shifts put the outline's lowest point, 1, at y whatever the size,
            // so all four flames stand on the same foot. The tip, at -1, lands at -y for size 1
            // and at 0 for size .5.
            canvas.Translate(0, y);
            canvas.Scale(x * size, y * size);
            canvas.Translate(0, -1);
            Fill(
                canvas,
                colour,
                $"M.12,-1C.05,-.45 .75,-.35 .92,.3C1.05,.95 .5,1 0,1C-.5,1 -1.05,.9 -.92,.35C-.85,0 -.62,-.12 -.58,-.42C-.3,-.3 -.25,-.1 -.2,-.05C-.28,-.5 -.1,-.8 .12,-1Z"
            );
            canvas.Restore();
        }
    }

    static void Flake(SKCanvas canvas, float x, float y)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = white,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = x * .11f,
            StrokeCap = SKStrokeCap.Round,
        };
        // The turns add up, and six of 60 degrees bring the canvas back to where it began, so no
        // save is needed. Another number of arms needs another angle.
        for (int i = 0; i < 6; i++)
        {
            canvas.RotateDegrees(60);
            canvas.DrawLine(0, 0, 0, -y * .9f, paint);
            canvas.DrawLine(0, -y * .5f, x * .26f, -y * .76f, paint);
            canvas.DrawLine(0, -y * .5f, -x * .26f, -y * .76f, paint);
            canvas.DrawLine(0, -y * .26f, x * .16f, -y * .42f, paint);
            canvas.DrawLine(0, -y * .26f, -x * .16f, -y * .42f, paint);
        }
    }

    static void Bubble(SKCanvas canvas, float x, float y)
    {
        // Alpha peaks between .88 and .95 of the radius, which makes a bright ring around a nearly
        // clear inside.
        Radial(canvas, x, (30, 0), (60, .7f), (235, .88f), (235, .95f), (0, 1));
        Disc(canvas, -x * .38f, -y * .4f, x * .16f, white);
    }

    // Three arms that wind inwards.
    static void Swirl(SKCanvas canvas, float x, float y)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = white };
        for (int arm = 0; arm < 3; arm++)
        {
            var (outer, inner) = (new List<SKPoint>(), new List<SKPoint>());
            for (int i = 0; i <= 24; i++)
            {
                // Along an arm t goes from 0 at the rim to 1 near the middle, while the radius
                // shrinks from x to .1 of x. The square root moves the thickest place to t = .25,
                // and the sine brings both ends to a point.
                float t = i / 24f,
                    angle = arm * Tau / 3 + t * 4.2f,
                    radius = x * (1 - .9f * t),
                    width = x * .2f * Sin(PI * Sqrt(t));
                outer.Add(new SKPoint(Cos(angle) * radius, Sin(angle) * radius));
                // Inserting at the front turns the inner side round, so that the outline goes in
                // along one side and back along the other without crossing itself.
                inner.Insert(0, new SKPoint(Cos(angle) * (radius - width), Sin(angle) * (radius - width)));
            }
            Shape(canvas, [.. outer, .. inner], paint);
        }
    }

    static void Crack(SKCanvas canvas, float x, float y)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = white };
        for (int i = 0; i < 9; i++)
        {
            // The cracks start from even steps of 40 degrees, and chance then varies direction,
            // length and bend. A draw of .5 gives a length of .8 of x and no bend.
            float angle = i * Tau / 9 + Chance(i) * .5f,
                length = x * (.6f + .4f * Chance(i + 20)),
                bend = (Chance(i + 40) - .5f) * .5f;
            // Gives a point at a share of this crack's length, turned by so many radians from its
            // direction.
            SKPoint At(float share, float turn) =>
                new(Cos(angle + turn) * length * share, Sin(angle + turn) * length * share);
            Shape(
                canvas,
                [
                    At(share: .06f, turn: -1),
                    At(.5f, bend - .09f),
                    At(1, bend * .3f),
                    At(.5f, bend + .09f),
                    At(share: .06f, turn: 1),
                ],
                paint
            );
        }
        // Covers the blunt inner ends of the cracks, which start at .06 of their length.
        Disc(canvas, 0, 0, x * .1f, white);
    }

    // A zigzag, thin at the top and fat at the ground, with two twigs: gold edge, white core.
    static void Bolt(SKCanvas canvas, float x, float y, int version)
    {
        const int bends = 7;
        var line = new SKPoint[bends + 1];
        for (int i = 0; i <= bends; i++)
        {
            // Points switch sides down the bolt, and the version decides which side comes first,
            // so "bolt2" leans the other way at each bend and draws other chances.
            float aside = (i % 2 == version ? -1 : 1) * x * (.1f + .3f * Chance(i + 60 * version + 7));
            // The last point is put at 0 so that the bolt strikes the ground in the middle of its
            // field.
            line[i] = new SKPoint(i == bends ? 0 : aside, -y + 2 * y * i / bends);
        }
        // Painted from the widest to the narrowest: a blurred glow, the gold edge, then the white
        // core. The first number is added to the core's widths.
        foreach (
            var (edge, colour, blur) in new[]
            {
                (13f, new SKColor(255, 190, 40, 120), 9f),
                (8f, new SKColor(255, 196, 40), 0f),
                (0f, white, 0f),
            }
        )
        {
            using var paint = new SKPaint { IsAntialias = true, Color = colour };
            if (blur > 0)
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            Wedge(canvas, line, 3 + edge, 15 + edge, paint);
            foreach (int at in (int[])[2, 4])
            {
                // Twigs grow away from the middle, on the side where their bend lies. Bends 2 and
                // 4 are both even, so both twigs are on the same side.
                float side = Sign(line[at].X) * x;
                SKPoint Out(float beyond, float down) => new(line[at].X + side * beyond, line[at].Y + y * down);
                Wedge(
                    canvas,
                    [
                        line[at],
                        Out(beyond: .22f, down: .12f),
                        Out(beyond: .2f, down: .24f),
                        Out(beyond: .42f, down: .36f),
                    ],
                    6 + edge * .8f,
                    1 + edge * .6f,
                    paint
                );
            }
        }
    }

    /// <summary>
    /// Turns a line into a filled band whose half width goes evenly from one value to the other.
    /// The line needs at least two points, as the share divides by its length less one.
    /// </summary>
    static void Wedge(SKCanvas canvas, SKPoint[] line, float from, float to, SKPaint paint)
    {
        var (left, right) = (new List<SKPoint>(), new List<SKPoint>());
        for (int i = 0; i < line.Length; i++)
        {
            // Both ends shrink to .15 of their width to look pointed. For the bolt's core, from 3
            // to 15 over 8 points, point 2 gets 6.4 to each side, while the last gets 2.25 instead
            // of 15.
            float width = (from + (to - from) * i / (line.Length - 1)) * (i == 0 || i == line.Length - 1 ? .15f : 1);
            // Tilts the cut across the band by half its width, one way at even points and the
            // other way at odd ones, in step with the zigzag.
            float lean = (i % 2 == 0 ? -width : width) * .5f;
            left.Add(new SKPoint(line[i].X - width, line[i].Y + lean));
            right.Insert(0, new SKPoint(line[i].X + width, line[i].Y - lean));
        }
        Shape(canvas, [.. left, .. right], paint);
    }

    // The body of a whirlwind: curved bands, widest at the top.
    static void Funnel(SKCanvas canvas, float x, float y)
    {
        for (int i = 0; i < 9; i++)
        {
            // Bands run from the foot to the top: the first is .14 of x wide to each side, the
            // last .98.
            float t = i / 8f,
                at = y * (.94f - 1.8f * t),
                wide = x * (.14f + .84f * t);
            // The upper edge sags less than the lower one, so each band is a crescent with pointed
            // ends. The extra 6 pixels thicken its middle whatever the size.
            using var path = SKPath.ParseSvgPathData(
                FormattableString.Invariant(
                    $"M{-wide},{at - y * .06f}Q0,{at + y * .2f} {wide},{at - y * .06f}Q{wide * .9f},{at + y * .13f} 0,{at + y * .16f + 6}Q{-wide * .9f},{at + y * .13f} {-wide},{at - y * .06f}Z"
                )
            );
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateLinearGradient(
                    new(-wide, 0),
                    new(wide, 0),
                    [Clear(235), new SKColor(180, 222, 255, 170), Clear(90)],
                    null,
                    SKShaderTileMode.Clamp
                ),
            };
            canvas.DrawPath(path, paint);
        }
    }

    // Letters of fat round strokes on a grid of 4 by 6, white with a dark edge.
    static readonly Dictionary<char, string> strokes = new()
    {
        ['0'] = "M2,0C4,0 4,0 4,3C4,6 4,6 2,6C0,6 0,6 0,3C0,0 0,0 2,0",
        ['1'] = "M.8,1.2L2.4,0L2.4,6",
        ['2'] = "M.2,1.4C.6,-.5 4,-.5 3.8,1.8C3.7,3.2 1.2,4.6 .2,6L4,6",
        ['3'] = "M.3,.6C1.8,-.6 3.8,0 3.7,1.5C3.6,2.7 2.4,2.8 1.6,2.8C2.6,2.8 4,3 3.9,4.4C3.8,6.2 1.4,6.6 .1,5.3",
        ['4'] = "M3,6L3,0L.1,4.2L4.2,4.2",
        ['5'] = "M3.7,0L.7,0L.5,2.7C2,1.9 3.9,2.5 3.9,4.2C3.8,6.2 1.4,6.6 .2,5.4",
        ['6'] = "M3.4,.2C1.4,.2 .1,2 .1,4C.1,6.6 3.9,6.6 3.9,4.2C3.9,2 .8,2 .2,3.8",
        ['7'] = "M.2,0L3.9,0L1.6,6",
        ['8'] = "M2,2.8C-.2,2.6 0,0 2,0C4,0 4.2,2.6 2,2.8C-.6,3 -.4,6 2,6C4.4,6 4.6,3 2,2.8",
        ['9'] = "M3.8,2.2C3.2,4 .1,4 .1,1.8C.1,-.6 3.9,-.6 3.9,2C3.9,4 2.6,5.8 .6,5.8",
        ['!'] = "M2,0L2,3.7M2,5.9L2,6",
        ['+'] = "M2,1.2L2,4.8M.2,3L3.8,3",
        ['-'] = "M.5,3L3.5,3",
        ['.'] = "M2,5.9L2,6",
        ['%'] = "M.6,1L.7,1M3.4,5L3.5,5M3.6,.4L.4,5.6",
        ['x'] = "M.5,2.2L3.5,5.8M3.5,2.2L.5,5.8",
        ['k'] = "M.8,0L.8,6M3.5,2.2L1,4.2L3.7,6",
        ['M'] = "M0,6L0,0L2,3.2L4,0L4,6",
        ['m'] = "M0,6L0,2.2L2,4.6L4,2.2L4,6",
        ['b'] = "M.5,0L.5,6M.5,4C.9,1.9 3.8,1.9 3.8,4.1C3.8,6.4 .9,6.4 .5,4.4",
        ['i'] = "M2,2.4L2,6M2,.3L2,.4",
        ['s'] = "M3.5,2.6C2.6,1.9 .7,2 .7,3.1C.7,4.3 3.5,3.8 3.5,5C3.5,6.2 1.4,6.3 .5,5.5",
    };

    /// <summary>Paints a letter of the damage numbers into a field of twice x by twice y pixels.</summary>
    public static void Letter(SKCanvas canvas, float x, float y, char letter)
    {
        // Only characters that have strokes can be painted; any other throws a
        // KeyNotFoundException.
        using var path = SKPath.ParseSvgPathData(strokes[letter]);
        // The field spans 6.5 by 8.7 grid units, which leaves a margin around the grid for the fat
        // strokes. The shift comes after the scale because it is in grid units: it brings the
        // grid's middle, 2,3, to the origin. Callers that paint on must save and restore the
        // canvas themselves.
        canvas.Scale(x / 3.25f, y / 4.35f);
        canvas.Translate(-2, -3);
        // The dark stroke goes first, and the narrower white one leaves .7 grid units of it
        // showing on each side.
        foreach (var (width, colour) in new[] { (2.75f, new SKColor(40, 20, 52)), (1.35f, white) })
        {
            // Round caps turn the very short strokes, such as the full stop, into dots.
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = width,
                Color = colour,
                StrokeCap = SKStrokeCap.Round,
                StrokeJoin = SKStrokeJoin.Round,
            };
            canvas.DrawPath(path, paint);
        }
    }
}
