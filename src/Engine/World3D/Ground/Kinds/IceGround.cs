/*
 * Colours and draws snow broken by ice and crossed by a sledge track. ToIce and Track feed Room,
 * Coat and Draw alike, so colour, strokes and free room agree. Scenery rejects places where Room
 * is below 1, which keeps its things off ice and track.
 */
using System.Numerics;

namespace Engine;

/// <summary>Old snow in the mountains' shade, frozen ponds full of cracks, and the track of a sledge.</summary>
internal sealed class IceGround(Land land) : GroundArt(land)
{
    static float Track(float y) => 43 + 3 * Wave(y, 2) + 2 * Wave(y, times: 1, phase: 1);

    // Below 0 on the ice.
    static float ToIce(float x, float y) =>
        MathF.Max((Blotch(x, y, count: 4, layer: 7) - .49f) * 22, 3 - Apart(x, Track(y)));

    /// <summary>
    /// ToIce is at least 3 minus the distance to the track, so ice stays 3 units clear of its
    /// middle.
    /// </summary>
    public override float Room(float x, float y) => MathF.Min(ToIce(x, y), Apart(x, Track(y)) - 1.6f);

    protected override Vector3 Coat(float x, float y)
    {
        float away = ToIce(x, y);
        var snow = Vector3.Lerp(Ground[2], Patches(x, y), Step(.4f, .7f, away));
        snow = Vector3.Lerp(
            Path[1],
            snow,
            Step(1.3f, 1.7f, Apart(x, Track(y)) + .4f * Noise(x, y, cells: 40, layer: 6))
        );
        if (away > .08f)
            return snow;
        // The cell's own number shifts its tint and its stripes, so neighbouring floes differ.
        var (toCrack, own) = Cells(x, y, count: 14, disorder: .6f);
        var ice = Vector3.Lerp(Mark[0], Mark[1], own);
        ice *= 1 + .06f * Step(.75f, .85f, Wave(x + y, 9, own * 20));
        ice = Vector3.Lerp(Mark[2], ice, .3f + .7f * Step(.03f, .08f, toCrack));
        return Vector3.Lerp(ice * (1 - .12f * Step(-.5f, 0, away)), snow, Step(-.04f, .08f, away));
    }

    protected override void Draw(GroundBrush brush)
    {
        Ripples(brush, Scatter(count: 420, room: 1), Land.Blades);
        Specks(brush, Scatter(300));
        brush.Along(new Pen(Path[0], Alpha: 1, Width: .2f), y => Track(y) - .85f);
        brush.Along(new Pen(Path[0], Alpha: 1, Width: .2f), y => Track(y) + .85f);
        for (int step = 0; step < 52; step++)
        {
            // 52 is even, so left and right (-.25 and +.25) still alternate where step 51 meets
            // step 0 of the next tile.
            float y = step * Tile / 52;
            brush.Oval(new Pen(Path[2], .7f), new(Track(y) + (step % 2 - .5f) * .5f, y), new(.14f, .24f));
        }
    }
}
