using Engine;

namespace Game;

/// <summary>
/// Takes all presses while the server is asked, and shows a spinner after a second. Its parameter is the seconds after
/// which it hides itself.
/// </summary>
public sealed class WaitingTip : ScreenCycle
{
    const float ShowAfter = 1,
        DegreesASecond = 360;

    public Element iconTrans;

    [NonSerialized]
    float timeOut = 2,
        showCd;

    [NonSerialized]
    bool isTimeCD; // the time-out runs

    [NonSerialized]
    bool isShowIcon; // the spinner is still to come

    protected override void OnSetParams(Params param) => Restart(param.GetInt());

    protected override void OnNoParams() => Restart(LookDice.Between(3f, 5f));

    void Restart(float seconds)
    {
        timeOut = seconds;
        showCd = 0;
        isTimeCD = true;
        isShowIcon = true;
        iconTrans.Hide();
    }

    protected override void Frame()
    {
        iconTrans.Turn -= DegreesASecond * Clock.RealDelta;
        if (isShowIcon)
        {
            showCd += Clock.RealDelta;
            isShowIcon = showCd <= ShowAfter;
            iconTrans.Shown = !isShowIcon;
        }
        if (!isTimeCD)
            return;
        timeOut -= Clock.RealDelta;
        isTimeCD = timeOut > 0;
        if (!isTimeCD)
            Object.Hide();
    }
}
