using System.Numerics;

namespace Engine;

// The ribbon behind something that flies. Empty each time its object is shown.
public sealed class Trail : ShownComponent
{
    [NonSerialized]
    Ribbon? ribbon;

    [NonSerialized]
    double shownAt;

    public float Width = .5f,
        Life = .25f;
    public float Delay; // seconds after the launch
    public Vector3 Colour = Vector3.One,
        Offset;

    protected override void Enabled()
    {
        base.Enabled();
        ribbon?.Clear();
        shownAt = Clock.GameTime;
    }

    public override void Show(Stage stage)
    {
        if (Clock.GameTime - shownAt < Delay)
            return;
        ribbon ??= new Ribbon();
        ribbon.Width = Width * Object.Scale.X;
        ribbon.Life = Life;
        ribbon.Colour = Colour;
        var head = Object.Position + Offset;
        ribbon.Advance(head, Clock.Delta);
        ribbon.Show(stage, head);
    }
}
