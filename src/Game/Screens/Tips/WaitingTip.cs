using Engine;

namespace Game;

// Keeps the player from pressing while the server is asked. It goes by itself, at the latest when its time is over.
public sealed class WaitingTip : ScreenCycle
{
    const float ShowAfter = 1,
        Speed = 360;

    public Element iconTrans;

    [NonSerialized]
    float timeOut = 2,
        showCd;

    protected override void Enabled() => Restart(LookDice.Between(3f, 5f));

    // Shown again it begins anew.
    protected override void OnSetParams(Params param) => Restart(param.GetInt());

    void Restart(float seconds)
    {
        timeOut = seconds;
        showCd = 0;
        iconTrans.Hide();
    }

    protected override void Frame()
    {
        iconTrans.Turn -= Speed * Clock.RealDelta;
        showCd += Clock.RealDelta;
        if (showCd > ShowAfter)
            iconTrans.Show();
        timeOut -= Clock.RealDelta;
        if (timeOut <= 0)
            Object.Hide();
    }
}
