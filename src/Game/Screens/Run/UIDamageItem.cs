using Engine;

namespace Game;

/// <summary>A weapon and its damage.</summary>
public sealed class UIDamageItem : Component
{
    public Picture iconImage;
    public Label numberText;

    public void InitData(string sprite, int num)
    {
        iconImage.Sprite = sprite;
        numberText.ShowNumber(num);
    }
}
