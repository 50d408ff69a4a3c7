using Engine;

namespace Game;

/// <summary>Runs something later.</summary>
public static class Delay
{
    /// <summary>Runs an action later, unless its host is hidden first.</summary>
    /// <param name="timeScale">True counts game time, which stands in a pause; false real time.</param>
    public static Routine DelayInvoke(Component host, Action action, float delaySeconds, bool timeScale) =>
        host.After(delaySeconds, action, timeScale ? TimeKind.Game : TimeKind.Real);
}
