using Engine;

namespace Game;

/// <summary>The cell of a hero or of a skin: its picture, its marks and the button that puts it in use.</summary>
public abstract class HeroCell : Component
{
    public Picture iconImage;

    /// <summary>The marks for chosen and locked, the button that puts it in use, and the mark for in use.</summary>
    public Element selectGo,
        lockedGo,
        useBtnGo,
        useHintGo;

    /// <summary>The hero page that lists this cell.</summary>
    [NonSerialized]
    protected UIHeroPanel m_Panel;

    /// <summary>The command that puts it in use.</summary>
    [field: NonSerialized]
    protected Claim claim => field ??= new(this);

    /// <summary>Shows an item's picture, grey while it is locked.</summary>
    protected void Show(int itemId, bool isUnLocked, bool isInUse)
    {
        iconImage.Sprite = Config._itemConfig.IconOf(itemId);
        iconImage.Grey = !isUnLocked;
        lockedGo.Shown = !isUnLocked;
        useHintGo.Shown = isInUse;
    }
}
