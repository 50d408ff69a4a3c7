using System.Numerics;

namespace Engine;

/// <summary>
/// How finely a model is meshed. Full is for heroes and bosses, Middle for hordes, Shell for shadows and Hull for
/// outlines. Close and CloseHull are body and outline in a model view, where one figure fills a third of the screen.
/// </summary>
internal enum MeshLevel
{
    Full,
    Middle,
    Shell,
    Hull,
    Close,
    CloseHull,
}

/// <summary>The triangles of a model at one level of detail.</summary>
internal sealed class Mesh3D
{
    /// <summary>The place and the normal of each corner.</summary>
    public Vector3[] Positions = [],
        Normals = [];

    /// <summary>For each corner the number of its part, and its gloss or else 1 plus its glow.</summary>
    public Vector2[] Extra = [];

    /// <summary>For each corner red, green, blue and the baked light, one byte each.</summary>
    public uint[] Colours = [];

    /// <summary>Three corners for each triangle.</summary>
    public ushort[] Indices = [];

    /// <summary>Its width, height and depth.</summary>
    public Vector3 Extent;
}

/// <summary>
/// Joins the shapes of a model into one mesh, leaves out what is buried, bakes soft shade into the corners.
/// </summary>
internal static class Mesher
{
    const float FinestShadow = .3f; // units: about what the blur of the shadows' picture swallows
    const float SmallestShape = 1.5f; // units across: below that a shadow is a mere spot
    const float LeastSurface = .6f; // the share of a model's surface that its shadow's mesh must keep

    static readonly float[] details = [1, .56f, .42f, .9f, 1.9f, 1.9f];
    static readonly float[] buried = [.015f, .015f, .05f, .12f, .015f, .12f];

    /// <summary>Makes a model's mesh at one level of detail. Any thread may call it.</summary>
    public static Mesh3D Build(Model model, MeshLevel level)
    {
        // Shapes note their extent while they build, so one level of a model is made at a time.
        lock (model.Shapes)
            return Join(model, level);
    }

    static Mesh3D Join(Model model, MeshLevel level)
    {
        bool small = level is MeshLevel.Full or MeshLevel.Middle or MeshLevel.Close;
        var shapes = model.Shapes.Where(s => small || !s.Detail).ToArray();
        var whole = new Surface();
        var starts = new int[shapes.Length + 1];
        for (int i = 0; i < shapes.Length; i++)
        {
            shapes[i].AddTo(whole, details[(int)level], facets: small);
            starts[i + 1] = whole.Indices.Count;
        }
        var kept = new List<ushort>();
        var order = new List<int>();
        var places = new int[whole.Count];
        for (int i = 0; i < shapes.Length; i++)
            KeepVisible(whole, shapes, i, starts[i], starts[i + 1], buried[(int)level], places, order, kept);

        var extent = Vector3.Zero;
        foreach (int i in order)
            extent = Vector3.Max(extent, Vector3.Abs(whole.Positions[i]) * new Vector3(2, 1, 2));
        if (level == MeshLevel.Shell)
        {
            if (model.Parts.Count == 1 && extent.Length() * model.Size < SmallestShape)
                return Spot(extent);
            // A soft shadow shows no more than the rough shape: corners of a part that lie close together become one.
            float cell = MathF.Max(extent.X, MathF.Max(extent.Y, extent.Z)) / (model.Fine ? 16 : 5);
            WeldRoughly(whole, order, kept, MathF.Max(cell, FinestShadow / model.Size));
        }
        else
        {
            // Shapes repeat their corners along seams and at poles.
            Weld(
                order,
                kept,
                i =>
                    (
                        Vector3.Round(whole.Positions[i] * 500),
                        Vector3.Round(whole.Normals[i] * 8),
                        Pack(whole.Colours[i]),
                        whole.Extra[i]
                    )
            );
        }

        var mesh = new Mesh3D
        {
            Extent = extent,
            Positions = [.. order.Select(i => whole.Positions[i])],
            Normals = [.. order.Select(i => whole.Normals[i])],
            Extra = [.. order.Select(i => whole.Extra[i])],
            Colours = new uint[order.Count],
            Indices = [.. kept],
        };
        for (int i = 0; i < order.Count; i++)
        {
            float light = small ? Light(mesh.Positions[i], mesh.Normals[i], shapes) : 1;
            mesh.Colours[i] = Pack(whole.Colours[order[i]] with { W = light });
        }
        return mesh;
    }

    /// <summary>The shadow of a small thing: a flat hexagon as wide as it is, at half its height.</summary>
    static Mesh3D Spot(Vector3 extent) =>
        new()
        {
            Extent = extent,
            Positions =
            [
                .. Enumerable
                    .Range(0, 6)
                    .Select(i => MathF.SinCos(MathF.Tau * i / 6))
                    .Select(way => new Vector3(way.Sin, 1, way.Cos) * extent * .55f),
            ],
            Normals = [.. Enumerable.Repeat(Vector3.UnitY, 6)],
            Extra = new Vector2[6],
            Colours = new uint[6],
            Indices = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5],
        };

    /// <summary>Joins the corners of a part that share a cell, in the coarsest cells that leave enough of it.</summary>
    static void WeldRoughly(Surface whole, List<int> order, List<ushort> kept, float cell)
    {
        int[] allCorners = [.. order];
        ushort[] allTriangles = [.. kept];
        float least = Area() * LeastSurface;
        while (true)
        {
            Weld(order, kept, i => (Vector3.Round(whole.Positions[i] / cell), whole.Extra[i].X));
            if (Area() >= least)
                return;
            // Poles, bars and leaves have shrunk to lines.
            cell *= .8f;
            order.Clear();
            order.AddRange(allCorners);
            kept.Clear();
            kept.AddRange(allTriangles);
        }

        float Area() =>
            kept.Select(corner => whole.Positions[order[corner]])
                .Chunk(3)
                .Sum(triangle => Vector3.Cross(triangle[1] - triangle[0], triangle[2] - triangle[0]).Length() / 2);
    }

    /// <summary>Joins all corners that are alike into one, and drops the triangles that collapse.</summary>
    static void Weld<TKey>(List<int> order, List<ushort> kept, Func<int, TKey> likeness)
        where TKey : notnull
    {
        var joined = new ushort[order.Count];
        var found = new Dictionary<TKey, ushort>();
        var corners = new List<int>();
        for (int i = 0; i < order.Count; i++)
        {
            var key = likeness(order[i]);
            if (!found.TryGetValue(key, out joined[i]))
            {
                joined[i] = (ushort)corners.Count;
                found[key] = joined[i];
                corners.Add(order[i]);
            }
        }
        var triangles = new HashSet<(ushort, ushort, ushort)>();
        for (int i = 0; i < kept.Count; i += 3)
        {
            var a = joined[kept[i]];
            var b = joined[kept[i + 1]];
            var c = joined[kept[i + 2]];
            if (a != b && b != c && c != a)
                triangles.Add((a, b, c));
        }
        if (triangles.Count == 0)
            return; // a thing as thin as a thread stays as it is
        order.Clear();
        order.AddRange(corners);
        kept.Clear();
        foreach (var (a, b, c) in triangles)
            kept.AddRange([a, b, c]);
    }

    // A triangle goes when one single other shape of its part holds all its corners;
    // two different ones could leave its middle in the open.
    static void KeepVisible(
        Surface whole,
        Shape[] shapes,
        int own,
        int start,
        int end,
        float deep,
        int[] places,
        List<int> order,
        List<ushort> kept
    )
    {
        var others = shapes.Where((s, i) => i != own && s.Part == shapes[own].Part && s.Hides).Take(63).ToArray();
        var holders = new Dictionary<int, long>();
        long Holders(int corner)
        {
            if (holders.TryGetValue(corner, out long found))
                return found;
            var p = whole.Positions[corner];
            for (int i = 0; i < others.Length; i++)
                if (others[i].BoxDistance(p) <= 0 && others[i].Distance(p) < -deep)
                    found |= 1L << i;
            return holders[corner] = found;
        }
        for (int i = start; i < end; i += 3)
        {
            var a = whole.Indices[i];
            var b = whole.Indices[i + 1];
            var c = whole.Indices[i + 2];
            if ((Holders(a) & Holders(b) & Holders(c)) != 0)
                continue;
            kept.Add(Keep(a));
            kept.Add(Keep(b));
            kept.Add(Keep(c));
        }

        ushort Keep(int corner)
        {
            if (places[corner] == 0)
            {
                order.Add(corner);
                places[corner] = order.Count;
            }
            return checked((ushort)(places[corner] - 1));
        }
    }

    // Walks out along the normal and asks how soon something comes near: corners and folds get dark.
    static float Light(Vector3 p, Vector3 normal, Shape[] shapes)
    {
        float shade = 0,
            weight = 1;
        ReadOnlySpan<float> steps = [.07f, .16f, .32f, .6f];
        foreach (float step in steps)
        {
            var at = p + normal * step;
            float free = MathF.Min(step, MathF.Max(0, at.Y + .02f));
            foreach (var shape in shapes)
                if (shape.Shades && shape.BoxDistance(at) < free)
                    free = MathF.Min(free, shape.Distance(at));
            shade += weight * (step - MathF.Max(free, -step / 2)) / step;
            weight *= .7f;
        }
        return Math.Clamp(1.08f - .42f * shade, .12f, 1);
    }

    static uint Pack(Vector4 colour)
    {
        var bytes = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }
}
