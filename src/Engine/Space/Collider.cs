using System.Numerics;

namespace Engine;

// What an object is on the ground plane. It follows its object at once, in place, turn and size.
// Targets count as discs; the area that looks for them may be a box.
public sealed class Collider : Component, IMoveListener
{
    // Only what is this near to the ground can be touched. A little below it, for effects that lie on it.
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

    [NonSerialized]
    internal Space? space; // while it takes part

    [NonSerialized]
    internal Crowd crowd = null!;

    [NonSerialized]
    internal int slot,
        seat;

    [NonSerialized]
    internal int life,
        takenBack = -1;

    [NonSerialized]
    internal Body? body;

    [NonSerialized]
    internal int meets; // a bit for each layer whose objects its body is told about

    [NonSerialized]
    internal float skin,
        fromX,
        fromZ;

    [NonSerialized]
    internal Contact[] held = [];

    [NonSerialized]
    internal int heldFrom,
        heldCount;

    // Switched off it touches nobody and nobody finds it; no exits are told.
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

    // The guards that circle the hero also catch enemy shots.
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

    // Crowds of these push each other apart a little.
    public bool IsSoft { get; set; }

    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Moved();
        }
    }
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Moved();
        }
    }

    public Collider Disc(float radius) => Become(AreaKind.Disc, radius, 0, 0);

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

    internal AreaKind Kind => kind;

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

    // Given back to its pool: the one end that is told, at once to its own body, in the next pass to those that touch it.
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

// A target that a body touches, in that life of it.
readonly record struct Contact(Collider Other, int Life)
{
    public bool Lasts => Other.life == Life;
    public bool WasTakenBack => Other.takenBack == Life;
}

enum Notice
{
    Enter,
    Stay,
    Exit,
}
