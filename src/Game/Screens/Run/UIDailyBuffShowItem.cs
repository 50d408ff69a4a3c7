using Engine;

namespace Game;

/// <summary>One of the daily challenge's two rules: its picture and, where there is room, its words.</summary>
public sealed class UIDailyBuffShowItem : Component
{
    public Picture loadImage,
        iconImage;
    public Label? destribe;

    /// <summary>Shows the rule of that entry id.</summary>
    public void InitData(int entryId)
    {
        var row = Config._itemConfig.GetInfo(entryId);
        loadImage.Sprite = row?.loadSpName ?? "";
        iconImage.Sprite = row?.iconName ?? "";
        destribe?.TextId = Config._entryConfig.GetInfo(entryId)?.desId ?? 0;
    }
}
