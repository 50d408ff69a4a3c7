using Engine;

namespace Game;

/// <summary>One reward of a group of places in the ranking.</summary>
public sealed class RewardItem2 : Component
{
    public Label rewardNum;
    public Picture icon,
        BG,
        biankuang; // the item's frame

    /// <summary>Shows so many of an item.</summary>
    public void Init(int number, int id)
    {
        rewardNum.Text = $"x{Common.ConvertIntToString(number)}";
        ShopSteps.ShowItem(id, icon, BG, biankuang);
    }
}
