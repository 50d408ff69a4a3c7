using Engine;
using static Tables.Enums;

namespace Game;

// From another mode back to the chapters, as the battle tab does.
public sealed class UILevelBack : Component
{
    public void Btn_OnBackClick() => EventManager.Instance.OnLevelPanelClickEvent.Raise(LevelPanelType.Normal);
}
