using Engine;

namespace Game;

// A weapon and its damage.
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
