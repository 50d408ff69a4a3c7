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

    public void InitData(UIChangeLanguagePanel panel) => m_Panel = panel;

    public void OnSelect(LanguageType type) => selectGo.Shown = type == m_Type;

    public void Btn_OnSelectClick() => m_Panel.OnSelectClick(m_Type);
}
