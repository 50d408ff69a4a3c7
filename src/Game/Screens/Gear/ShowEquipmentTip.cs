using Engine;
using Tables;

namespace Game;

// A piece as it comes, whether one is owned or not.
public sealed class ShowEquipmentTip : EquipmentSheet
{
    protected override void OnSetParams(Params param)
    {
        if (Config.GetInfo(param.GetInt()) is { } row)
            ShowPiece(row, 1);
        else
            Object.Hide();
    }
}
