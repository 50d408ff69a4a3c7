using System.Numerics;

namespace Engine;

// Sizes and places. A change marks the element and all above it; the layout is then redone before the next drawing, or
// as soon as somebody reads a place.
public partial class Element
{
    /// <summary>Its size as it was last laid out. Reading this starts no layout.</summary>
    protected Vector2 RawSize => size;

    /// <summary>Marks its layout as out of date, after a change of its size or contents.</summary>
    public void Touch()
    {
        due = true;
        for (var above = Outer; above is { due: false }; above = above.Outer)
            above.due = true;
    }

    /// <summary>
    /// Redoes whatever is out of date in the layout of this element and of all above it, also when they are hidden.
    /// </summary>
    protected void Settle()
    {
        if (settling)
            return;
        var any = due;
        for (var above = Outer; above != null && !any; above = above.Outer)
            any = above.due;
        if (!any)
            return;
        settling = true;
        SettleFrom(this);
        settling = false;

        static void SettleFrom(Element element)
        {
            if (element.Outer is { } above)
                SettleFrom(above);
            if (element.due)
                element.PlaceChildren();
        }
    }

    [ThreadStatic]
    static bool settling;

    /// <summary>Redoes the layout of everything shown below it that is out of date.</summary>
    internal void Arrange()
    {
        if (!due)
            return;
        settling = true;
        ArrangeBelow();
        settling = false;
    }

    void ArrangeBelow()
    {
        if (!due)
            return;
        due = false;
        PlaceChildren();
        for (var i = 0; i < children.Count; i++)
            if (children[i] is Element { IsActive: true } element)
                element.ArrangeBelow();
        // Placing children marks this element again when their sizes changed.
        due = false;
    }

    /// <summary>Gives it the size that its parent's layout has worked out.</summary>
    internal void Resize(Vector2 value)
    {
        if (size == value)
            return;
        size = value;
        due = true;
        OnResized();
    }

    protected virtual void OnResized() { }

    /// <summary>
    /// The size that its contents need within this width. A width of <see cref="Endless"/> or more sets no limit.
    /// </summary>
    protected virtual Vector2 Content(float width)
    {
        var most = Vector2.Zero;
        foreach (var child in Following)
            most = Vector2.Max(
                most,
                child.Wanted(width - child.margin.Across) + new Vector2(child.margin.Across, child.margin.Along)
            );
        return most;
    }

    /// <summary>The size that it would like to have within this width.</summary>
    internal Vector2 Wanted(float width)
    {
        if (wide == Sizing.Fixed && high == Sizing.Fixed)
            return size;
        var given = wide == Sizing.Fixed ? size.X : width;
        var content = Content(given);
        return new(
            wide == Sizing.Fixed ? size.X : Math.Min(content.X, width),
            high == Sizing.Fixed ? size.Y : Math.Min(content.Y, MostHeight)
        );
    }

    /// <summary>Its children that are shown and not <see cref="Free"/>.</summary>
    private protected Members Following => new(children);

    /// <summary>Walks the children that follow the layout, without allocating.</summary>
    private protected readonly struct Members(List<SceneObject> children)
    {
        public Walk GetEnumerator() => new(children);

        /// <summary>How many they are.</summary>
        public int Count
        {
            get
            {
                var count = 0;
                foreach (var _ in this)
                    count++;
                return count;
            }
        }

        /// <summary>The first of them; null when there is none.</summary>
        public Element? First
        {
            get
            {
                foreach (var child in this)
                    return child;
                return null;
            }
        }

        /// <summary>The enumerator that foreach uses.</summary>
        public struct Walk(List<SceneObject> children)
        {
            int next;
            public Element Current { get; private set; } = null!;

            public bool MoveNext()
            {
                while (next < children.Count)
                    if (children[next++] is Element { Shown: true, Free: false } element)
                    {
                        Current = element;
                        return true;
                    }
                return false;
            }
        }
    }

    /// <summary>A length that stands for "no limit".</summary>
    internal const float Endless = 1e6f;

    /// <summary>Lays out its children. A plain element keeps each at its distance from its anchor.</summary>
    protected virtual void PlaceChildren()
    {
        foreach (var child in children)
            if (child is Element element)
                PlaceFree(element);
    }

    /// <summary>Sizes a child and keeps it at its distance from its anchor.</summary>
    protected void PlaceFree(Element child)
    {
        if (child.wide != Sizing.Fixed || child.high != Sizing.Fixed)
        {
            var space = size - new Vector2(child.margin.Across, child.margin.Along);
            var wanted = child.size;
            if (child.wide == Sizing.Fit || child.high == Sizing.Fit)
                wanted = child.Wanted(child.wide == Sizing.Fit ? Endless : space.X);
            child.Resize(
                new(child.wide == Sizing.Fill ? space.X : wanted.X, child.high == Sizing.Fill ? space.Y : wanted.Y)
            );
        }
        var m = child.margin;
        var a = child.anchor;
        var from =
            (a - pivot) * size + new Vector2(m.Left * (1 - a.X) - m.Right * a.X, m.Bottom * (1 - a.Y) - m.Top * a.Y);
        // A child moves along when its anchor has moved, and so does a fresh copy. One that has just come from another
        // parent stays where it was put.
        if ((child.placedIn == this || child.copied) && child.reference != from)
            child.LocalPosition += new Vector3(from - child.reference, 0);
        child.placedIn = this;
        child.reference = from;
        child.copied = false;
    }

    /// <summary>
    /// Hangs it on a parent, at a distance from its anchor that holds however large the parent will be.
    /// </summary>
    internal void PutInto(Element parent, Vector2 at)
    {
        SetParent(parent, keepWorldPlace: false);
        placedIn = parent;
        reference = default;
        LocalPosition = new(at, 0);
    }

    /// <summary>Sets its size and the way in which each axis is sized, all at once.</summary>
    internal void SetSize(Vector2 value, Sizing across, Sizing along)
    {
        size = value;
        wide = across;
        high = along;
        Touch();
    }

    /// <summary>
    /// Sets anchor and pivot to the same point, so that it hangs by that point on the same one of its parent.
    /// </summary>
    internal void PinTo(Vector2 point)
    {
        anchor = point;
        pivot = point;
    }

    /// <summary>Sets a child's box; x and y run from this element's top left corner downwards.</summary>
    protected void Place(Element child, float x, float y, float width, float height)
    {
        child.Resize(new(width, height));
        var place = new Vector3(
            x + child.pivot.X * width - pivot.X * size.X,
            (1 - pivot.Y) * size.Y - y - (1 - child.pivot.Y) * height,
            child.LocalPosition.Z
        );
        if (place != child.LocalPosition)
            child.LocalPosition = place;
        child.placedIn = this;
        child.reference = (child.anchor - pivot) * size;
        child.copied = false;
    }

    /// <summary>Its anchor, for the groups that place it.</summary>
    internal Vector2 AnchorPoint => anchor;

    /// <summary>How its width is decided.</summary>
    internal Sizing SizingAcross => wide;

    /// <summary>How its height is decided.</summary>
    internal Sizing SizingAlong => high;
}
