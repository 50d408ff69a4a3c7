using System.Numerics;

namespace Engine;

/// <summary>
/// One rounded body of a model. It can build its surface and tell how far a point lies from it; the second serves the
/// baked shade and finds what lies hidden inside other shapes.
/// </summary>
internal abstract class Shape
{
    /// <summary>Where its middle stands in the model.</summary>
    public Vector3 Centre;

    /// <summary>How it is turned about that middle.</summary>
    public Quaternion Turn = Quaternion.Identity;

    /// <summary>Its colour at its foot and at its top.</summary>
    public Vector3 Low,
        High;

    /// <summary>How much it glints, and how much light of its own it has, each from 0 to 1.</summary>
    public float Gloss,
        Glow;

    /// <summary>The index of the part that it belongs to.</summary>
    public int Part;

    /// <summary>How many sides it has around; 0 takes as many as its size asks for.</summary>
    public int Sides;

    /// <summary>True for a shape so small that shadows and outlines leave it out.</summary>
    public bool Detail;

    /// <summary>True gives it flat faces with sharp edges.</summary>
    public bool Faceted;

    /// <summary>True for the left twin of a shape.</summary>
    public bool Mirrored;

    Vector3 boxLow,
        boxHigh;

    /// <summary>Whether what lies inside it can be left out. Open and thin shapes hide nothing.</summary>
    public virtual bool Hides => true;

    /// <summary>Whether it darkens the corners near it.</summary>
    public virtual bool Shades => true;

    protected abstract float Away(Vector3 p);
    protected abstract void Build(Surface surface, float detail);

    /// <summary>Its left twin, which belongs to this part.</summary>
    public Shape Mirror(int part)
    {
        var twin = (Shape)MemberwiseClone();
        twin.Mirrored = true;
        twin.Part = part;
        return twin;
    }

    /// <summary>The distance from a point of the model to its surface; negative inside.</summary>
    public float Distance(Vector3 p)
    {
        if (Mirrored)
            p.X = -p.X;
        return Away(Vector3.Transform(p - Centre, Quaternion.Conjugate(Turn)));
    }

    /// <summary>The distance to the box around it: a cheap lower bound of <see cref="Distance"/>.</summary>
    public float BoxDistance(Vector3 p) => Vector3.Distance(p, Vector3.Clamp(p, boxLow, boxHigh));

    /// <summary>
    /// Adds its triangles to a surface. An outline's mesh goes without <paramref name="facets"/>, since its corners
    /// must hold together.
    /// </summary>
    public void AddTo(Surface surface, float detail, bool facets)
    {
        int first = surface.Count,
            firstIndex = surface.Indices.Count;
        Build(surface, detail);
        surface.Place(first, this);
        surface.FaceOutward(firstIndex);
        if (Faceted && facets)
            surface.Facet(first, firstIndex);
        (boxLow, boxHigh) = surface.Box(first);
        surface.Colour(first, this, boxLow.Y, boxHigh.Y);
    }

    /// <summary>How many sides to give a round thing of this radius, at this share of the full detail.</summary>
    protected int Around(float radius, int least, int most, float detail) =>
        Sides > 0
            ? Sides
            : Math.Clamp(
                (int)MathF.Round((6 + radius * 12) * detail),
                (int)(least * detail) + 2,
                Math.Max(4, (int)(most * detail))
            );
}
