/*
 * East and South bend the plain axes, and Room and Coat measure from these, so furrows, borders
 * and track sway together. Coat layers crop, furrows, borders and ruts; Draw adds grass and
 * specks, which Room keeps off the track.
 */
using System.Numerics;

namespace Engine;

/// <summary>A patchwork of fields whose furrows run this way and that, and a cart track between them.</summary>
internal sealed class FieldGround(Land land) : GroundArt(land)
{
    const int Across = 3;
    const int Deep = 4;
    const float Wide = Tile / Across;
    const float Long = Tile / Deep;

    // The borders sway a little, like all that was laid out by eye.
    static float East(float x, float y) => x + Tile - 6 + .7f * Wave(y, 2) + .2f * Wave(y, 5);

    /// <summary>
    /// The added Tile keeps the result positive, as the cast to a row needs.
    /// </summary>
    static float South(float x, float y) => y + Tile - 4 + .6f * Wave(x, times: 2, phase: 1);

    public override float Room(float x, float y) => Apart(East(x, y), 0) - 1.9f;

    protected override Vector3 Coat(float x, float y)
    {
        float east = East(x, y);
        float south = South(x, y);
        int column = (int)(east / Wide) % Across;
        int row = (int)(south / Long) % Deep;
        var crop = Ground[(column + row * 2 + row / 3) % 3];
        // The parity of the field turns its furrows. With 36 to a tile, a field holds 12 or 9
        // whole ones.
        float furrow =
            Apart((column + row) % 2 == 0 ? east : south, 0, Tile / 36) + .16f * Noise(x, y, cells: 60, layer: 4);
        var tone = Vector3.Lerp(Vector3.Lerp(crop, Mark[0], .42f), crop, Step(.2f, .36f, furrow));
        tone *= .96f + .08f * Noise(x, y, cells: 10, layer: 2);

        float fray = .5f * Noise(x, y, cells: 44, layer: 6);
        float toBorder = MathF.Min(Apart(east, 0, Wide), Apart(south, 0, Long)) + fray;
        tone = Vector3.Lerp(Mark[1], tone, Step(.7f, .9f, MathF.Min(toBorder, Room(x, y) + fray)));

        // Folding the distance at 1 makes two ruts from one formula. On the middle line this is at
        // least 1, so the border tone shows between them.
        float toRut = MathF.Abs(Apart(east, 0) - 1) + fray * .5f;
        var track = Vector3.Lerp(Path[0], Path[1], Step(.25f, .5f, toRut));
        return Vector3.Lerp(track, tone, Step(.8f, .95f, toRut));
    }

    protected override void Draw(GroundBrush brush)
    {
        Blades(brush, Scatter(1300));
        Specks(brush, Scatter(160));
    }
}
