using Engine;

namespace Game;

/// <summary>Hides or destroys its object <c>dieTime</c> seconds after it was shown.</summary>
public sealed class DieTimer : Component
{
    /// <summary>
    /// Whether the object is hidden instead of destroyed, and whether real time counts instead of game time.
    /// </summary>
    public bool isHide,
        isIgnoreTimeScale;

    /// <summary>The seconds that the object lives.</summary>
    public float dieTime = 1;

    float _curTime;

    protected override void Enabled() => _curTime = 0;

    protected override void Frame()
    {
        if (_curTime < dieTime)
            _curTime += isIgnoreTimeScale ? Clock.RealDelta : Clock.Delta;
        else if (isHide)
            Object.Hide();
        else
            Object.Destroy();
    }
}
