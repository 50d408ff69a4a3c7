/*
 * Lays a slanting chequer with moss pixel by pixel in Coat, then Draw adds grass, specks, the
 * avenue and the mosaics on top. ToMoss serves both steps, so blades grow only where Coat has
 * moss. Room keeps the scattered marks off the avenue and mosaics. Coat runs on several threads at
 * once, so it must not draw from Chance.
 */
using System.Numerics;

namespace Engine;

/// <summary>A chequered floor that moss is taking back, with an avenue and mosaics of the moon.</summary>
internal sealed class CourtGround(Land land) : GroundArt(land)
{
    /// <summary>
    /// Measured along x + y, so a slab's side is 5 / √2, about 3.5 units. A whole number of them
    /// must fit the tile.
    /// </summary>
    const float Pitch = Tile / 10;
    const float Avenue = 25;
    const float MosaicRadius = 5.5f;

    static readonly Vector2[] mosaics = [new(0, 40), new(25, 15)];

    static float ToMoss(float x, float y) => (Blotch(x, y, count: 5, layer: 7) - .37f) * 20;

    /// <summary>
    /// Takes the least of the distances to the avenue and to each mosaic. Apart wraps, so the
    /// mosaic at x = 0 also counts at the right edge.
    /// </summary>
    public override float Room(float x, float y) =>
        mosaics.Aggregate(
            Apart(x, Avenue) - 2.6f,
            (room, middle) =>
                MathF.Min(room, new Vector2(Apart(x, middle.X), Apart(y, middle.Y)).Length() - MosaicRadius)
        );

    protected override Vector3 Coat(float x, float y)
    {
        float one = x + y;
        // Adding Tile keeps this above 0; the cast to int rounds towards 0 and would otherwise
        // merge the two slabs around it.
        float other = x - y + Tile;
        // The parity picks tone 1 or 2: at (3, 1) the indices 0 and 10 give tone 1, at (5, 1) 1
        // and 10 give tone 2. Tone 0 is for the joints.
        var stone =
            Ground[((int)(one / Pitch) + (int)(other / Pitch)) % 2 + 1]
            * (.95f + .1f * Noise(x, y, cells: 14, layer: 2));
        float toJoint = MathF.Min(Apart(one, 0, Pitch), Apart(other, 0, Pitch));
        stone = Vector3.Lerp(Ground[0], stone, Step(.06f, .14f, toJoint));
        // Moss creeps farthest along the joints.
        float toMoss = ToMoss(x, y) - .9f * Step(.5f, 0, toJoint);
        return Vector3.Lerp(Mark[0] * (.95f + .1f * Noise(x, y, cells: 30, layer: 4)), stone, Step(-.1f, .1f, toMoss));
    }

    protected override void Draw(GroundBrush brush)
    {
        Blades(brush, Scatter(3000).Where(place => ToMoss(place.X, place.Y) < 0));
        Specks(brush, Scatter(120));
        brush.Along(new Pen(Path[0], Alpha: 1, Width: 5.2f), _ => Avenue);
        // Twenty rows of 2.5 units fill the tile exactly, and side / 2 staggers the two columns by
        // 1.2.
        for (int row = 0; row < 20; row++)
            foreach (float side in (float[])[-1.2f, 1.2f])
                brush.Slab(AnyOf(Land.Path[3..]), Path[2], new(Avenue + side, row * 2.5f + side / 2), new(1.1f, 1.14f));
        foreach (var middle in mosaics)
            Mosaic(brush, middle);
    }

    void Mosaic(GroundBrush brush, Vector2 middle)
    {
        Vector2 At(float turns, float radius) =>
            middle + radius * new Vector2(float.CosPi(2 * turns), float.SinPi(2 * turns));
        brush.Oval(new Pen(Path[0]), middle, new(MosaicRadius));
        // The limit of .99 keeps rounding in the sum from adding a 25th slab over the first.
        for (float turns = 0; turns < .99f; turns += 1 / 24f)
            brush.Slab(
                AnyOf(Land.Path[3..]),
                Path[2],
                At(turns, MosaicRadius - .55f),
                new(.42f, .55f),
                turns * MathF.Tau
            );
        brush.Shape(new Pen(Path[3]), [.. Enumerable.Range(0, 24).Select(i => At(i / 24f, i % 2 == 0 ? 4.1f : 2.7f))]);
        brush.Oval(new Pen(Path[1]), middle, new(2.3f));
        brush.Oval(new Pen(Mark[1]), middle, new(1.7f));
        // Covers part of the disc in the tone of the ring around it, which leaves a crescent.
        brush.Oval(new Pen(Path[1]), middle + new Vector2(.65f, -.35f), new(1.4f));
    }
}
