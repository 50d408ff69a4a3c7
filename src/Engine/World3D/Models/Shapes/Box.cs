/*
 * Measures and meshes a box as a smaller core with a skin of one radius around it. Build lays six
 * grids, one to a face, at the places that Steps gives, and sets each corner one radius away from
 * the core. The winding of the triangles is left to FaceOutward, which AddTo calls after Build.
 */
using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>A box with rounded edges, given by half its size.</summary>
internal sealed class Box(Vector3 half, float rounding) : Shape
{
    /// <summary>
    /// Held to the smallest half, or the core would get a negative size and Clamp reversed bounds.
    /// </summary>
    readonly float radius = Min(rounding, Min(half.X, Min(half.Y, half.Z)));

    protected override float Away(Vector3 p)
    {
        var beyond = Vector3.Abs(p) - half + new Vector3(radius);
        // Outside, the first term counts; within the core it is 0 and the largest negative
        // coordinate counts.
        return Vector3.Max(beyond, Vector3.Zero).Length() + Min(Max(beyond.X, Max(beyond.Y, beyond.Z)), 0) - radius;
    }

    protected override void Build(Surface surface, float detail)
    {
        int bends = detail switch
        {
            > .85f => 2,
            > .5f => 1,
            _ => 0,
        };
        var core = half - new Vector3(radius);
        for (int face = 0; face < 6; face++)
        {
            // Face 3, for example, has axis 1, across 2 and along 0, and lies at -half.Y.
            int axis = face / 2,
                across = (axis + 1) % 3,
                along = (axis + 2) % 3,
                first = surface.Count;
            var rows = Steps(core[across], bends);
            var columns = Steps(core[along], bends);
            foreach (float row in rows)
            foreach (float column in columns)
            {
                var p = Vector3.Zero;
                p[axis] = face % 2 == 0 ? half[axis] : -half[axis];
                p[across] = row;
                p[along] = column;
                var inner = Vector3.Clamp(p, -core, core);
                var normal = Vector3.Normalize(p - inner);
                surface.Add(inner + normal * radius, normal);
            }
            surface.Grid(first, rows.Length - 1, columns.Length - 1);
        }
    }

    // Places across a face: dense at the two roundings, nothing between them.
    float[] Steps(float core, int bends)
    {
        var steps = new float[2 * bends + 2];
        for (int i = 0; i <= bends; i++)
        {
            // The tangent spaces the normals evenly by angle: two bends give core, core + .41
            // radius and core + radius, for 0, 22.5 and 45 degrees.
            float beyond = core + radius * Tan(PI / 4 * i / Math.Max(1, bends));
            steps[bends - i] = -beyond;
            steps[bends + 1 + i] = beyond;
        }
        return steps;
    }
}
