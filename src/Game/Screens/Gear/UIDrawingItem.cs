using Engine;
using Tables;

namespace Game;

// How many blueprints there are for a slot.
public sealed class UIDrawingItem : Component
{
    public Enums.EquipmentType type;
    public Label numText;

    public void RefreshNum() => numText.Text = Common.ConvertIntToString(Bag.GetDrawingNumber((int)type));
}
