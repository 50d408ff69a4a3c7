namespace Engine;

/// <summary>How a tween runs from its start (0) to its end (1). OutQuad is the default.</summary>
public enum Ease
{
    OutQuad,
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InCirc,
    OutCirc,
    InOutCirc,

    // Runs 3 % past its end and comes back.
    OutBack,
}

/// <summary>The formulas behind <see cref="Ease"/>.</summary>
static class Eases
{
    /// <summary>How much of the way is gone after the share <paramref name="t"/> of the time.</summary>
    public static float At(this Ease ease, float t) =>
        ease switch
        {
            Ease.Linear => t,
            Ease.InSine => 1 - MathF.Cos(t * (MathF.PI / 2)),
            Ease.OutSine => MathF.Sin(t * (MathF.PI / 2)),
            Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
            Ease.InQuad => t * t,
            Ease.InOutQuad => t < .5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
            Ease.InCubic => t * t * t,
            Ease.OutCubic => 1 - (1 - t) * (1 - t) * (1 - t),
            Ease.InOutCubic => t < .5f ? 4 * t * t * t : 1 - 4 * (1 - t) * (1 - t) * (1 - t),
            Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
            Ease.OutCirc => MathF.Sqrt(t * (2 - t)),
            Ease.InOutCirc => t < .5f
                ? (1 - MathF.Sqrt(1 - 4 * t * t)) / 2
                : (1 + MathF.Sqrt(1 - 4 * (1 - t) * (1 - t))) / 2,
            Ease.OutBack => 1 + (t - 1) * (t - 1) * (1.9f * (t - 1) + .9f),
            _ => t * (2 - t),
        };
}
