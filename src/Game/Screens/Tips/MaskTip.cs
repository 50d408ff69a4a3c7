using Engine;

namespace Game;

/// <summary>An invisible cover that takes all presses for a moment and then hides itself.</summary>
public sealed class MaskTip : ScreenCycle
{
    [NonSerialized]
    float timeOut;

    protected override void Enabled() => timeOut = LookDice.Between(1.5f, 2f);

    protected override void Frame()
    {
        timeOut -= Clock.RealDelta;
        if (timeOut <= 0)
            Object.Hide();
    }
}
