/*
 * Colours earth with gravel along two lines of rails, then draws plates, sleepers and rails over
 * it. The functions in lines give the x of each line's middle at a y; Room, Coat and Draw share
 * them, so gravel, sleepers and rails follow the same curves.
 */
using System.Numerics;

namespace Engine;

/// <summary>Trodden earth patched with riveted iron plates, and two lines of rails.</summary>
internal sealed class YardGround(Land land) : GroundArt(land)
{
    const float Gauge = .95f; // from a line's middle to each rail

    static readonly Func<float, float>[] lines = [y => 7, y => 33 + 4 * Wave(y, 1)];

    public override float Room(float x, float y) => MathF.Min(Apart(x, lines[0](y)), Apart(x, lines[1](y))) - 2.2f;

    protected override Vector3 Coat(float x, float y)
    {
        float gravel = Noise(x * 3, y * 3, cells: 60, layer: 4);
        // Noise is added to Room, so the gravel's edge is frayed: at Room 0 a noise of .6 gives
        // .3, which is already plain ground.
        return Vector3.Lerp(
            Vector3.Lerp(Path[0], Path[1], gravel),
            Patches(x, y),
            Step(0, .3f, Room(x, y) + .5f * Noise(x, y, cells: 36, layer: 6))
        );
    }

    protected override void Draw(GroundBrush brush)
    {
        Specks(brush, Scatter(700));
        const float pitch = Tile / 12;
        // Plates sit on a grid of twelve by twelve. Noise of few cells gathers them in groups, and
        // half a pitch less .1 leaves a gap of .2 between neighbours.
        for (float x = 0; x < Tile - 1; x += pitch)
        for (float y = 0; y < Tile - 1; y += pitch)
            if (Room(x, y) > 2 && Noise(x, y, cells: 6, layer: 9) + Between(-.15f, .15f) > .47f)
                IronPlate(brush, new(x, y), pitch / 2 - .1f);
        foreach (var line in lines)
        {
            // The turn is the line's change in x over one unit of y, negated, which is close to
            // the angle for gentle bends. The straight line gives 0.
            for (float y = 0; y < Tile - .1f; y += Tile / 36)
                brush.Slab(
                    AnyOf(Land.Path[3..]),
                    Path[2],
                    new(line(y), y),
                    new(1.55f, .26f),
                    (line(y - .5f) - line(y + .5f)) + Between(-.04f, .04f)
                );
            foreach (float side in (float[])[-Gauge, Gauge])
            {
                brush.Along(new Pen(Path[2], Alpha: 1, Width: .34f), y => line(y) + side + .05f);
                brush.Along(new Pen(Mark[0] * 1.25f, Alpha: 1, Width: .17f), y => line(y) + side);
            }
        }
    }

    void IronPlate(GroundBrush brush, Vector2 middle, float half)
    {
        var iron = AnyOf(Land.Mark);
        var turn = Between(-.05f, .05f);
        // Takes a point of the plate, from -1 to 1 each way, to the ground, so that details turn
        // with the plate.
        Vector2 On(float x, float y) =>
            middle + Vector2.Transform(new Vector2(x, y) * half, Matrix3x2.CreateRotation(turn));
        brush.Slab(iron, Path[2], middle, new(half), turn, .18f);
        if (Chance.Next(3) == 0)
            for (int i = 0; i < 16; i++)
                brush.Plate(
                    new Pen(iron * 1.1f),
                    On(i % 4 * .36f - .54f, i / 4 * .36f - .54f),
                    new(.26f, .07f),
                    (i + i / 4) % 2 == 0 ? .8f : -.8f
                );
        else
            brush.Oval(
                new Pen(Ground[0], .3f),
                On(Between(-.4f, .4f), Between(-.4f, .4f)),
                new(Between(.5f, 1), Between(.3f, .7f))
            );
        // Three by three rivets without the middle one: i = 5 gives (.84, 0), the middle of one
        // side.
        for (int i = 0; i < 9; i++)
            if (i != 4)
                brush.Oval(new Pen(iron * .76f), On((i % 3 - 1) * .84f, (i / 3 - 1) * .84f), new(.1f));
    }
}
