using System.Numerics;

namespace Engine;

// How long an element is along one axis: as set, as its contents need, or as much as there is.
public enum Sizing : byte
{
    Fixed,
    Fit,
    Fill,
}

// A rectangle of the screen. Units are canvas units (750 x 1334); positions run right and up, as everywhere in the scene.
public partial class Element : SceneObject
{
    public Element() { }

    internal Element(string name)
        : base(name) { }

    Vector2 size,
        anchor = new(.5f),
        pivot = new(.5f);
    Sizing wide,
        high;
    Edges margin;

    [NonSerialized]
    bool due = true;

    // The point of the parent that AnchoredPosition counts from, as it was when last placed there.
    Vector2 reference;
    Element? placedIn;

    [NonSerialized]
    bool copied;

    // A point of the parent (0,0 bottom left, 1,1 top right) from which AnchoredPosition counts to the own pivot.
    public Vector2 Anchor
    {
        get => anchor;
        set
        {
            anchor = value;
            Touch();
        }
    }
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            Touch();
        }
    }

    // Space kept free towards the parent's sides, and towards neighbours in rows and columns.
    public Edges Margin
    {
        get => margin;
        set
        {
            margin = value;
            Touch();
        }
    }

    public Sizing Wide
    {
        get => wide;
        set
        {
            wide = value;
            Touch();
        }
    }
    public Sizing High
    {
        get => high;
        set
        {
            high = value;
            Touch();
        }
    }

    // How far contents may stretch it; a list inside scrolls from there on.
    public float MostHeight { get; set; } = float.MaxValue;

    public Vector2 Size
    {
        get
        {
            Settle();
            return size;
        }
        set
        {
            wide = Sizing.Fixed;
            high = Sizing.Fixed;
            Resize(value);
            Touch();
        }
    }

    public float Width
    {
        get => Size.X;
        set
        {
            wide = Sizing.Fixed;
            Resize(size with { X = value });
            Touch();
        }
    }

    public float Height
    {
        get => Size.Y;
        set
        {
            high = Sizing.Fixed;
            Resize(size with { Y = value });
            Touch();
        }
    }

    public Vector2 AnchoredPosition
    {
        get
        {
            Settle();
            return new Vector2(LocalPosition.X, LocalPosition.Y) - reference;
        }
        set
        {
            Settle();
            value += reference;
            LocalPosition = new(value, LocalPosition.Z);
        }
    }

    // The pivot's place on the screen's plane, with all layouts done.
    public new Vector3 Position
    {
        get
        {
            Settle();
            return base.Position;
        }
        set
        {
            Settle();
            base.Position = value;
        }
    }

    // Degrees about the view axis, as a plain number: 720 is two turns.
    float turn;
    public float Turn
    {
        get => turn;
        set
        {
            turn = value;
            LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
        }
    }

    public float Zoom
    {
        get => LocalScale.X;
        set => LocalScale = new(value, value, 1);
    }

    // Fades the whole sub-tree.
    public float Alpha { get; set; } = 1;

    // The look of what is not to be had; whether it answers is a flag of its own.
    public bool Grey { get; set; }

    // Shows only what of its children lies inside; SoftEdge fades them towards the upper and lower end.
    public bool Clips { get; set; }
    public float SoftEdge { get; set; }

    // At the upper and the lower end.
    internal virtual Vector2 SoftEdges => new(SoftEdge);

    // Takes the pointer. A transparent element that does is an input mask.
    public bool ReceivesRays { get; set; }

    // Lifts this element with all below it out of the tree's order: above every lower number, for drawing and for the pointer.
    public int? Order { get; set; }

    /// <summary>The pointer passes through this element and all below it, but for what has an order of its own.</summary>
    public bool IsOnlySeen { get; set; }

    /// <summary>Fills the window and lets nothing through: what lies behind it is not drawn.</summary>
    public bool Covers { get; set; }

    // Drawn brighter, with all below it.
    internal virtual bool IsLit => false;

    // Left alone by the row or column it stands in.
    public bool Free { get; set; }

    // The element that holds this one.
    public Element? Outer => Parent as Element;

    [NonSerialized]
    internal Ui.Seen seen;
    internal Vector2 DrawnSize => size;

    // The first shown element of that name below.
    public Element? FindShown(string name)
    {
        foreach (var child in children)
            if (
                child is Element { IsActive: true } element
                && (element.Name == name ? element : element.FindShown(name)) is { } found
            )
                return found;
        return null;
    }

    // The box about the own pivot, y up.
    public (Vector2 Min, Vector2 Max) Box
    {
        get
        {
            Settle();
            return (-pivot * size, (Vector2.One - pivot) * size);
        }
    }

    // The middle of the box on the screen's plane.
    public Vector2 Center => ToScreen((new Vector2(.5f) - Pivot) * Size);

    public Vector2 ToScreen(Vector2 local)
    {
        Settle();
        var at = ToWorld(new(local, 0));
        return new(at.X, at.Y);
    }

    public Vector2 FromScreen(Vector2 point)
    {
        Settle();
        var at = ToLocal(new(point, 0));
        return new(at.X, at.Y);
    }

    // Where a point of another element lies in this one's own space.
    public Vector2 PointOf(Element other, Vector2 local = default) => FromScreen(other.ToScreen(local));

    protected override void OnShown()
    {
        Ui.Find?.Canvas.HasNews = true;
        Touch();
        Outer?.Touch();
    }

    protected override void OnHidden()
    {
        Outer?.Touch();
        Ui.Find?.Lost(this);
    }

    protected override void OnOrderChanged() => Touch();

    protected override void OnCloned()
    {
        due = true;
        copied = true;
    }

    public Skin? Skin { get; set; }

    // Draws itself, not its children. The canvas's zero is the top left corner.
    protected internal virtual void Draw(Canvas canvas)
    {
        if (Skin != null)
            canvas.Skin(Skin, 0, 0, size.X, size.Y);
    }

    // Moves and scales all that stands on it, such as a pressed button's label.
    protected internal virtual Vector2 ChildShift => default;

    // A size that motion lends it for a moment, without touching its scale.
    public float Swell { get; set; } = 1;

    // The same for its place.
    public Vector2 Nudge { get; set; }
}

// Widths at the four sides.
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all)
        : this(all, all, all, all) { }

    public float Across => Left + Right;
    public float Along => Top + Bottom;
}
