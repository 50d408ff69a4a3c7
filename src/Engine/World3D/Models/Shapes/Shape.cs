using System.Numerics;

namespace Engine;

// One rounded body of a model. It can build its surface and tell how far a point lies from it;
// the second serves the baked shade and finds what lies hidden inside other shapes.
internal abstract class Shape
{
    public Vector3 Centre;
    public Quaternion Turn = Quaternion.Identity;
    public Vector3 Low,
        High; // colour at the foot and at the top
    public float Gloss,
        Glow;
    public int Part;
    public int Sides; // 0 = as many as its size asks for
    public bool Detail; // too small to be missed in a shadow
    public bool Faceted;
    public bool Mirrored;

    Vector3 boxLow,
        boxHigh;

    // Rings and outlines are open or thin: nothing hides inside them.
    public virtual bool Hides => true;
    public virtual bool Shades => true;

    protected abstract float Away(Vector3 p);
    protected abstract void Build(Surface surface, float detail);

    public Shape Mirror(int part)
    {
        var twin = (Shape)MemberwiseClone();
        twin.Mirrored = true;
        twin.Part = part;
        return twin;
    }

    public float Distance(Vector3 p)
    {
        if (Mirrored)
            p.X = -p.X;
        return Away(Vector3.Transform(p - Centre, Quaternion.Conjugate(Turn)));
    }

    // A cheap lower bound of the distance.
    public float BoxDistance(Vector3 p) => Vector3.Distance(p, Vector3.Clamp(p, boxLow, boxHigh));

    // An outline needs corners that hold together, so there facets are left out.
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

    protected int Around(float radius, int least, int most, float detail) =>
        Sides > 0
            ? Sides
            : Math.Clamp(
                (int)MathF.Round((6 + radius * 12) * detail),
                (int)(least * detail) + 2,
                Math.Max(4, (int)(most * detail))
            );
}
