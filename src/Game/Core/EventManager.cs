using Engine;
using Tables;

namespace Game;

// What the main screen's widgets and the models tell each other.
public sealed class EventManager : Single<EventManager>
{
    public readonly Signal<Enums.TopResourcesType> OnTopShowRefreshEvent = new();
    public readonly Signal<Enums.LevelPanelType> OnLevelPanelClickEvent = new();
    public readonly Signal OnMainRedPointRefreshEvent = new();
}
