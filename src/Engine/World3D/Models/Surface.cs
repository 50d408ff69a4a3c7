using System.Numerics;

namespace Engine;

/// <summary>The triangles of a model while it is being built.</summary>
internal sealed class Surface
{
    /// <summary>The place and the normal of each corner.</summary>
    public readonly List<Vector3> Positions = [],
        Normals = [];

    /// <summary>For each corner the number of its part, and its gloss or else 1 plus its glow.</summary>
    public readonly List<Vector2> Extra = [];

    /// <summary>Each corner's colour, and as the fourth number the share of the sky's light that reaches it.</summary>
    public readonly List<Vector4> Colours = [];

    /// <summary>Three corners for each triangle.</summary>
    public readonly List<int> Indices = [];

    /// <summary>How many corners it has.</summary>
    public int Count => Positions.Count;

    /// <summary>Adds a corner and returns its index.</summary>
    public int Add(Vector3 position, Vector3 normal)
    {
        Positions.Add(position);
        Normals.Add(normal);
        return Count - 1;
    }

    /// <summary>Adds a triangle between three corners.</summary>
    public void Triangle(int a, int b, int c)
    {
        Indices.Add(a);
        Indices.Add(b);
        Indices.Add(c);
    }

    /// <summary>
    /// Covers a grid with triangles. Its corners were added row by row, from the index <paramref name="first"/> on.
    /// </summary>
    public void Grid(int first, int rows, int columns)
    {
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
        {
            int a = first + row * (columns + 1) + column,
                b = a + columns + 1;
            Triangle(a, b, b + 1);
            Triangle(a, b + 1, a + 1);
        }
    }

    /// <summary>Turns, moves and mirrors the corners from this index on, as their shape says.</summary>
    public void Place(int first, Shape shape)
    {
        for (int i = first; i < Count; i++)
        {
            var p = Vector3.Transform(Positions[i], shape.Turn) + shape.Centre;
            var n = Vector3.Transform(Normals[i], shape.Turn);
            if (shape.Mirrored)
            {
                p.X = -p.X;
                n.X = -n.X;
            }
            Positions[i] = p;
            Normals[i] = n;
        }
    }

    /// <summary>Turns round every triangle from this index on that faces against its normals.</summary>
    public void FaceOutward(int firstIndex)
    {
        for (int i = firstIndex; i < Indices.Count; i += 3)
        {
            int a = Indices[i],
                b = Indices[i + 1],
                c = Indices[i + 2];
            var face = Vector3.Cross(Positions[b] - Positions[a], Positions[c] - Positions[a]);
            if (Vector3.Dot(face, Normals[a] + Normals[b] + Normals[c]) < 0)
            {
                Indices[i + 1] = c;
                Indices[i + 2] = b;
            }
        }
    }

    /// <summary>Gives every triangle its own corners, so that the light breaks at the edges.</summary>
    public void Facet(int first, int firstIndex)
    {
        var corners = Indices.Skip(firstIndex).Select(i => Positions[i]).ToArray();
        Indices.RemoveRange(firstIndex, Indices.Count - firstIndex);
        Positions.RemoveRange(first, Count - first);
        Normals.RemoveRange(first, Normals.Count - first);
        // Neighbours in one plane still share theirs.
        var shared = new Dictionary<(Vector3, Vector3), int>();
        int Corner(Vector3 at, Vector3 face)
        {
            var key = (at, Vector3.Round(face * 50));
            return shared.TryGetValue(key, out int found) ? found : shared[key] = Add(at, face);
        }
        for (int i = 0; i < corners.Length; i += 3)
        {
            var face = Vector3.Cross(corners[i + 1] - corners[i], corners[i + 2] - corners[i]);
            if (face.LengthSquared() < 1e-12f)
                continue;
            face = Vector3.Normalize(face);
            Triangle(Corner(corners[i], face), Corner(corners[i + 1], face), Corner(corners[i + 2], face));
        }
    }

    /// <summary>The box around the corners from this index on.</summary>
    public (Vector3 Low, Vector3 High) Box(int first)
    {
        var (low, high) = (new Vector3(1e9f), new Vector3(-1e9f));
        for (int i = first; i < Count; i++)
        {
            low = Vector3.Min(low, Positions[i]);
            high = Vector3.Max(high, Positions[i]);
        }
        return (low, high);
    }

    /// <summary>
    /// Colours the corners from this index on, from the shape's low colour at <paramref name="foot"/> to its high one
    /// at <paramref name="top"/>.
    /// </summary>
    public void Colour(int first, Shape shape, float foot, float top)
    {
        for (int i = first; i < Count; i++)
        {
            float up = (Positions[i].Y - foot) / MathF.Max(1e-4f, top - foot);
            Colours.Add(new Vector4(Vector3.Lerp(shape.Low, shape.High, up * up * (3 - 2 * up)), 1));
            Extra.Add(new Vector2(shape.Part, shape.Glow > 0 ? 1 + shape.Glow : shape.Gloss));
        }
    }
}
