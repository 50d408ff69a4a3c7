namespace Engine;

// What happens to the window. Whoever must save or pause listens here; the window's loop tells, and so do tests.
public sealed class Application : Single<Application>
{
    // True when the window comes to the front.
    public readonly Signal<bool> FocusChanged = new();

    // True when it is minimised.
    public readonly Signal<bool> Paused = new();
    public readonly Signal Quitting = new();

    public bool HasFocus { get; private set; } = true;
    public bool IsPaused { get; private set; }

    // Asked to end, by the window or by a button: the loop stops after this frame.
    public bool IsOver { get; private set; }

    public void Focus(bool focused)
    {
        if (HasFocus == focused)
            return;
        HasFocus = focused;
        FocusChanged.Raise(focused);
    }

    // Minimising takes the focus first, restoring gives it back last.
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

    // Everybody saves; then the process may end.
    public void Quit()
    {
        if (IsOver)
            return;
        IsOver = true;
        Quitting.Raise();
        Preferences.Instance.Close();
    }
}
