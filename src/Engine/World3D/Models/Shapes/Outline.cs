using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>Flat outlines, from which lathes and cushions are built.</summary>
internal static class Outline
{
    /// <summary>The distance from a point to the line between a and b.</summary>
    public static float ToSegment(Vector2 p, Vector2 a, Vector2 b)
    {
        var side = b - a;
        float share = Math.Clamp(Vector2.Dot(p - a, side) / Max(1e-9f, side.LengthSquared()), 0, 1);
        return (p - a - side * share).Length();
    }

    /// <summary>A smooth line (Catmull-Rom) through all points, with so many steps from each to the next.</summary>
    public static Vector2[] Smooth(Vector2[] points, bool closed, int steps)
    {
        int count = points.Length,
            spans = closed ? count : count - 1;
        Vector2 At(int i) => closed ? points[(i + count) % count] : points[Math.Clamp(i, 0, count - 1)];
        var smooth = new List<Vector2>();
        for (int i = 0; i < spans; i++)
        {
            Vector2 a = At(i - 1),
                b = At(i),
                c = At(i + 1),
                d = At(i + 2);
            for (int j = 0; j < steps; j++)
            {
                float t = j / (float)steps;
                smooth.Add(
                    .5f
                        * (
                            2 * b
                            + (c - a) * t
                            + (2 * a - 5 * b + 4 * c - d) * t * t
                            + (3 * b - a - 3 * c + d) * t * t * t
                        )
                );
            }
        }
        if (!closed)
            smooth.Add(points[^1]);
        return [.. smooth];
    }

    /// <summary>The corners of a star with so many rays, of which one points up.</summary>
    public static Vector2[] Star(int rays, float outer, float inner)
    {
        var star = new Vector2[rays * 2];
        for (int i = 0; i < star.Length; i++)
        {
            var (sin, cos) = SinCos(PI / 2 + PI * i / rays);
            star[i] = new Vector2(cos, sin) * (i % 2 == 0 ? outer : inner);
        }
        return star;
    }

    /// <summary>The points of a closed outline, in the order that runs against the clock.</summary>
    public static Vector2[] CounterClockwise(Vector2[] points)
    {
        float area = 0;
        for (int i = 0; i < points.Length; i++)
        {
            var (a, b) = (points[i], points[(i + 1) % points.Length]);
            area += a.X * b.Y - a.Y * b.X;
        }
        return area < 0 ? [.. points.Reverse()] : points;
    }
}
