using System.Numerics;
using Engine;

namespace Game;

/// <summary>Light that runs along the ground from its object. Scaling the object along z makes it longer.</summary>
public sealed class Beam : GroundMark
{
    const float GrowTime = 0.08f;

    static readonly Vector3 Core = new(1, 0.98f, 0.94f),
        Rim = new(0.85f, 0.23f, 0.58f);

    /// <summary>The units from its middle line to one edge.</summary>
    public float Width = 1;
    public float Length = 1;

    /// <summary>Adds a hidden beam to an object. It starts there and runs the way that the object faces.</summary>
    public static SceneObject Below(SceneObject owner, float width, float length)
    {
        var beam = new SceneObject("light", owner, active: false);
        beam.Add(new Beam { Width = width, Length = length });
        return beam;
    }

    protected override void Show(Stage stage, float age)
    {
        var half = Length * Object.Scale.Z / 2;
        var wide = Width * MathF.Min(age / GrowTime, 1) * (1 + 0.08f * MathF.Sin(age * 40));
        var place = Object.Position.Flat() + Object.Forward * half;
        Lane(wide * 1.15f, Rim, alpha: 0.95f, light: 0.1f);
        Lane(wide * 0.6f, Core, alpha: 1, light: 0.4f);

        void Lane(float width, Vector3 colour, float alpha, float light) =>
            stage.Add(
                new Zone
                {
                    Shape = ZoneShape.Lane,
                    Place = place,
                    Width = width,
                    Length = half,
                    Yaw = Object.Yaw,
                    Progress = 1,
                    Time = age * 4,
                    Colour = colour,
                    Harms = true,
                    Alpha = alpha,
                    Light = light,
                }
            );
    }
}
