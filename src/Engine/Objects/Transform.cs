using System.Numerics;

namespace Engine;

/// <summary>Is told at once when an object's place, turn or size in the world changes, also through a parent.</summary>
public interface IMoveListener
{
    /// <summary>The object has moved, turned or changed its size.</summary>
    void Moved();
}

// Place of a scene object. Axes: x right, y up, z away from the camera; yaw clockwise seen from above (0 = +z, 90 =
// +x).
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

    /// <summary>Who is told when it moves. A second listener must pass the news on to the first.</summary>
    [field: NonSerialized]
    public IMoveListener? MoveListener { get; set; }

    /// <summary>Its place in its parent's space.</summary>
    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            Changed();
        }
    }

    /// <summary>Its rotation in its parent's space.</summary>
    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            Changed();
        }
    }

    /// <summary>Its scale in its parent's space.</summary>
    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Changed();
        }
    }

    /// <summary>Its place in the world: x right, y up, z away from the camera.</summary>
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

    /// <summary>Its rotation in the world.</summary>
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

    /// <summary>Its scale with that of all its parents.</summary>
    public Vector3 Scale
    {
        get
        {
            if (stale)
                Refresh();
            return scale;
        }
    }

    /// <summary>
    /// Its turn about the vertical in degrees: 0 faces +z and 90 faces +x. Setting it stands the object upright.
    /// </summary>
    public float Yaw
    {
        get
        {
            var f = Forward;
            return MathF.Atan2(f.X, f.Z) * (180 / MathF.PI);
        }
        set => Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, value * (MathF.PI / 180));
    }

    /// <summary>The direction that it faces, of length 1.</summary>
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Turns it about the vertical to face a point. A point at its own place changes nothing.</summary>
    public void LookAt(Vector3 point)
    {
        var way = point - Position;
        if (way.X != 0 || way.Z != 0)
            Yaw = MathF.Atan2(way.X, way.Z) * (180 / MathF.PI);
    }

    /// <summary>Where a point of its own space lies in the world.</summary>
    public Vector3 ToWorld(Vector3 point) => Position + Vector3.Transform(point * Scale, Rotation);

    /// <summary>Where a point of the world lies in its own space.</summary>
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
