/*
 * Coat colours slabs and glowing seams from the distance to the nearest cell border, and Draw lays
 * the grating over them. Room keeps the specks off the grating.
 */
using System.Numerics;

namespace Engine;

/// <summary>Six-sided slabs over a fire that glows through their seams, and a grating to walk on.</summary>
internal sealed class FoundryGround(Land land) : GroundArt(land)
{
    const float Grating = 13;
    const float HalfWidth = 1.9f;

    public override float Room(float x, float y) => Apart(y, Grating) - HalfWidth;

    protected override Vector3 Coat(float x, float y)
    {
        // The count must be even, since every other row of cells is shifted by half a cell and has
        // to meet its like across the edge.
        var (toSeam, own) = Cells(x, y, count: 10, disorder: .16f);
        float heat = Step(.42f, .68f, Noise(x, y, cells: 6, layer: 7));
        // The factor 2.999 keeps the index at 2 even when own is 1.
        var slab = Ground[(int)(own * 2.999f)] * (.96f + .08f * Noise(x, y, cells: 24, layer: 2));
        slab = Vector3.Lerp(slab * (1 - .1f * Step(.4f, .2f, toSeam)), Mark[0], .36f * heat * Step(.95f, .1f, toSeam));
        var seam = Vector3.Lerp(Path[2], Vector3.Lerp(Mark[0], Mark[1], Step(.08f, .02f, toSeam) * heat), heat);
        return Vector3.Lerp(seam, slab, Step(.09f, .14f, toSeam));
    }

    protected override void Draw(GroundBrush brush)
    {
        Specks(brush, Scatter(200));
        const float length = Tile / 10;
        for (float x = 0; x < Tile - 1; x += length)
        {
            brush.Slab(AnyOf(Land.Path[3..]), Path[2], new(x, Grating), new(length / 2 - .06f, HalfWidth));
            // Two rows of seven: slot 9 lies .62 left of the plate's middle and .825 below it.
            for (int slot = 0; slot < 14; slot++)
                brush.Plate(
                    new Pen(Path[0]),
                    new(x + (slot % 7 - 3) * .62f, Grating + (slot / 7 - .5f) * 1.65f),
                    new(.15f, .64f)
                );
        }
    }
}
