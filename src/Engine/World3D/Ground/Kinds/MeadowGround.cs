/*
 * Colours grass and a winding path, then strews pebbles on the path. Room measures from the path's
 * ragged edge and is negative on the earth; Coat and Draw both go by it.
 */
using System.Numerics;

namespace Engine;

/// <summary>Grass in blotches, and a winding path of bare earth with pebbles.</summary>
internal sealed class MeadowGround(Land land) : GroundArt(land)
{
    public override float Room(float x, float y) =>
        Apart(x, 9 + 6.5f * Wave(y, 1) + 2.5f * Wave(y, times: 2, phase: 1))
        - 2.8f
        + (Noise(x, y, cells: 12, layer: 5) - .5f) * 2.5f
        + (Noise(x, y, cells: 40, layer: 6) - .5f) * .7f;

    protected override Vector3 Coat(float x, float y)
    {
        float room = Room(x, y);
        var grass = Vector3.Lerp(Patches(x, y), Ground[0] * .93f, Step(.8f, .2f, room));
        // The blend into earth begins at .2, so the earth's colour is not needed above that.
        if (room > .2f)
            return grass;
        var earth = Vector3.Lerp(Path[0], Path[1], Step(.3f, .7f, Noise(x, y, cells: 20, layer: 9)));
        return Vector3.Lerp(grass, earth * (1 - .08f * Step(-.6f, -.1f, room)), Step(.2f, -.1f, room));
    }

    protected override void Draw(GroundBrush brush)
    {
        Blades(brush, Scatter(2600));
        Specks(brush, Scatter(300));
        // A least room of -Tile lets places on the path through; the filter then keeps only those,
        // so fewer than 900 pebbles may appear.
        foreach (var place in Scatter(900, -Tile).Where(place => Room(place.X, place.Y) < -.2f))
        {
            var size = new Vector2(Between(.7f, 1.3f), .75f) * Between(.06f, .26f);
            brush.Oval(new Pen(Path[2], .5f), place + size * .3f, size);
            brush.Oval(new Pen(AnyOf(Land.Path[2..]), .8f), place, size);
        }
    }
}
