namespace Engine;

// What happens to the window. Whoever must save or pause listens here; the window's loop tells, and so do tests.
public sealed class Application : Single<Application>
{
    // True when the window comes to the front.
    public event Action<bool>? FocusChanged;

    // True when it is minimised.
    public event Action<bool>? Paused;
    public event Action? Quitting;

    public bool HasFocus { get; private set; } = true;
    public bool IsPaused { get; private set; }

    // Asked to end, by the window or by a button: the loop stops after this frame.
    public bool IsOver { get; private set; }

    public void Focus(bool focused)
    {
        if (HasFocus == focused)
            return;
        HasFocus = focused;
        Tell(FocusChanged, focused);
    }

    // Minimising takes the focus first, restoring gives it back last.
    public void Pause(bool paused)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
        if (paused)
            Focus(false);
        Tell(Paused, paused);
        if (!paused)
            Focus(true);
    }

    // Everybody saves; then the process may end.
    public void Quit()
    {
        if (IsOver)
            return;
        IsOver = true;
        foreach (var listener in Quitting?.GetInvocationList() ?? [])
            World.Current.Call((Action)listener);
        Preferences.Instance.Close();
    }

    // One that fails does not keep the others from saving.
    static void Tell(Action<bool>? listeners, bool value)
    {
        foreach (var listener in listeners?.GetInvocationList() ?? [])
            World.Current.Call(() => ((Action<bool>)listener)(value));
    }
}
