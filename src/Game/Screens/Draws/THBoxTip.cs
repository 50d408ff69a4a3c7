using Engine;
using Tables;

namespace Game;

/// <summary>The surprise box dialog's list of all bargain boxes, with their prices.</summary>
public sealed class THBoxTip : Component
{
    public List<Label> priceTextList;

    protected override void Enabled()
    {
        foreach (var (tier, label) in priceTextList.Index())
            label.Text = Offers.Price(FixedPayIds.FirstBargain + tier);
    }

    public void OnBtnTHBoxTipClick(string button)
    {
        if (button == "CloseBtn")
            Object.Hide();
    }
}
