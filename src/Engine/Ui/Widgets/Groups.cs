using System.Numerics;

namespace Engine;

/// <summary>Where children stand along a row or column that is longer than they are.</summary>
public enum Spread : byte
{
    Start,
    Center,
    End,
    Between,
}

/// <summary>An element that places its shown children itself, in the order in which they hang on it.</summary>
public abstract class Group : Element
{
    Edges padding;
    float spacing;
    Spread spread;

    /// <summary>The space that it keeps free inside its edges.</summary>
    public Edges Padding
    {
        get => padding;
        set
        {
            padding = value;
            Touch();
        }
    }

    /// <summary>The gap between two children, in canvas units.</summary>
    public float Spacing
    {
        get => spacing;
        set
        {
            spacing = value;
            Touch();
        }
    }

    /// <summary>Where the children stand when there is room left.</summary>
    public Spread Spread
    {
        get => spread;
        set
        {
            spread = value;
            Touch();
        }
    }

    protected sealed override void PlaceChildren()
    {
        foreach (var child in children)
            if (child is Element { Free: true } element)
                PlaceFree(element);
        PlaceMembers();
    }

    protected abstract void PlaceMembers();
}

/// <summary>Children side by side or one below the other. Across the line each stands by its own anchor.</summary>
public abstract class Line(bool down) : Group
{
    float Along(Vector2 v) => down ? v.Y : v.X;

    static bool Fills(Element child, bool vertical) =>
        (vertical ? child.SizingAlong : child.SizingAcross) == Sizing.Fill;

    static bool Gives(Element child) => child is Label { SizingAcross: Sizing.Fit };

    // The length that each filling member gets. "rest" is what nobody takes; "squeeze" is the factor on the labels of a
    // row that is too short.
    float Share(Vector2 inner, out float rest, out float squeeze)
    {
        var length = 0f;
        var words = 0f;
        var count = 0;
        var shares = 0;
        foreach (var child in Following)
        {
            count++;
            length += down ? child.Margin.Along : child.Margin.Across;
            if (Fills(child, down))
            {
                shares++;
                continue;
            }
            var wanted = Along(child.Wanted(down ? inner.X - child.Margin.Across : Endless));
            length += wanted;
            if (!down && Gives(child))
                words += wanted;
        }
        rest = Along(inner) - length - Spacing * Math.Max(count - 1, 0);
        squeeze = rest < 0 && words > 0 ? Math.Max(1 + rest / words, 0) : 1;
        if (squeeze < 1)
            rest = 0;
        if (shares == 0)
            return 0;
        var share = Math.Max(rest / shares, 0);
        rest = 0;
        return share;
    }

    protected override Vector2 Content(float width)
    {
        var inner = width >= Endless ? width : Math.Max(width - Padding.Across, 0);
        var share = down || width >= Endless ? Endless : Share(new(inner, 0), out _, out _);
        var along = 0f;
        var across = 0f;
        var count = 0;
        foreach (var child in Following)
        {
            var margin = new Vector2(child.Margin.Across, child.Margin.Along);
            var inRow = Fills(child, vertical: false) ? share : Endless;
            var wanted = child.Wanted(down ? inner - margin.X : inRow) + margin;
            along += Along(wanted);
            across = Math.Max(across, down ? wanted.X : wanted.Y);
            count++;
        }
        along += Spacing * Math.Max(count - 1, 0);
        return (down ? new Vector2(across, along) : new(along, across)) + new Vector2(Padding.Across, Padding.Along);
    }

    protected override void PlaceMembers()
    {
        var inner = RawSize - new Vector2(Padding.Across, Padding.Along);
        var share = Share(inner, out var rest, out var squeeze);
        var count = Following.Count;
        var gap = Spacing + (Spread == Spread.Between && count > 1 ? Math.Max(rest, 0) / (count - 1) : 0);
        var at =
            (down ? Padding.Top : Padding.Left)
            + Spread switch
            {
                Spread.Center => rest / 2,
                Spread.End => rest,
                _ => 0,
            };
        foreach (var child in Following)
        {
            var m = child.Margin;
            var fills = Fills(child, down);
            var inRow = fills ? share : Endless;
            var wanted = child.Wanted(down ? inner.X - m.Across : inRow);
            if (squeeze < 1 && Gives(child))
                wanted.X *= squeeze;
            if (down)
            {
                var height = fills ? share : wanted.Y;
                var width = child.SizingAcross == Sizing.Fill ? inner.X - m.Across : wanted.X;
                Place(
                    child,
                    Padding.Left + m.Left + (inner.X - m.Across - width) * child.AnchorPoint.X,
                    at + m.Top,
                    width,
                    height
                );
                at += height + m.Along + gap;
            }
            else
            {
                var width = fills ? share : wanted.X;
                var height = child.SizingAlong == Sizing.Fill ? inner.Y - m.Along : wanted.Y;
                Place(
                    child,
                    at + m.Left,
                    Padding.Top + m.Top + (inner.Y - m.Along - height) * (1 - child.AnchorPoint.Y),
                    width,
                    height
                );
                at += width + m.Across + gap;
            }
        }
    }
}

/// <summary>Places its children side by side, from the left.</summary>
public class Row() : Line(false);

/// <summary>Places its children one below the other.</summary>
public class Column() : Line(true);

/// <summary>
/// Places its children as equal cells in rows. With Spread.Between the columns share the width; Center and End also
/// move a last row that is not full.
/// </summary>
public class Grid : Group
{
    int columns;
    Vector2 cell;
    float? rowSpacing;

    /// <summary>How many cells a row holds; 0 takes as many as fit.</summary>
    public int Columns
    {
        get => columns;
        set
        {
            columns = value;
            Touch();
        }
    }

    /// <summary>The size of a cell; zero takes that of the first child.</summary>
    public Vector2 Cell
    {
        get => cell;
        set
        {
            cell = value;
            Touch();
        }
    }

    /// <summary>The gap between two rows; unless it is set, the same as between columns.</summary>
    public float RowSpacing
    {
        get => rowSpacing ?? Spacing;
        set
        {
            rowSpacing = value;
            Touch();
        }
    }

    Vector2 CellSize => cell != default ? cell : Following.First?.Wanted(Endless) ?? default;

    int PerRow(float width, float one)
    {
        if (columns > 0)
            return columns;
        if (width >= Endless || one <= 0)
            return Math.Max(Following.Count, 1);
        return Math.Max((int)((width + Spacing + .5f) / (one + Spacing)), 1);
    }

    protected override Vector2 Content(float width)
    {
        var one = CellSize;
        var count = Following.Count;
        if (count == 0)
            return new(Padding.Across, Padding.Along);
        var perRow = PerRow(width >= Endless ? width : width - Padding.Across, one.X);
        var rows = (count + perRow - 1) / perRow;
        return new(
            Math.Min(perRow, columns > 0 ? columns : count) * (one.X + Spacing) - Spacing + Padding.Across,
            rows * (one.Y + RowSpacing) - RowSpacing + Padding.Along
        );
    }

    protected override void PlaceMembers()
    {
        var one = CellSize;
        var inner = RawSize.X - Padding.Across;
        var index = 0;
        var count = Following.Count;
        var perRow = PerRow(inner, one.X);
        var gap = Spread == Spread.Between && perRow > 1 ? (inner - perRow * one.X) / (perRow - 1) : Spacing;
        foreach (var child in Following)
        {
            var (row, column) = (index / perRow, index % perRow);
            var rest = inner - Math.Min(perRow, count - row * perRow) * (one.X + gap) + gap;
            var left = Spread switch
            {
                Spread.Center => rest / 2,
                Spread.End => rest,
                _ => 0,
            };
            Place(
                child,
                Padding.Left + left + column * (one.X + gap),
                Padding.Top + row * (one.Y + RowSpacing),
                one.X,
                one.Y
            );
            index++;
        }
    }
}
