using Engine;

namespace Game;

/// <summary>The row of blueprint counters, one for each slot.</summary>
public sealed class UIDrawingGroup : Component
{
    public List<UIDrawingItem> itemList;

    /// <summary>Writes all six counts anew.</summary>
    public void RefreshDrawingInfo()
    {
        foreach (var item in itemList)
            item.RefreshNum();
    }
}
