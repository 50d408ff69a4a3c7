using Engine;
using Tables;

namespace Game;

// A piece just won, as large as it deserves.
public sealed class GoldEquipmentShowTip : ScreenCycle
{
    public Picture iconImage;

    protected override void OnSetParams(Params param)
    {
        StopRoutines();
        StayOpen(.3f);
        if (param.Getobject() is PropItem item)
            iconImage.Sprite = Config._itemConfig.IconOf(item.itemId);
    }
}
