namespace Engine;

/// <summary>
/// What happens to the window. Whoever must save or pause listens here; the window's loop tells, and so do tests.
/// </summary>
public sealed class Application : Single<Application>
{
    /// <summary>Tells true when the window comes to the front, false when it leaves it.</summary>
    public readonly Signal<bool> FocusChanged = new();

    /// <summary>Tells true when the window is minimised, false when it is restored.</summary>
    public readonly Signal<bool> Paused = new();

    /// <summary>Raised once before the game ends: the last chance to save.</summary>
    public readonly Signal Quitting = new();

    /// <summary>Whether the window is in front.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>Whether the window is minimised.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>The window or a button has asked the game to end: the loop stops after this frame.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Tells the game that its window has come to the front, or has left it.</summary>
    public void Focus(bool focused)
    {
        if (HasFocus == focused)
            return;
        HasFocus = focused;
        FocusChanged.Raise(focused);
    }

    /// <summary>
    /// Tells the game that its window was minimised or restored. Minimising takes the focus first; restoring gives it
    /// back last.
    /// </summary>
    public void Pause(bool paused)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
        if (paused)
            Focus(false);
        Paused.Raise(paused);
        if (!paused)
            Focus(true);
    }

    /// <summary>Has everybody save; then the process may end.</summary>
    public void Quit()
    {
        if (IsOver)
            return;
        IsOver = true;
        Quitting.Raise();
        Preferences.Instance.Close();
    }
}
