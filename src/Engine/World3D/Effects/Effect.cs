using System.Numerics;

namespace Engine;

/// <summary>
/// Shows an effect at the place of its object, from its start each time the object is shown. Use it for what must never
/// go missing; the many small effects come from <see cref="Theatre.Play"/>.
/// </summary>
public sealed class Effect : ShownComponent
{
    [NonSerialized]
    double started;

    [NonSerialized]
    int seed;

    /// <summary>The name of its recipe.</summary>
    public string Name = "";

    /// <summary>Its size, mostly a radius in units, before its object's scale.</summary>
    public float Size = 1;

    /// <summary>Replaces the colour that its recipe calls "own".</summary>
    public Vector3? Colour;

    /// <summary>How far from its object it is drawn.</summary>
    public Vector3 Offset;
    public TimeKind Time;

    public float Age => (float)(Clock.TimeOf(Time) - started);

    /// <summary>True when its time is over; an effect without a length never ends.</summary>
    public bool IsOver => Book.Effects.Get(Name).Length is > 0 and var length && Age >= length;

    public void Restart() => started = Clock.TimeOf(Time);

    protected override void Enabled()
    {
        base.Enabled();
        seed = Theatre.Instance.Effects.NextSeed();
        Restart();
    }

    public override void Show(Stage stage)
    {
        if (IsOver)
            return;
        Book.Effects.Get(Name)
            .Show(
                stage,
                new Moment
                {
                    Place = Object.Position + Offset,
                    Yaw = Object.Yaw,
                    Size = Size * Object.Scale.X,
                    Age = Age,
                    Colour = Colour,
                    Seed = seed,
                }
            );
    }
}
