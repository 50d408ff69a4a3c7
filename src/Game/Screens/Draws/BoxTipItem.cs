using Engine;
using Tables;

namespace Game;

/// <summary>One thing that a box may hold.</summary>
public sealed class BoxTipItem : Component
{
    public Picture icon,
        BG,
        biankuang; // the item's frame
    public Label numText,
        probability;

    /// <summary>Shows an item with its number and, if it has one, its chance.</summary>
    public void Init(SurprisedBoxHave content)
    {
        ShopSteps.ShowItem(content.id, icon, BG, biankuang);
        numText.Text = Common.ConvertIntToString(content.num);
        probability.Shown = content.probability > 0;
        probability.Text = $"{content.probability}%";
    }
}
