using Engine;

namespace Game;

/// <summary>Lists of like cells, all copies of one hidden template.</summary>
public static class CellList
{
    /// <summary>
    /// Shows a cell for each item, in their order: copies of a hidden template, made when needed and used again.
    /// </summary>
    public static void Fill<T, TItem>(this List<T> cells, T template, IEnumerable<TItem> items, Action<T, TItem> fill)
        where T : Component
    {
        template.Object.Hide();
        var count = 0;
        foreach (var item in items)
        {
            if (count == cells.Count)
                cells.Add(template.Object.Clone(template.Parent).Get<T>()!);
            var cell = cells[count++];
            cell.Object.Show();
            fill(cell, item);
        }
        for (var i = count; i < cells.Count; i++)
            cells[i].Object.Hide();
    }

    /// <summary>Makes and shows so many copies of a hidden cell.</summary>
    public static List<T> Copies<T>(T template, Element parent, int count)
        where T : Component
    {
        template.Object.Hide();
        var copies = new List<T>();
        for (var i = 0; i < count; i++)
        {
            var copy = template.Object.Clone(parent);
            copy.Show();
            copies.Add(copy.Get<T>()!);
        }
        return copies;
    }

    /// <summary>Moves the cells that are meant before all others; they keep their order.</summary>
    public static void Lift<T>(this List<T> cells, Func<T, bool> isMeant)
        where T : Component
    {
        for (var i = cells.Count - 1; i >= 0; i--)
            if (isMeant(cells[i]))
                cells[i].Object.SetFirst();
    }
}
