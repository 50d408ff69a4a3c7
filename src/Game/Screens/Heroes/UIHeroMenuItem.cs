using Engine;

namespace Game;

/// <summary>A tab of the hero page: heroes or skins.</summary>
public sealed class UIHeroMenuItem : Component
{
    public Element selectGo;

    [NonSerialized]
    int menuId;

    [NonSerialized]
    UIHeroPanel m_Panel;

    /// <summary>Tells the tab which page it opens.</summary>
    public void InitData(int id, UIHeroPanel panel)
    {
        menuId = id;
        m_Panel = panel;
    }

    /// <summary>Lights the tab if that page is its own.</summary>
    public void Select(int page) => selectGo.Shown = page == menuId;

    public void Btn_OnSelectClick() => m_Panel.SelectGroupPanel(menuId);
}
