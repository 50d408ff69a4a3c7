using System.Numerics;

namespace Engine;

// Told at once when an object's place, turn or size in the world changes, also through a parent.
public interface IMoveListener
{
    void Moved();
}

// Place of a scene object. Axes: x right, y up, z away from the camera; yaw clockwise seen from above (0 = +z, 90 = +x).
public partial class SceneObject
{
    Vector3 localPosition,
        position,
        localScale = Vector3.One,
        scale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity,
        rotation = Quaternion.Identity;

    [NonSerialized]
    bool stale;

    [field: NonSerialized]
    public IMoveListener? MoveListener { get; set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            Changed();
        }
    }
    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            Changed();
        }
    }
    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Changed();
        }
    }

    public Vector3 Position
    {
        get
        {
            if (stale)
                Refresh();
            return position;
        }
        set
        {
            if (Parent is { } parent)
                value = Divide(
                    Vector3.Transform(value - parent.Position, Quaternion.Conjugate(parent.Rotation)),
                    parent.Scale
                );
            LocalPosition = value;
        }
    }

    public Quaternion Rotation
    {
        get
        {
            if (stale)
                Refresh();
            return rotation;
        }
        set => LocalRotation = Parent is { } parent ? Quaternion.Conjugate(parent.Rotation) * value : value;
    }

    public Vector3 Scale
    {
        get
        {
            if (stale)
                Refresh();
            return scale;
        }
    }

    // Degrees about the vertical; setting it stands the object upright.
    public float Yaw
    {
        get
        {
            var f = Forward;
            return MathF.Atan2(f.X, f.Z) * (180 / MathF.PI);
        }
        set => Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, value * (MathF.PI / 180));
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    // Turns to a point on the ground plane; a point at its own place changes nothing.
    public void LookAt(Vector3 point)
    {
        var way = point - Position;
        if (way.X != 0 || way.Z != 0)
            Yaw = MathF.Atan2(way.X, way.Z) * (180 / MathF.PI);
    }

    // A point or a direction of this object's own space in the world.
    public Vector3 ToWorld(Vector3 point) => Position + Vector3.Transform(point * Scale, Rotation);

    public Vector3 ToLocal(Vector3 point) =>
        Divide(Vector3.Transform(point - Position, Quaternion.Conjugate(Rotation)), Scale);

    static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);

    void Changed()
    {
        if (Parent == null)
        {
            position = localPosition;
            rotation = localRotation;
            scale = localScale;
            stale = false;
        }
        else
            stale = true;
        foreach (var child in children)
            child.Changed();
        MoveListener?.Moved();
    }

    void Refresh()
    {
        var parent = Parent!;
        position = parent.ToWorld(localPosition);
        rotation = parent.Rotation * localRotation;
        scale = parent.Scale * localScale;
        stale = false;
    }
}
