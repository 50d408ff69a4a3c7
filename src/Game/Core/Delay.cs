using Engine;

namespace Game;

public static class Delay
{
    // On game time, which stands in a pause, or on real time. Dies with its host's showing.
    public static Routine DelayInvoke(Component host, Action action, float delaySeconds, bool timeScale) =>
        host.After(delaySeconds, action, timeScale ? TimeKind.Game : TimeKind.Real);
}
