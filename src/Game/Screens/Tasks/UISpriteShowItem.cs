using Engine;
using static Tables.Enums;

namespace Game;

// A thing on its plate.
public sealed class UISpriteShowItem : Component
{
    public Picture loadImage,
        iconImage,
        frameImage;

    public void InitData(string icon, string load, string frame)
    {
        iconImage.Sprite = icon;
        loadImage.Sprite = load;
        frameImage.Sprite = frame;
        frameImage.Shown = frame != "";
    }
}
