using System.Numerics;

namespace Engine;

/// <summary>The ribbon behind something that flies. It begins empty each time its object is shown.</summary>
public sealed class Trail : ShownComponent
{
    [NonSerialized]
    Ribbon? ribbon;

    [NonSerialized]
    double shownAt;

    /// <summary>Its width in units at the head, and the seconds over which it fades.</summary>
    public float Width = .5f,
        Life = .25f;

    /// <summary>The seconds after the showing at which it begins.</summary>
    public float Delay;

    /// <summary>Its colour, and how far from its object its head is.</summary>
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
