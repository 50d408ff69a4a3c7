using Engine;
using Tables;

namespace Game;

/// <summary>A box in the list of all bargain boxes. A press shows what is inside.</summary>
public sealed class THBoxTipItem : Component
{
    /// <summary>The box's id.</summary>
    public int index;

    /// <summary>What the bubble with its contents points at.</summary>
    public Element point;

    SurpriseBoxDlg surpriseBoxDlg => Object.GetInParents<SurpriseBoxDlg>()!;

    public void BtnOnClick()
    {
        var box = Config._surprisedBoxConfig.GetInfo(index)!;
        var isBargain = index is >= FixedPayIds.FirstBargain and <= FixedPayIds.LastBargain;
        surpriseBoxDlg.CreateBoxTipItem(isBargain ? box.surprisedBoxHaveToList : box.surprisedBoxRandomList);
        surpriseBoxDlg.ChangeBoxTipPosition2(point, isBargain);
    }
}
