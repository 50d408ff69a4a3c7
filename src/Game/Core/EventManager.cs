using Engine;
using Tables;

namespace Game;

// What the main screen's widgets and the models tell each other.
public sealed class EventManager : Single<EventManager>
{
    public Action<Enums.TopResourcesType>? OnTopShowRefreshEvent;
    public Action<Enums.LevelPanelType>? OnLevelPanelClickEvent;
    public Action? OnMainRedPointRefreshEvent;
}
