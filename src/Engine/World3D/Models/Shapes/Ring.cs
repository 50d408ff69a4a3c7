/*
 * Sweeps a circle about y and closes the ends of an untapered arc with flat discs. Build lays all
 * its rows before Close adds corners, since Grid and the row indexes count on rows of columns + 1
 * corners without a gap.
 */
using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>A ring about y, whole or an arc; a tapered arc begins as a point and swells to a blunt end.</summary>
internal sealed class Ring(float radius, float thickness, float fromDegrees, float toDegrees, bool tapered) : Shape
{
    public override bool Hides => false;

    protected override float Away(Vector3 p)
    {
        float beyond = Sqrt(p.X * p.X + p.Z * p.Z) - radius;
        // Neither the angles nor the taper enter here: an arc is measured as a whole ring of full
        // thickness.
        return Sqrt(beyond * beyond + p.Y * p.Y) - thickness;
    }

    protected override void Build(Surface surface, float detail)
    {
        float from = float.DegreesToRadians(fromDegrees),
            sweep = float.DegreesToRadians(toDegrees - fromDegrees);
        // A full turn is 6.283, so rounding cannot open a whole ring, while 350 degrees (6.11)
        // counts as open.
        bool open = Abs(sweep) < 6.2f;
        int length = Math.Max(6, (int)(Abs(sweep) * (2 + radius * 2) * detail)),
            columns = Around(thickness, 5, 9, detail);
        int first = surface.Count;
        for (int i = 0; i <= length; i++)
        {
            float share = i / (float)length;
            var (sin, cos) = SinCos(from + sweep * share);
            // The taper gives .62 of the thickness at half way and .93 at share .9, then drops
            // over the last tenth; the floor of .02 keeps both ends from shrinking to nothing.
            float thick = thickness * (tapered ? Max(.02f, Pow(share, .7f) * Min(1, (1 - share) * 10)) : 1);
            for (int j = 0; j <= columns; j++)
            {
                var (up, beyond) = SinCos(Tau * j / columns);
                var normal = new Vector3(cos * beyond, up, sin * beyond);
                surface.Add(new Vector3(cos, 0, sin) * radius + normal * thick, normal);
            }
        }
        surface.Grid(first, length, columns);
        if (open && !tapered)
        {
            Close(surface, first, columns, -1);
            Close(surface, first + length * (columns + 1), columns, 1);
        }
    }

    static void Close(Surface surface, int row, int columns, int way)
    {
        // The last corner of a row repeats its first, so the average leaves it out.
        var middle = Vector3.Zero;
        for (int i = 0; i < columns; i++)
            middle += surface.Positions[row + i] / columns;
        // The cross product points towards growing angles, so -1 turns the disc at the start
        // outward.
        var normal =
            Vector3.Normalize(Vector3.Cross(surface.Positions[row] - middle, surface.Positions[row + 1] - middle))
            * way;
        int centre = surface.Add(middle, normal);
        // The rim is added again because these corners need the flat normal of the disc.
        for (int i = 0; i < columns; i++)
            surface.Triangle(
                centre,
                surface.Add(surface.Positions[row + i], normal),
                surface.Add(surface.Positions[row + i + 1], normal)
            );
    }
}
