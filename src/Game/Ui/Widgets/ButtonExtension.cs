using Engine;

namespace Game;

/// <summary>Tells a long press from a click and from a double click.</summary>
public sealed class ButtonExtension : Component, IPointed
{
    public float pressDurationTime = 1,
        doubleClickIntervalTime = .5f;
    public bool responseOnceByPress;

    /// <summary>Raised for two quick clicks, while the button is held long, and for a click that stays alone.</summary>
    public readonly Signal onDoubleClick = new(),
        onPress = new(),
        onClick = new();

    [NonSerialized]
    bool isDown,
        isPress;

    [NonSerialized]
    float downTime,
        clickIntervalTime;

    [NonSerialized]
    int clickTimes;

    /// <summary>
    /// Tells whether the press has lasted long enough to be no click. The button's own handler may still ask.
    /// </summary>
    public bool IsLongPress => isPress;

    void IPointed.Down(Pointer pointer)
    {
        isDown = true;
        downTime = 0;
    }

    void IPointed.Up(Pointer pointer) => isDown = false;

    void IPointed.Exit(Pointer pointer)
    {
        isDown = false;
        isPress = false;
    }

    // The click that ends a long press does not count.
    void IPointed.Click(Pointer pointer)
    {
        if (isPress)
            isPress = false;
        else
            clickTimes++;
    }

    protected override void Frame()
    {
        if (isDown)
        {
            if (responseOnceByPress && isPress)
                return;
            downTime += Clock.Delta;
            if (downTime > pressDurationTime)
            {
                isPress = true;
                onPress.Raise();
            }
        }
        if (clickTimes == 0)
            return;
        clickIntervalTime += Clock.Delta;
        if (clickIntervalTime < doubleClickIntervalTime)
            return;
        var times = clickTimes;
        clickTimes = 0;
        clickIntervalTime = 0;
        (times == 1 ? onClick : onDoubleClick).Raise();
    }
}
