using Engine;

namespace Game;

/// <summary>The surprise box dialog's list of all bargain boxes, with their prices.</summary>
public sealed class THBoxTip : Component
{
    public List<Label> priceTextList;

    protected override void Enabled()
    {
        foreach (var (tier, label) in priceTextList.Index())
            label.Text = Offers.Price(SurpriseBoxDlg.FirstTier + tier);
    }

    public void OnBtnTHBoxTipClick(string button)
    {
        if (button == "CloseBtn")
            Object.Hide();
    }
}
