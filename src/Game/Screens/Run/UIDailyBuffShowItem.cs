using Engine;

namespace Game;

// One of the day's two modifiers.
public class UIDailyBuffShowItem : Component
{
    public Picture loadImage,
        iconImage;

    public virtual void InitData(int entryId)
    {
        var row = Config._itemConfig.GetInfo(entryId);
        loadImage.Sprite = row?.loadSpName ?? "";
        iconImage.Sprite = row?.iconName ?? "";
    }
}
