namespace Engine;

/// <summary>The moves that all screens share, in real time: they run in a paused game too.</summary>
public static class Motions
{
    /// <summary>Lets a dialog's panel spring up, and ends any closing that was under way.</summary>
    public static Tween Open(Element panel)
    {
        Tween.KillAll(panel);
        panel.Zoom = .2f;
        return Steps(panel, (1.2f, .2f), (.9f, .1f), (1, .05f));
    }

    /// <summary>Lets a dialog's panel swell and vanish, then calls back.</summary>
    public static Tween Close(Element panel, Action then)
    {
        Tween.KillAll(panel);
        panel.Zoom = 1;
        return Steps(panel, (1.2f, .1f), (0, .1f)).Then(then);
    }

    /// <summary>Scales an element through these sizes, one after the other.</summary>
    public static Tween Steps(Element thing, params ReadOnlySpan<(float Size, float Seconds)> steps)
    {
        var all = Tween.Sequence().On(thing).Real();
        foreach (var (size, seconds) in steps)
            all.Append(Tween.Scale(thing, size, seconds));
        return all;
    }
}
