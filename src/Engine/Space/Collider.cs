using System.Numerics;

namespace Engine;

/// <summary>
/// An object's shape on the ground. It follows the object at once in place, turn and size. As a target it always counts
/// as a disc.
/// </summary>
public sealed class Collider : Component, IMoveListener
{
    // An object can be touched only between these heights. The lower is under the ground, for effects that lie on it.
    const float Low = -0.5f,
        High = 8;

    AreaKind kind;
    float radius = 0.5f,
        halfX,
        halfZ;
    Vector3 center;
    bool on = true;

    [NonSerialized]
    IMoveListener? next; // whoever else on this object wants to know

    /// <summary>The space that it takes part in; null while it does not.</summary>
    [NonSerialized]
    internal Space? space;

    /// <summary>The colliders of its layer.</summary>
    [NonSerialized]
    internal Crowd crowd = null!;

    /// <summary>Its index in that crowd, and in the space's list of bodies.</summary>
    [NonSerialized]
    internal int slot,
        seat;

    /// <summary>
    /// A number that goes up each time it leaves the space, and the one that it had when it was last given back to its
    /// pool.
    /// </summary>
    [NonSerialized]
    internal int life,
        takenBack = -1;

    /// <summary>The component that is told of its contacts.</summary>
    [NonSerialized]
    internal Body? body;

    /// <summary>One bit for each layer whose objects its body is told about.</summary>
    [NonSerialized]
    internal int meets;

    /// <summary>How much further than its shape it reaches, and where it stood at the last pass.</summary>
    [NonSerialized]
    internal float skin,
        fromX,
        fromZ;

    /// <summary>The list that holds its contacts of the last pass.</summary>
    [NonSerialized]
    internal Contact[] held = [];

    /// <summary>Where in that list they begin, and how many they are.</summary>
    [NonSerialized]
    internal int heldFrom,
        heldCount;

    /// <summary>False takes it out of the space: it touches nobody and nobody finds it. No exits are told.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (on == value)
                return;
            on = value;
            if (!on)
                Leave();
            else if (enabled && !Rests)
                Join();
        }
    }

    /// <summary>Whether its body is also told of enemy shots, as the guards around the hero are.</summary>
    public bool MeetsShots
    {
        get;
        set
        {
            field = value;
            if (space != null)
                SetMeets();
        }
    }

    /// <summary>Whether <see cref="Space.Loosen"/> pushes it apart from others that are soft.</summary>
    public bool IsSoft { get; set; }

    /// <summary>The middle of its shape, in its object's own space.</summary>
    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Moved();
        }
    }

    /// <summary>The radius of the disc that holds its shape, before its object's scale.</summary>
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Moved();
        }
    }

    /// <summary>Makes it a disc.</summary>
    public Collider Disc(float radius) => Become(AreaKind.Disc, radius, halfX: 0, halfZ: 0);

    /// <summary>Makes it a rectangle, given by half its width and half its depth.</summary>
    public Collider Box(float halfX, float halfZ) =>
        Become(AreaKind.Box, MathF.Sqrt(halfX * halfX + halfZ * halfZ), halfX, halfZ);

    Collider Become(AreaKind kind, float radius, float halfX, float halfZ)
    {
        this.kind = kind;
        this.radius = radius;
        this.halfX = halfX;
        this.halfZ = halfZ;
        Moved();
        return this;
    }

    /// <summary>Its shape.</summary>
    internal AreaKind Kind => kind;

    /// <summary>The ground that it covers now.</summary>
    public Area Area
    {
        get
        {
            var at = Middle;
            var size = Size;
            return kind switch
            {
                AreaKind.Box => Area.Box(
                    at,
                    halfX * MathF.Abs(Object.Scale.X),
                    halfZ * MathF.Abs(Object.Scale.Z),
                    Object.Yaw
                ),
                _ => Area.Disc(at, radius * size),
            };
        }
    }

    Vector3 Middle => center == default ? Object.Position : Object.ToWorld(center);

    float Size
    {
        get
        {
            var scale = Object.Scale;
            return MathF.Max(MathF.Abs(scale.X), MathF.Abs(scale.Z));
        }
    }

    protected override void Created()
    {
        next = Object.MoveListener;
        Object.MoveListener = this;
    }

    protected override void Enabled()
    {
        if (on)
            Join();
    }

    protected override void Disabled() => Leave();

    void Join()
    {
        SetMeets();
        skin = Object.Layer == Layer.Wall ? Space.Skin : 0;
        body = null;
        Space.Instance.Add(this);
        Moved();
        fromX = crowd.X[slot];
        fromZ = crowd.Z[slot];
    }

    void SetMeets() => meets = Layer.Meets(Object.Layer) | (MeetsShots ? 1 << Layer.EnemyBullet : 0);

    void Leave()
    {
        if (space == null)
            return;
        space.Remove(this);
        heldCount = 0;
    }

    /// <summary>
    /// Its object goes back to its pool. Its own body hears the exits at once, and the bodies that touch it in the next
    /// pass.
    /// </summary>
    internal void TakeBack()
    {
        if (space == null)
            return;
        takenBack = life;
        var (from, count) = (heldFrom, heldCount);
        Leave();
        for (var i = from; i < from + count; i++)
            if (held[i].Lasts || held[i].WasTakenBack)
                Space.Tell(body!, held[i].Other, Notice.Exit);
    }

    public void Moved()
    {
        next?.Moved();
        if (space == null)
            return;
        var at = Middle;
        var size = Size;
        ref var x = ref crowd.X[slot];
        ref var z = ref crowd.Z[slot];
        if (!space.IsOnTheWay && (x != at.X || z != at.Z))
        {
            fromX = at.X;
            fromZ = at.Z;
        }
        (x, z) = (at.X, at.Z);
        crowd.R[slot] = size > 0 && at.Y is >= Low and <= High ? radius * size : float.NaN;
    }
}

/// <summary>A target that a body touches, and which life of that target it is.</summary>
readonly record struct Contact(Collider Other, int Life)
{
    /// <summary>Whether the target is still in the space, in the same life.</summary>
    public bool Lasts => Other.life == Life;

    /// <summary>Whether that life ended by the target's going back to its pool.</summary>
    public bool WasTakenBack => Other.takenBack == Life;
}

/// <summary>Which of a <see cref="Body"/>'s three callbacks is meant.</summary>
enum Notice
{
    Enter,
    Stay,
    Exit,
}
