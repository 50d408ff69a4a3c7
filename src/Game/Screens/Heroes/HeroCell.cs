using Engine;

namespace Game;

// What the cells of heroes and of skins have in common.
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

    protected void Show(int itemId, bool isUnLocked, bool isWorn, bool isInUse)
    {
        iconImage.Sprite = Config._itemConfig.IconOf(itemId);
        iconImage.Grey = lockedGo.Shown = !isUnLocked;
        selectGo.Shown = isWorn;
        useHintGo.Shown = isInUse;
        useBtnGo.Hide();
    }
}
