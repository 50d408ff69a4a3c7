using Engine;
using static Tables.Enums;

namespace Game;

public sealed class UISelectLanguageItem : Component
{
    public LanguageType m_Type;
    public Element selectGo;

    public void OnSelect(LanguageType type) => selectGo.Shown = type == m_Type;

    public void Btn_OnSelectClick() => Object.GetInParents<UIChangeLanguagePanel>()?.OnSelectClick(m_Type);
}
