using Engine;
using Tables;

namespace Game;

/// <summary>What the main screen's widgets and the models tell each other.</summary>
public sealed class EventManager : Single<EventManager>
{
    /// <summary>Tells the top bar which balance to show in its changing place.</summary>
    public readonly Signal<Enums.TopResourcesType> OnTopShowRefreshEvent = new();

    /// <summary>Tells the level page which of its modes to show.</summary>
    public readonly Signal<Enums.LevelPanelType> OnLevelPanelClickEvent = new();

    /// <summary>Has the main window look at its red points and buttons again.</summary>
    public readonly Signal OnMainRedPointRefreshEvent = new();

    /// <summary>Raised when the local save has begun anew.</summary>
    public readonly Signal OnNewSave = new();
}
