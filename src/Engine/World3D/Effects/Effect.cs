using System.Numerics;

namespace Engine;

// Shows an effect at the place of its object, from the start each time the object is shown.
// For what must never go missing; the many small ones come from Theatre.Play.
public sealed class Effect : ShownComponent
{
    [NonSerialized]
    double started;

    [NonSerialized]
    int seed;

    public string Name = "";
    public float Size = 1;
    public Vector3? Colour;
    public Vector3 Offset;
    public TimeKind Time;

    public float Age => (float)(Clock.TimeOf(Time) - started);

    // True when its time is over; an effect without a length never ends.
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
