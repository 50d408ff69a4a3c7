using System.Numerics;

namespace Engine;

// Sizes and places. Whatever changes marks itself and all above it; the pass before drawing, or whoever reads a place, puts it right.
public partial class Element
{
    protected Vector2 RawSize => size;

    // Something about this element's size or contents has changed.
    public void Touch()
    {
        due = true;
        for (var above = Outer; above is { due: false }; above = above.Outer)
            above.due = true;
    }

    // Puts everything above right, also for hidden elements.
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

    // The pass over all that is shown.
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

    internal void Resize(Vector2 value)
    {
        if (size == value)
            return;
        size = value;
        due = true;
        OnResized();
    }

    protected virtual void OnResized() { }

    // What the contents need when at most this much width is there. NaN-free: endless is float.MaxValue.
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

    // Shown children that follow the layout.
    private protected Members Following => new(children);

    private protected readonly struct Members(List<SceneObject> children)
    {
        public Walk GetEnumerator() => new(children);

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
        public Element? First
        {
            get
            {
                foreach (var child in this)
                    return child;
                return null;
            }
        }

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

    internal const float Endless = 1e6f;

    // Without a row or column each child stands by its anchor and keeps its distance from it.
    protected virtual void PlaceChildren()
    {
        foreach (var child in children)
            if (child is Element element)
                PlaceFree(element);
    }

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
        // Newly come from elsewhere it stays where it was put; a copy keeps its distance from the anchor, and so does whoever lives here.
        if ((child.placedIn == this || child.copied) && child.reference != from)
            child.LocalPosition += new Vector3(from - child.reference, 0);
        child.placedIn = this;
        child.reference = from;
        child.copied = false;
    }

    // For whoever builds a tree: the place counts from the anchor, however large the parent will be.
    internal void PutInto(Element parent, Vector2 at)
    {
        SetParent(parent, keepWorldPlace: false);
        placedIn = parent;
        reference = default;
        LocalPosition = new(at, 0);
    }

    internal void SetSize(Vector2 value, Sizing across, Sizing along)
    {
        size = value;
        wide = across;
        high = along;
        Touch();
    }

    // Hangs an element by one of its own points on the same point of its parent.
    internal void PinTo(Vector2 point)
    {
        anchor = point;
        pivot = point;
    }

    // Sets a child's box; x and y run from this element's top left corner downwards.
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

    internal Vector2 AnchorPoint => anchor;
    internal Sizing SizingAcross => wide;
    internal Sizing SizingAlong => high;
}
