using Engine;
using Tables;

namespace Game;

/// <summary>What the main screen's widgets and the models tell each other.</summary>
public sealed class EventManager : Single<EventManager>
{
    public readonly Signal<Enums.TopResourcesType> OnTopShowRefreshEvent = new();
    public readonly Signal<Enums.LevelPanelType> OnLevelPanelClickEvent = new();
    public readonly Signal OnMainRedPointRefreshEvent = new();
}
