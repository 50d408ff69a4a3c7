using System.Numerics;

namespace Engine;

// A flat shape on the ground at the place of its object: the warning before a blow, a ring under somebody.
public sealed class Marking : ShownComponent
{
    public ZoneShape Shape;
    public float Width = 1, Length;    // radius, or half sizes of a lane
    public float Progress;             // 0..1, how far the charge has grown
    public float Spread = .15f, Dashes;
    public float Alpha = 1;
    public Vector3 Colour = new(1, .17f, .25f);

    public override void Show(Stage stage) => stage.Add(new Zone
    {
        Shape = Shape, Place = Object.Position, Yaw = Object.Yaw, Width = Width * Object.Scale.X, Length = Length * Object.Scale.Z,
        Progress = Progress, Spread = Spread, Dashes = Dashes, Alpha = Alpha, Colour = Colour, Time = (float)Clock.GameTime,
    });
}
