/*
 * Measures and meshes an ellipsoid around its own origin; the base class then has it turned, moved
 * and coloured.
 */
using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>A ball with a radius of its own on each axis.</summary>
internal sealed class Ball(Vector3 radii) : Shape
{
    protected override float Away(Vector3 p)
    {
        float near = (p / radii).Length(),
            slope = (p / (radii * radii)).Length();
        // Exact for a sphere: radii of 2 and p = (3, 0, 0) give 1.5 * .5 / .75 = 1. At the middle
        // the slope is 0, so the smallest radius is used instead.
        return slope < 1e-5f ? -Min(radii.X, Min(radii.Y, radii.Z)) : near * (near - 1) / slope;
    }

    protected override void Build(Surface surface, float detail)
    {
        float largest = Max(radii.X, Max(radii.Y, radii.Z));
        int columns = Sides > 0 ? Sides : Math.Max(5, (int)Round((8 + Min(largest, 1.2f) * 10) * detail));
        int rows = Math.Max(3, columns * 5 / 8),
            first = surface.Count;
        for (int row = 0; row <= rows; row++)
        for (int column = 0; column <= columns; column++)
        {
            float down = PI * row / rows,
                round = Tau * column / columns;
            var way = new Vector3(Sin(down) * Cos(round), Cos(down), -Sin(down) * Sin(round));
            // The normal divides by the radii where the place multiplies, which keeps it square to
            // a stretched surface.
            surface.Add(way * radii, Vector3.Normalize(way / radii));
        }
        surface.Grid(first, rows, columns);
    }
}
