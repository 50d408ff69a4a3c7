using Engine;
using Tables;

namespace Game;

// One thing that a box may hold.
public sealed class BoxTipItem : Component
{
    public Picture icon,
        BG;
    public Label numText,
        probability;

    public void Init(SurprisedBoxHave content)
    {
        if (ShopSteps.Item(content.id) is { } item)
        {
            icon.Sprite = item.iconName;
            BG.Sprite = item.loadSpName;
        }
        numText.Text = Common.ConvertIntToString(content.num);
        probability.Shown = content.probability > 0;
        probability.Text = $"{content.probability}%";
    }
}
