using System.Numerics;

namespace Engine;

/// <summary>The shapes that an <see cref="Area"/> can have.</summary>
public enum AreaKind
{
    Disc,
    Box,
    Sector,
}

/// <summary>
/// A piece of the ground that discs can touch. Turns are degrees about the vertical: 0 faces +z and 90 faces +x.
/// </summary>
public readonly struct Area
{
    /// <summary>Its shape.</summary>
    public readonly AreaKind Kind;

    /// <summary>Its middle; for a sector, its tip.</summary>
    public readonly float X,
        Z;

    /// <summary>The radius of a disc around that point which holds all of it.</summary>
    public readonly float Reach;
    readonly float sin,
        cos; // where it faces
    readonly float halfX,
        halfZ; // of a box; of a sector: sine and cosine of half its width

    Area(AreaKind kind, Vector3 at, float reach, float yaw, float halfX, float halfZ)
    {
        Kind = kind;
        X = at.X;
        Z = at.Z;
        Reach = reach;
        this.halfX = halfX;
        this.halfZ = halfZ;
        (sin, cos) = yaw == 0 ? (0, 1) : MathF.SinCos(yaw * (MathF.PI / 180));
    }

    /// <summary>A disc around a place.</summary>
    public static Area Disc(Vector3 at, float radius) => new(AreaKind.Disc, at, radius, yaw: 0, halfX: 0, halfZ: 0);

    /// <summary>A rectangle around a place, given by half its width and half its depth.</summary>
    public static Area Box(Vector3 at, float halfX, float halfZ, float yaw = 0) =>
        new(AreaKind.Box, at, MathF.Sqrt(halfX * halfX + halfZ * halfZ), yaw, halfX, halfZ);

    /// <summary>
    /// A slice of a disc that faces <paramref name="yaw"/>; <paramref name="width"/> is the degrees from edge to edge.
    /// </summary>
    public static Area Sector(Vector3 at, float radius, float yaw, float width)
    {
        var (s, c) = MathF.SinCos(MathF.Min(width, 360) * (MathF.PI / 360));
        return new(AreaKind.Sector, at, radius, yaw, s, c);
    }

    // A point of the plane as seen from the middle of this area: to its right, and ahead.
    (float Right, float Ahead) Seen(float x, float z)
    {
        x -= X;
        z -= Z;
        return (x * cos - z * sin, x * sin + z * cos);
    }

    /// <summary>Whether a disc at this place touches the area.</summary>
    public bool Touches(float x, float z, float radius)
    {
        if (Kind == AreaKind.Disc)
        {
            float dx = x - X,
                dz = z - Z,
                far = Reach + radius;
            return dx * dx + dz * dz <= far * far;
        }
        var (right, ahead) = Seen(x, z);
        right = MathF.Abs(right);
        if (Kind == AreaKind.Box)
        {
            float dx = MathF.Max(right - halfX, 0),
                dz = MathF.Max(MathF.Abs(ahead) - halfZ, 0);
            return dx * dx + dz * dz <= radius * radius;
        }
        if (right * halfZ <= ahead * halfX) // between the edges
            return right * right + ahead * ahead <= (Reach + radius) * (Reach + radius);
        var along = Math.Clamp(right * halfX + ahead * halfZ, 0, Reach);
        float ex = right - along * halfX,
            ez = ahead - along * halfZ;
        return ex * ex + ez * ez <= radius * radius;
    }

    /// <summary>
    /// The share of its way (0 to 1) that a moving disc covers before it touches the area; more than 1 when it never
    /// does. The disc does not round the corners of a box here.
    /// </summary>
    public float Met(float x, float z, float radius, float wayX, float wayZ)
    {
        const float never = 2;
        if (Touches(x, z, radius))
            return 0;
        if (Kind == AreaKind.Box)
        {
            var (right, ahead) = Seen(x, z);
            float wayRight = wayX * cos - wayZ * sin,
                wayAhead = wayX * sin + wayZ * cos,
                first = 0,
                last = 1;
            return
                Clip(right, wayRight, halfX + radius, ref first, ref last)
                && Clip(ahead, wayAhead, halfZ + radius, ref first, ref last)
                ? first
                : never;
        }
        if (Kind == AreaKind.Sector)
            return Touches(x + wayX, z + wayZ, radius) ? 1 : never;
        float dx = x - X,
            dz = z - Z,
            far = Reach + radius;
        float a = wayX * wayX + wayZ * wayZ,
            b = dx * wayX + dz * wayZ,
            c = dx * dx + dz * dz - far * far;
        var root = b * b - a * c;
        if (b >= 0 || root < 0)
            return never;
        var t = (-b - MathF.Sqrt(root)) / a;
        return t <= 1 ? t : never;
    }

    static bool Clip(float at, float way, float half, ref float first, ref float last)
    {
        if (way == 0)
            return MathF.Abs(at) <= half;
        float a = (-half - at) / way,
            b = (half - at) / way;
        first = MathF.Max(first, MathF.Min(a, b));
        last = MathF.Min(last, MathF.Max(a, b));
        return first <= last;
    }

    /// <summary>The shortest way out for a disc that stands in this area; zero when it does not.</summary>
    internal Vector2 Out(float x, float z, float radius)
    {
        if (Kind != AreaKind.Box)
        {
            float dx = x - X,
                dz = z - Z,
                far = Reach + radius,
                d2 = dx * dx + dz * dz;
            if (d2 >= far * far)
                return default;
            var d = MathF.Sqrt(d2);
            return d > 0 ? new Vector2(dx, dz) * ((far - d) / d) : new(far, 0);
        }
        var (right, ahead) = Seen(x, z);
        float overX = halfX - MathF.Abs(right),
            overZ = halfZ - MathF.Abs(ahead);
        Vector2 way;
        if (overX >= 0 && overZ >= 0) // its middle is inside: through the nearest side
            way =
                overX < overZ
                    ? new(MathF.CopySign(overX + radius, right), 0)
                    : new(0, MathF.CopySign(overZ + radius, ahead));
        else
        {
            var gap = new Vector2(right - Math.Clamp(right, -halfX, halfX), ahead - Math.Clamp(ahead, -halfZ, halfZ));
            var d = gap.Length();
            if (d >= radius)
                return default;
            way = gap * ((radius - d) / d);
        }
        return new(way.X * cos + way.Y * sin, way.Y * cos - way.X * sin);
    }
}
