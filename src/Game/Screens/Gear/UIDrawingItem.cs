using Engine;
using Tables;

namespace Game;

/// <summary>Counts the blueprints of one slot.</summary>
public sealed class UIDrawingItem : Component
{
    public Enums.EquipmentType type;
    public Label numText;

    /// <summary>Writes the count anew.</summary>
    public void RefreshNum() => numText.Text = Common.ConvertIntToString(Bag.GetDrawingNumber((int)type));
}
