using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>One language to choose.</summary>
public sealed class UISelectLanguageItem : Component
{
    public LanguageType m_Type;
    public Element selectGo;

    [NonSerialized]
    UIChangeLanguagePanel m_Panel;

    /// <summary>Tells the row which panel hears of its press.</summary>
    public void InitData(UIChangeLanguagePanel panel) => m_Panel = panel;

    /// <summary>Ticks the row if that language is its own.</summary>
    public void OnSelect(LanguageType type) => selectGo.Shown = type == m_Type;

    public void Btn_OnSelectClick() => m_Panel.OnSelectClick(m_Type);
}
