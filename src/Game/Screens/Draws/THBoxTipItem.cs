using Engine;
using Tables;

namespace Game;

// A bargain box in the list of all of them.
public sealed class THBoxTipItem : Component
{
    public Label priceText;
    public Picture icon;

    [NonSerialized]
    int index;

    [NonSerialized]
    SurpriseBoxDlg? surpriseBoxDlg;

    public void Init(int boxId, string sprite, SurpriseBoxDlg dialog)
    {
        index = boxId;
        surpriseBoxDlg = dialog;
        icon.Sprite = sprite;
        priceText.Text = Offers.Price(boxId);
    }

    public void BtnOnClick() =>
        surpriseBoxDlg!.CreateBoxTipItem(
            Config._surprisedBoxConfig.GetInfo(index)?.surprisedBoxHaveToList ?? [],
            isBargain: true
        );
}
