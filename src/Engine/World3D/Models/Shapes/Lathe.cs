/*
 * Treats a turned body as a flat problem in radius and height. Away tests a point against the
 * sides of the profile, and Build turns the profile, smoothed unless faceted, into rings of
 * corners. The profile needs at least one point, and its direction matters: a rising side gets
 * normals that point away from the axis, a falling one normals towards it.
 */
using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>A profile of radius and height, turned about y.</summary>
internal sealed class Lathe(Vector2[] profile) : Shape
{
    protected override float Away(Vector3 p)
    {
        var flat = new Vector2(Sqrt(p.X * p.X + p.Z * p.Z), p.Y);
        float best = float.MaxValue;
        bool inside = false;
        for (int i = 0; i <= profile.Length; i++)
        {
            // The profile closes over the axis; that last side is no surface.
            var a = i == 0 ? new Vector2(-1, profile[0].Y) : profile[i - 1];
            var b = i == profile.Length ? new Vector2(-1, profile[^1].Y) : profile[i];
            // Each side crossed farther out than the point flips the answer. The height test comes
            // first, so b.Y - a.Y is not 0 when it divides.
            if (a.Y > flat.Y != b.Y > flat.Y && flat.X < a.X + (b.X - a.X) * (flat.Y - a.Y) / (b.Y - a.Y))
                inside = !inside;
            best = Min(best, Outline.ToSegment(flat, a, b));
        }
        return inside ? -best : best;
    }

    protected override void Build(Surface surface, float detail)
    {
        int columns = Around(profile.Max(p => p.X), 8, 20, detail),
            first = surface.Count;
        var line = Faceted ? profile : Outline.Smooth(profile, closed: false, detail > .85f ? 3 : 2);
        for (int i = 0; i < line.Length; i++)
        {
            // The tiny x keeps Normalize from a zero vector where both neighbours coincide.
            var way = Vector2.Normalize(
                line[Math.Min(i + 1, line.Length - 1)] - line[Math.Max(i - 1, 0)] + new Vector2(1e-6f, 0)
            );
            for (int j = 0; j <= columns; j++)
            {
                var (sin, cos) = SinCos(Tau * j / columns);
                // Smoothing can overshoot the axis and give a negative radius.
                float radius = Max(0, line[i].X);
                surface.Add(
                    new Vector3(radius * cos, line[i].Y, radius * sin),
                    new Vector3(way.Y * cos, -way.X, way.Y * sin)
                );
            }
        }
        surface.Grid(first, line.Length - 1, columns);
    }
}
