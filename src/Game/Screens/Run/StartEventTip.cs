namespace Game;

/// <summary>A tip at the start of a run: time stands under it, and closing it brings the next one.</summary>
public abstract class StartEventTip : RunScreen
{
    protected override Halt Holds => Halt.Time;

    protected override void Disabled()
    {
        base.Disabled();
        if (!Director.IsOver)
            Run.DequeueEvent();
    }

    /// <summary>Closes the tip, which brings the next one.</summary>
    public void Hide() => Object.Hide();
}
