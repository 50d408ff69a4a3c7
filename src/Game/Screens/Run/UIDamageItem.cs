using Engine;

namespace Game;

/// <summary>A weapon and its damage.</summary>
public sealed class UIDamageItem : Component
{
    /// <summary>The weapon's picture. The template's own stands for damage that no weapon did.</summary>
    public Picture iconImage;
    public Label numberText;

    /// <summary>Shows a picture and the damage in HP.</summary>
    public void InitData(string sprite, int num)
    {
        iconImage.Sprite = sprite;
        numberText.ShowNumber(num);
    }
}
