using Engine;

namespace Game;

/// <summary>Hides or destroys its object <c>dieTime</c> seconds after it was shown.</summary>
public sealed class DieTimer : Component
{
    public bool isHide,
        isIgnoreTimeScale;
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
