using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>The button that leads from another mode back to the chapters, as the battle tab does.</summary>
public sealed class UILevelBack : Component
{
    public void Btn_OnBackClick() => EventManager.Instance.OnLevelPanelClickEvent.Raise(LevelPanelType.Normal);
}
