namespace Game;

// A tip at the start of a run: time stands under it, and closing it brings the next one.
public abstract class StartEventTip : ScreenCycle
{
    protected override void Enabled() => Halts.Instance.Begin(this, play: false);

    protected override void Disabled()
    {
        Halts.Instance.End(this);
        if (!Director.IsOver)
            Run.DequeueEvent();
    }

    public void Hide() => Object.Hide();
}
