/*
 * Coat shapes the ridges from a position that is bent by waves and noise, and lets the sand fade
 * into the road where Room nears 0. Draw then scatters specks beside the road and lays slabs on
 * it, with Room as the shared measure.
 */
using System.Numerics;

namespace Engine;

/// <summary>Ridges of dunes with a lit and a shaded side, and what the sand has left of a paved road.</summary>
internal sealed class DuneGround(Land land) : GroundArt(land)
{
    /// <summary>
    /// Must be whole, else the ridges break at the tile's edge.
    /// </summary>
    const float Ridges = 5;

    // The road runs slantwise, from corner to corner.
    public override float Room(float x, float y) =>
        Apart(x + y, 12) * .707f - 2.6f + (Noise(x, y, cells: 12, layer: 5) - .5f) * 2;

    protected override Vector3 Coat(float x, float y)
    {
        float across = y + Tile + 1.7f * Wave(x, 3, 2 * Wave(y, 2)) + 6 * Noise(x, y, cells: 4, layer: 2);
        // The place within a ridge, from 0 to 1: across = 63 gives 6.3, so .3.
        float slope = across * Ridges / Tile % 1;
        var lit = Vector3.Lerp(Ground[1], Ground[2], Step(.45f, .95f, slope));
        var shaded = Vector3.Lerp(Mark[0], Ground[0], Step(0, .22f, slope));
        // The second step starts each ridge fully lit, which softens the jump where slope falls
        // from 1 to 0.
        var sand = Vector3.Lerp(shaded, lit, Step(.2f, .42f, slope) + Step(.012f, 0, slope));
        sand *= 1 - .035f * Step(.3f, .8f, Wave(across + .3f * Wave(x, 14), 50)) * Step(.3f, .5f, slope);
        return Vector3.Lerp(
            Vector3.Lerp(Path[0], Path[1], Noise(x, y, cells: 20, layer: 9)),
            sand,
            Step(-.8f, .5f, Room(x, y))
        );
    }

    protected override void Draw(GroundBrush brush)
    {
        Specks(brush, Scatter(300));
        const int count = 22;
        const float pitch = Tile / count;
        // Makes 44 rows half a pitch apart, odd ones shifted by half a pitch, to suit slabs turned
        // by 45 degrees: i = 23 lies at (1.5, .5) pitches.
        for (int i = 0; i < 2 * count * count; i++)
        {
            var place = new Vector2(i % count + i / count % 2 * .5f, i / count * .5f) * pitch;
            // About one slab in seven is left out.
            if (Room(place.X, place.Y) < -.5f && Chance.Next(7) > 0)
                brush.Slab(
                    AnyOf(Land.Path[3..]),
                    Path[2],
                    place,
                    new(Between(.62f, .73f), Between(.62f, .73f)),
                    MathF.PI / 4 + Between(-.07f, .07f),
                    .22f
                );
        }
    }
}
