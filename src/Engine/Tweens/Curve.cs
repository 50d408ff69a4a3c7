namespace Engine;

/// <summary>
/// A smooth line through given keys. It never swings beyond them, and is flat before the first and after the last.
/// </summary>
public sealed class Curve
{
    readonly (float At, float Value)[] keys;
    readonly float[] slopes;

    /// <summary>Makes the curve from keys that rise in <c>At</c>.</summary>
    public Curve(params (float At, float Value)[] keys)
    {
        this.keys = keys;
        slopes = new float[keys.Length];
        if (keys.Length < 2)
            return;
        for (var i = 1; i < keys.Length - 1; i++)
        {
            float before = Slope(i - 1),
                after = Slope(i);
            slopes[i] = before * after <= 0 ? 0 : 2 * before * after / (before + after);
        }
        slopes[0] = End(Slope(0), slopes[1]);
        slopes[^1] = End(Slope(keys.Length - 2), slopes[^2]);
        if (keys.Length == 2)
        {
            slopes[1] = Slope(0);
            slopes[0] = slopes[1];
        }
    }

    float Slope(int i) => (keys[i + 1].Value - keys[i].Value) / (keys[i + 1].At - keys[i].At);

    static float End(float slope, float next) => (2 * slope - next) * slope > 0 ? 2 * slope - next : 0;

    /// <summary>The curve's value at this point.</summary>
    public float At(float at)
    {
        if (at <= keys[0].At)
            return keys[0].Value;
        if (at >= keys[^1].At)
            return keys[^1].Value;
        var i = 0;
        while (at >= keys[i + 1].At)
            i++;
        float span = keys[i + 1].At - keys[i].At,
            t = (at - keys[i].At) / span,
            t2 = t * t,
            t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * keys[i].Value
            + (t3 - 2 * t2 + t) * span * slopes[i]
            + (3 * t2 - 2 * t3) * keys[i + 1].Value
            + (t3 - t2) * span * slopes[i + 1];
    }
}
