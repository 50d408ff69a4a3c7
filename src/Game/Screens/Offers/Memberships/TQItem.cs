using Engine;

namespace Game;

/// <summary>An item of a VIP level's reward or pack.</summary>
public sealed class TQItem : Component
{
    /// <summary>The item's plate, picture and frame.</summary>
    public Picture BG,
        icon,
        biankuang;
    public Label num;

    /// <summary>Shows so many of an item.</summary>
    public void Init(int id, int number)
    {
        var item = Config._itemConfig.GetInfo(id)!;
        BG.Sprite = item.loadSpName;
        icon.Sprite = item.iconName;
        biankuang.Sprite = item.frameName;
        num.ShowNumber(number);
    }
}
