global using static Game.Shown;

namespace Game;

/// <summary>Plain words for what is on the screen.</summary>
public static class Shown
{
    /// <summary>Shows and hides every window, dialog and tip.</summary>
    public static UIMgr Screens => UIMgr.Instance;

    /// <summary>Toasts, flying icons and whatever else lies above all screens.</summary>
    public static UIDynamicEffectMgr Overlay => UIDynamicEffectMgr.Instance;
}
