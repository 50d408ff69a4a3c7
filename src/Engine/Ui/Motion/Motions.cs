namespace Engine;

// The moves that all screens share, in real time: they run in a paused game too.
public static class Motions
{
    // A dialog springs up; whatever closed it before is over.
    public static Tween Open(Element panel)
    {
        Tween.KillAll(panel);
        panel.Zoom = .2f;
        return Steps(panel, (1.2f, .2f), (.9f, .1f), (1, .05f));
    }

    // It swells and is gone; then comes what hides the screen.
    public static Tween Close(Element panel, Action then)
    {
        Tween.KillAll(panel);
        panel.Zoom = 1;
        return Steps(panel, (1.2f, .1f), (0, .1f)).Then(then);
    }

    // Scales through the given sizes, one after the other.
    public static Tween Steps(Element thing, params ReadOnlySpan<(float Size, float Seconds)> steps)
    {
        var all = Tween.Sequence().On(thing).Real();
        foreach (var (size, seconds) in steps)
            all.Append(Tween.Scale(thing, size, seconds));
        return all;
    }
}
