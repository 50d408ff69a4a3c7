using Engine;

namespace Game;

/// <summary>The cell of a hero or of a skin: its picture, its marks and the button that puts it in use.</summary>
public abstract class HeroCell : Component
{
    public Picture iconImage;
    public Element selectGo,
        lockedGo,
        useBtnGo,
        useHintGo;

    [NonSerialized]
    protected UIHeroPanel m_Panel;

    [NonSerialized]
    protected WebRequest request = WebRequest.None;

    protected void Show(int itemId, bool isUnLocked, bool isInUse)
    {
        iconImage.Sprite = Config._itemConfig.IconOf(itemId);
        iconImage.Grey = !isUnLocked;
        lockedGo.Shown = !isUnLocked;
        useHintGo.Shown = isInUse;
    }
}
