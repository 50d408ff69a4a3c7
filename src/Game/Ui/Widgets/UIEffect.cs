using Engine;

namespace Game;

/// <summary>Numbers and bars that count up to their new value in steps, in real time.</summary>
public static class UIEffect
{
    /// <summary>Counts a label up in steps so many seconds apart. An empty label begins at 0.</summary>
    public static Routine ShowCoin(
        Component host,
        Label text,
        int lastValue,
        int targetValue,
        int steps,
        float seconds
    ) =>
        host.Start(
            Count(
                text.Text == "" ? 0 : lastValue,
                targetValue,
                steps,
                seconds,
                value => text.Text = Common.ConvertIntToString((int)value)
            )
        );

    /// <summary>Moves a bar from one value to another, out of a total, in steps so many seconds apart.</summary>
    public static Routine ShowFill(
        Component host,
        Picture image,
        float lastValue,
        float targetValue,
        float total,
        int steps,
        float seconds
    ) => host.Start(Count(lastValue, targetValue, steps, seconds, value => image.Fill = value / total));

    static IEnumerator<Wait> Count(float from, float to, int steps, float seconds, Action<float> show)
    {
        for (var i = 1; i <= steps; i++)
        {
            show(from + (to - from) * i / steps);
            yield return Wait.Real(seconds);
        }
        show(to);
    }
}
