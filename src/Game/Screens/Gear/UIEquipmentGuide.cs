using Engine;

namespace Game;

/// <summary>Marks a cell of equipment for a guide. No guide uses the mark, so it keeps nothing.</summary>
public sealed class UIEquipmentGuide : Component
{
    public void InitData(int id) { }
}
