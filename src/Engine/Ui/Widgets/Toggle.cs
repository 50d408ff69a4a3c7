namespace Engine;

// On or off. Children named "on" and "off" show with it. Setting it from code tells the listeners too.
public class Toggle : Element, IPointed
{
    bool isOn;
    Delegate? handler;

    public Toggle() => ReceivesRays = true;

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            ShowState();
            if (handler is { } call)
                World.Current.Call(() => Button.Invoke(call, isOn));
            if (Changed is { } all)
                World.Current.Call(() => all(isOn));
        }
    }

    internal void Bind(Delegate to) => handler = to;

    internal void ShowState()
    {
        foreach (var child in children)
            if (child.Name is "on" or "off")
                child.Shown = child.Name == "on" == isOn;
    }

    void IPointed.Click(Pointer pointer) => IsOn = !IsOn;
}

// A value from 0 to 1 under the thumb. Setting it from code tells the listeners too.
public class SliderBar : Bar, IPointed, IDragged
{
    const float Knob = 54;
    Delegate? handler;

    public SliderBar() => ReceivesRays = true;

    public event Action<float>? Changed;

    public float Value
    {
        get => Fill;
        set
        {
            var before = Fill;
            Fill = value;
            if (Fill == before)
                return;
            if (handler is { } call)
                World.Current.Call(() => Button.Invoke(call, Fill));
            if (Changed is { } all)
                World.Current.Call(() => all(Fill));
        }
    }

    internal void Bind(Delegate to) => handler = to;

    void Follow(Pointer pointer) => Value = (FromScreen(pointer.Point).X - Box.Min.X) / Width;

    void IPointed.Down(Pointer pointer) => Follow(pointer);

    void IDragged.Drag(Pointer pointer) => Follow(pointer);

    protected internal override void Draw(Canvas canvas)
    {
        base.Draw(canvas);
        canvas.Skin(
            Ui.Current.Skin("plate white r27 lip6")!,
            RawSize.X * Fill - Knob / 2,
            (RawSize.Y - Knob) / 2,
            Knob,
            Knob
        );
    }
}
