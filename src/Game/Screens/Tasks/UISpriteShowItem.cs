using Engine;

namespace Game;

/// <summary>A picture on its plate, with or without a frame.</summary>
public sealed class UISpriteShowItem : Component
{
    public Picture loadImage,
        iconImage,
        frameImage;

    /// <summary>Shows a picture on a plate. The frame may be "".</summary>
    public void InitData(string icon, string load, string frame)
    {
        iconImage.Sprite = icon;
        loadImage.Sprite = load;
        frameImage.Sprite = frame;
        frameImage.Shown = frame != "";
    }
}
