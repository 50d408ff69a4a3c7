using Engine;
using Tables;

namespace Game;

// The piece that the next run may be tried with.
public sealed class TryEquipmentTip : ScreenCycle
{
    public UIAwardItem awardItem;

    protected override void OnSetParams(Params param)
    {
        awardItem.InitDataShow(param.GetInt());
        awardItem.numberText.Hide();
    }
}
