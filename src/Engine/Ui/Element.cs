using System.Numerics;

namespace Engine;

/// <summary>How long an element is along one axis: as set, as its contents need, or as much as there is.</summary>
public enum Sizing : byte
{
    Fixed,
    Fit,
    Fill,
}

/// <summary>
/// A rectangle of the screen. Units are canvas units (750 x 1334); positions run right and up, as everywhere in the
/// scene.
/// </summary>
public partial class Element : SceneObject
{
    /// <summary>An element without a parent, which is in no scene until it gets one.</summary>
    public Element() { }

    /// <summary>An element that is a root of the scene.</summary>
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

    /// <summary>
    /// The point of its parent from which <see cref="AnchoredPosition"/> counts: 0,0 is bottom left and 1,1 top right.
    /// </summary>
    public Vector2 Anchor
    {
        get => anchor;
        set
        {
            anchor = value;
            Touch();
        }
    }

    /// <summary>
    /// The point of its own box that its position names, and about which it turns and grows: 0,0 is bottom left.
    /// </summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            Touch();
        }
    }

    /// <summary>
    /// The space that it keeps free towards its parent's sides, and towards its neighbours in a row or column.
    /// </summary>
    public Edges Margin
    {
        get => margin;
        set
        {
            margin = value;
            Touch();
        }
    }

    /// <summary>How its width is decided.</summary>
    public Sizing Wide
    {
        get => wide;
        set
        {
            wide = value;
            Touch();
        }
    }

    /// <summary>How its height is decided.</summary>
    public Sizing High
    {
        get => high;
        set
        {
            high = value;
            Touch();
        }
    }

    /// <summary>The height up to which its contents may stretch it; a list inside scrolls from there on.</summary>
    public float MostHeight { get; set; } = float.MaxValue;

    /// <summary>Its width and height in canvas units. Setting it fixes both.</summary>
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

    /// <summary>Its width in canvas units. Setting it fixes the width.</summary>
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

    /// <summary>Its height in canvas units. Setting it fixes the height.</summary>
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

    /// <summary>The way from its anchor to its pivot, in canvas units with y up.</summary>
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

    /// <summary>Its pivot's place on the screen, in canvas units about the middle with y up.</summary>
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

    float turn;

    /// <summary>Its turn in degrees against the clock, as a plain number: 720 is two turns.</summary>
    public float Turn
    {
        get => turn;
        set
        {
            turn = value;
            LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
        }
    }

    /// <summary>Its scale, alike in width and height.</summary>
    public float Zoom
    {
        get => LocalScale.X;
        set => LocalScale = new(value, value, 1);
    }

    /// <summary>The opacity of it and all below it, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Draws it and all below it in grey, as something that cannot be had. It still answers presses.</summary>
    public bool Grey { get; set; }

    /// <summary>Whether only that part of its children is shown which lies inside its box.</summary>
    public bool Clips { get; set; }

    /// <summary>Over how many canvas units clipped children fade out towards the upper and the lower edge.</summary>
    public float SoftEdge { get; set; }

    /// <summary>The height of that fading at the upper and at the lower edge.</summary>
    internal virtual Vector2 SoftEdges => new(SoftEdge);

    /// <summary>Whether it takes the pointer. A transparent element that does so blocks everything under it.</summary>
    public bool ReceivesRays { get; set; }

    /// <summary>
    /// Lifts it, with all below it, over everything that has no order or a lower one, for drawing and for the pointer.
    /// </summary>
    public int? Order { get; set; }

    /// <summary>
    /// The pointer passes through this element and all below it, but for what has an order of its own.
    /// </summary>
    public bool IsOnlySeen { get; set; }

    /// <summary>Fills the window and lets nothing through: what lies behind it is not drawn.</summary>
    public bool Covers { get; set; }

    /// <summary>Whether it is drawn brighter, with all below it.</summary>
    internal virtual bool IsLit => false;

    /// <summary>True leaves it out of the row or column in which it stands; it keeps to its anchor instead.</summary>
    public bool Free { get; set; }

    /// <summary>Its parent, if that is an element.</summary>
    public Element? Outer => Parent as Element;

    /// <summary>Where and how it was last drawn.</summary>
    [NonSerialized]
    internal Ui.Seen seen;

    /// <summary>Its size as it was last laid out. Reading this starts no layout.</summary>
    internal Vector2 DrawnSize => size;

    /// <summary>The first shown element of that name anywhere below it.</summary>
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

    /// <summary>The corners of its box, counted from its pivot with y up.</summary>
    public (Vector2 Min, Vector2 Max) Box
    {
        get
        {
            Settle();
            return (-pivot * size, (Vector2.One - pivot) * size);
        }
    }

    /// <summary>The middle of its box on the screen.</summary>
    public Vector2 Center => ToScreen((new Vector2(.5f) - Pivot) * Size);

    /// <summary>Where a point of its own space lies on the screen.</summary>
    public Vector2 ToScreen(Vector2 local)
    {
        Settle();
        var at = ToWorld(new(local, 0));
        return new(at.X, at.Y);
    }

    /// <summary>Where a point of the screen lies in its own space.</summary>
    public Vector2 FromScreen(Vector2 point)
    {
        Settle();
        var at = ToLocal(new(point, 0));
        return new(at.X, at.Y);
    }

    /// <summary>Where a point of another element lies in this one's own space.</summary>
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

    /// <summary>The ground that is drawn in its box; null draws none.</summary>
    public Skin? Skin { get; set; }

    /// <summary>
    /// Draws the element itself, not its children. The canvas's zero is the element's top left corner.
    /// </summary>
    protected internal virtual void Draw(Canvas canvas)
    {
        if (Skin != null)
            canvas.Skin(Skin, 0, 0, size.X, size.Y);
    }

    /// <summary>How far its children are drawn from their places, as a pressed button's label is.</summary>
    protected internal virtual Vector2 ChildShift => default;

    /// <summary>A factor on its drawn size, for motions that must leave its scale alone.</summary>
    public float Swell { get; set; } = 1;

    /// <summary>A shift of its drawn place, for motions that must leave its position alone.</summary>
    public Vector2 Nudge { get; set; }
}

/// <summary>Widths at the four sides.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    /// <summary>The same width at all four sides.</summary>
    public Edges(float all)
        : this(all, all, all, all) { }

    /// <summary>Left and right together.</summary>
    public float Across => Left + Right;

    /// <summary>Top and bottom together.</summary>
    public float Along => Top + Bottom;
}
