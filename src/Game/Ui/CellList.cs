using Engine;

namespace Game;

public static class CellList
{
    // Shows a cell for each item, in their order: copies of a hidden template, made when needed and used again.
    public static void Fill<T, TItem>(this List<T> cells, T template, IEnumerable<TItem> items, Action<T, TItem> fill) where T : Component
    {
        template.Object.Hide();
        var count = 0;
        foreach (var item in items)
        {
            if (count == cells.Count) cells.Add(template.Object.Clone(template.Parent).Get<T>()!);
            var cell = cells[count++];
            cell.Object.Show();
            fill(cell, item);
        }
        for (var i = count; i < cells.Count; i++) cells[i].Object.Hide();
    }
}
