/*
 * Colours sand, wet sand, foam and water by one measure, ToWater, and lays a plank walk over them.
 * Room also counts the walk as taken, so Scenery keeps its things off both.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Banks of sand between arms of shallow water, wet at their edges, and a walk of planks across them.
/// </summary>
internal sealed class ShoreGround(Land land) : GroundArt(land)
{
    const float Walk = 42;

    // Below 0 in the water.
    static float ToWater(float x, float y) =>
        Apart(y, 15 + 3 * Wave(x, times: 1, phase: 2) + 1.4f * Wave(x, 3), Tile / 2)
        - 4.4f
        + 7 * (Noise(x, y, cells: 5, layer: 5) - .5f)
        + .6f * Noise(x, y, cells: 22, layer: 6);

    /// <summary>
    /// The walk takes 1.8 to each side: planks reach 1.6 and are shifted by up to .15.
    /// </summary>
    public override float Room(float x, float y) => MathF.Min(ToWater(x, y), Apart(x, Walk) - 1.8f);

    protected override Vector3 Coat(float x, float y)
    {
        float away = ToWater(x, y);
        var sand = Vector3.Lerp(
            Mark[2],
            Patches(x, y),
            Step(1.5f, 1.9f, away + Noise(x, y, cells: 16, layer: 7) - .5f)
        );
        if (away > .1f)
            return sand;
        var water = Vector3.Lerp(Mark[0], Mark[1], Step(-1.5f, -2.3f, away));
        // Foam is full from -.2 up to the sand. A fainter line lies around -.95, gone .13 to
        // either side, and the noise breaks it into pieces.
        float foam =
            Step(-.34f, -.2f, away)
            + .35f * Step(.13f, .05f, MathF.Abs(away + .95f)) * Step(.4f, .55f, Noise(x, y, cells: 18, layer: 8));
        return Vector3.Lerp(Vector3.Lerp(water, Mark[3], foam * .8f), sand, Step(0, .1f, away));
    }

    protected override void Draw(GroundBrush brush)
    {
        Ripples(brush, Scatter(count: 520, room: 2), Land.Blades);
        Ripples(brush, Scatter(330, -Tile).Where(place => ToWater(place.X, place.Y) < -2.2f), Land.Mark[..1]);
        Specks(brush, Scatter(300));
        // The margin of .1 keeps rounding from adding a 57th plank on top of the next tile's
        // first.
        for (float y = 0; y < Tile - .1f; y += Tile / 56)
            brush.Slab(
                AnyOf(Land.Path[3..]),
                Path[2],
                new(Walk + Between(-.15f, .15f), y),
                new(1.6f, .36f),
                Between(-.03f, .03f)
            );
    }
}
