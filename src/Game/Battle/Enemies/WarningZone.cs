using System.Numerics;
using Engine;

namespace Game;

/// <summary>Red ground that shows where a blow will fall. It fills up, and the blow comes when it is full.</summary>
public sealed class WarningZone : GroundMark
{
    /// <summary>The colour of everything that warns of harm.</summary>
    public static readonly Vector3 Red = new(1, 0.17f, 0.25f);

    /// <summary>Whether it is a disc or a lane.</summary>
    public ZoneShape Shape;

    /// <summary>The radius of a disc, or half the width of a lane, in units.</summary>
    public float Width = 1;

    /// <summary>The whole length of a lane, in units.</summary>
    public float Length;

    public float Seconds = 1;

    /// <summary>Adds a hidden zone to an object. A lane begins at the object and runs the way that it faces.</summary>
    public static SceneObject Below(SceneObject owner, ZoneShape shape, float width, float length, float seconds)
    {
        var zone = new SceneObject("warning", owner, active: false);
        zone.Add(
            new WarningZone
            {
                Shape = shape,
                Width = width,
                Length = length,
                Seconds = seconds,
            }
        );
        return zone;
    }

    protected override void Show(Stage stage, float age)
    {
        var half = Length / 2;
        stage.Add(
            new Zone
            {
                Shape = Shape,
                Place = Object.Position.Flat() + Object.Forward.Flat() * half,
                Width = Width,
                Length = half,
                Yaw = Object.Yaw,
                Progress = Math.Clamp(age / Seconds, 0, 1),
                Time = age,
                Colour = Red,
                Harms = true,
                Alpha = (Width > 10 ? 0.75f : 1) * Math.Clamp(age / 0.08f, 0, 1),
            }
        );
    }
}
