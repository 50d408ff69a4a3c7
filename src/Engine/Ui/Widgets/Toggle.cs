namespace Engine;

/// <summary>A switch. Its children named "on" and "off" are shown by its state.</summary>
public class Toggle : Element, IPointed
{
    bool isOn;
    Delegate? handler;

    /// <summary>A switch that is off and takes the pointer.</summary>
    public Toggle() => ReceivesRays = true;

    /// <summary>Tells whether it is on after a change.</summary>
    public event Action<bool>? Changed;

    /// <summary>Its state. Setting it from code tells the listeners too.</summary>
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

    /// <summary>Sets the layout's handler of a change.</summary>
    internal void Bind(Delegate to) => handler = to;

    /// <summary>Shows the child that belongs to its state and hides the other.</summary>
    internal void ShowState()
    {
        foreach (var child in children)
            if (child.Name is "on" or "off")
                child.Shown = child.Name == "on" == isOn;
    }

    void IPointed.Click(Pointer pointer) => IsOn = !IsOn;
}

/// <summary>A bar with a knob that the player drags.</summary>
public class SliderBar : Bar, IPointed, IDragged
{
    const float Knob = 54;
    Delegate? handler;

    /// <summary>A slider that takes the pointer.</summary>
    public SliderBar() => ReceivesRays = true;

    /// <summary>Tells the new value after a change.</summary>
    public event Action<float>? Changed;

    /// <summary>Where the knob stands, from 0 to 1. Setting it from code tells the listeners too.</summary>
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

    /// <summary>Sets the layout's handler of a change.</summary>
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
