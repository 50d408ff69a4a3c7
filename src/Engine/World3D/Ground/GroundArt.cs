using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Paints a tile of ground that repeats without a seam. Each kind of ground has its own path and its own mark, in
/// tones that stay close together: the ground must be quiet under the fight. Places are in units, from the tile's far
/// left corner.
/// </summary>
internal abstract class GroundArt(Land land)
{
    /// <summary>Units; a map tile of 200 holds four by four.</summary>
    public const float Tile = 50;
    const int Pixels = 2048;

    /// <summary>The land whose ground is painted.</summary>
    protected readonly Land Land = land;

    /// <summary>Seeded, so that a land looks the same every time.</summary>
    protected readonly Random Chance = new(7);

    /// <summary>The land's tones for open ground.</summary>
    protected readonly Vector3[] Ground = Tones(land.Ground);

    /// <summary>The land's tones for its path.</summary>
    protected readonly Vector3[] Path = Tones(land.Path);

    /// <summary>The land's tones for its own mark, such as water or moss.</summary>
    protected readonly Vector3[] Mark = Tones(land.Mark);

    /// <summary>The painter for a land's kind of ground.</summary>
    public static GroundArt Of(Land land) =>
        land.Kind switch
        {
            GroundKind.Meadow => new MeadowGround(land),
            GroundKind.Fields => new FieldGround(land),
            GroundKind.Shore => new ShoreGround(land),
            GroundKind.Yard => new YardGround(land),
            GroundKind.Ice => new IceGround(land),
            GroundKind.Dunes => new DuneGround(land),
            GroundKind.Court => new CourtGround(land),
            GroundKind.Foundry => new FoundryGround(land),
            _ => new PlainGround(land),
        };

    /// <summary>Units to the nearest place where nothing may stand, such as the path; below 0 on it.</summary>
    public abstract float Room(float x, float y);

    /// <summary>The soft first coat, asked for every pixel.</summary>
    protected virtual Vector3 Coat(float x, float y) => Patches(x, y);

    /// <summary>What is drawn on the first coat.</summary>
    protected abstract void Draw(GroundBrush brush);

    /// <summary>Paints the tile, which takes a moment. The caller disposes of it.</summary>
    public unsafe SKBitmap Paint()
    {
        var picture = new SKBitmap(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var pixels = (uint*)picture.GetPixels();
        Parallel.For(
            0,
            Pixels,
            row =>
            {
                for (int column = 0; column < Pixels; column++)
                {
                    var tone = Coat(column * Tile / Pixels, row * Tile / Pixels);
                    tone = Vector3.Clamp(tone, Vector3.Zero, Vector3.One) * 255;
                    pixels[row * Pixels + column] = (uint)tone.X | (uint)tone.Y << 8 | (uint)tone.Z << 16 | 0xFF000000;
                }
            }
        );
        using var brush = new GroundBrush(picture);
        Draw(brush);
        return picture;
    }

    /// <summary>Blotches of the land's three tones.</summary>
    protected Vector3 Patches(float x, float y)
    {
        float tone = Blotch(x, y, count: 6, layer: 1);
        var darker = Vector3.Lerp(Ground[0], Ground[1], Step(.36f, .44f, tone));
        return Vector3.Lerp(darker, Ground[2], Step(.56f, .63f, tone));
    }

    /// <summary>Noise of 0 to 1 with frayed edges, about so many blotches to a tile's side.</summary>
    protected static float Blotch(float x, float y, int count, int layer)
    {
        // Bent a little, else it shows the squares of the noise.
        float bentX = x + 2.5f * Noise(x, y, cells: 9, layer: 11);
        float bentY = y + 2.5f * Noise(x, y, cells: 9, layer: 12);
        return .55f * Noise(bentX, bentY, count, layer)
            + .3f * Noise(bentX, bentY, 2 * count + 2, layer + 1)
            + .15f * Noise(x, y, cells: 40, layer: 3);
    }

    const int Lattice = 64;
    const int Layers = 16;
    static readonly float[] lattice =
    [
        .. Enumerable
            .Range(0, Layers * Lattice * Lattice)
            .Select(i => Hash.Unit(i % Lattice, i / Lattice % Lattice, i / (Lattice * Lattice))),
    ];

    /// <summary>Smooth noise of 0 to 1 that repeats with the tile. Places must not be negative.</summary>
    protected static float Noise(float x, float y, int cells, int layer)
    {
        x *= cells / Tile;
        y *= cells / Tile;
        int column = (int)x % cells;
        int row = (int)y % cells;
        int nextColumn = column + 1 == cells ? 0 : column + 1;
        int above = (layer * Lattice + row) * Lattice;
        int below = (layer * Lattice + (row + 1 == cells ? 0 : row + 1)) * Lattice;
        float right = Step(0, 1, x - (int)x);
        return float.Lerp(
            float.Lerp(lattice[above + column], lattice[above + nextColumn], right),
            float.Lerp(lattice[below + column], lattice[below + nextColumn], right),
            Step(0, 1, y - (int)y)
        );
    }

    /// <summary>
    /// Units from the nearest border between irregular cells, so many to a tile's side, and that cell's own chance.
    /// </summary>
    protected static (float ToBorder, float Own) Cells(float x, float y, int count, float disorder)
    {
        float size = Tile / count;
        var place = new Vector2(x, y) / size;
        var (first, second) = (new Vector2(9), new Vector2(9));
        float own = 0;
        for (int row = (int)place.Y - 1; row <= (int)place.Y + 1; row++)
        for (int column = (int)place.X - 1; column <= (int)place.X + 1; column++)
        {
            int at = (row + count) % count * Lattice + (column + count) % count;
            var shift =
                new Vector2(lattice[at + 13 * Lattice * Lattice], lattice[at + 14 * Lattice * Lattice])
                - new Vector2(.5f);
            var way = new Vector2(column + .25f + (row & 1) * .5f, row + .5f) + shift * disorder - place;
            if (way.LengthSquared() < first.LengthSquared())
            {
                second = first;
                first = way;
                own = lattice[at + 15 * Lattice * Lattice];
            }
            else if (way.LengthSquared() < second.LengthSquared())
                second = way;
        }
        return (Vector2.Dot((first + second) / 2, Vector2.Normalize(second - first)) * size, own);
    }

    /// <summary>0 at one end, 1 at the other, soft between.</summary>
    protected static float Step(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>A sine that swings so many times along a tile.</summary>
    protected static float Wave(float along, int times, float phase = 0) =>
        MathF.Sin(MathF.Tau * times * along / Tile + phase);

    /// <summary>The distance between two places on one axis, where all repeats after so many units.</summary>
    protected static float Apart(float a, float b, float every = Tile) =>
        MathF.Abs(a - b - every * MathF.Round((a - b) / every));

    /// <summary>A random number between the two.</summary>
    protected float Between(float low, float high) => low + (high - low) * Chance.NextSingle();

    /// <summary>One of these colours, at random.</summary>
    protected Vector3 AnyOf(string[] colours) => ModelReader.ParseColour(colours[Chance.Next(colours.Length)]);

    /// <summary>Draws so many random places and gives those that have at least this much room.</summary>
    protected IEnumerable<Vector2> Scatter(int count, float room = .5f)
    {
        for (int i = 0; i < count; i++)
        {
            var place = new Vector2(Between(0, Tile), Between(0, Tile));
            if (Room(place.X, place.Y) >= room)
                yield return place;
        }
    }

    /// <summary>Draws three blades of grass at each place.</summary>
    protected void Blades(GroundBrush brush, IEnumerable<Vector2> places)
    {
        foreach (var place in places)
        {
            float length = Between(.28f, .55f);
            float lean = Between(-.2f, .2f);
            var pen = new Pen(AnyOf(Land.Blades), Between(.45f, .8f), .07f);
            for (int blade = -1; blade <= 1; blade++)
                brush.Line(
                    pen,
                    place + new Vector2(blade * .22f, 0) * length,
                    place + new Vector2(blade * .35f + lean / 3, -.45f) * length,
                    place + new Vector2(blade * .62f + lean, blade == 0 ? -1 : -.72f) * length
                );
        }
    }

    /// <summary>Draws a ripple at each place, as wind or water leaves them on sand and snow.</summary>
    protected void Ripples(GroundBrush brush, IEnumerable<Vector2> places, string[] colours)
    {
        foreach (var place in places)
        {
            float length = Between(.45f, .9f);
            brush.Line(
                new Pen(AnyOf(colours), Between(.45f, .8f), .1f),
                [
                    .. Enumerable
                        .Range(-6, 13)
                        .Select(i => place + length * new Vector2(i / 6f, .15f * MathF.Sin(i * MathF.PI / 6))),
                ]
            );
        }
    }

    /// <summary>Draws a speck at each place: petals, grains or gravel.</summary>
    protected void Specks(GroundBrush brush, IEnumerable<Vector2> places)
    {
        foreach (var place in places)
            brush.Oval(
                new Pen(AnyOf(Land.Specks), .8f),
                place,
                new Vector2(Between(.7f, 1.3f), .75f) * Between(.06f, .11f)
            );
    }

    static Vector3[] Tones(string[] colours) => [.. colours.Select(ModelReader.ParseColour)];
}

/// <summary>The background of sheets of models.</summary>
internal sealed class PlainGround(Land land) : GroundArt(land)
{
    public override float Room(float x, float y) => Tile;

    protected override void Draw(GroundBrush brush) { }
}
