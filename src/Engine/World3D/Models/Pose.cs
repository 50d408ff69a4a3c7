using System.Numerics;

namespace Engine;

// How a model is shown in one frame. Start from Pose.At and set what differs.
public struct Pose
{
    public Vector3 Place;
    public float Yaw; // degrees, clockwise from above, 0 looks away from the camera
    public float Pitch; // degrees, forwards, about the middle of the body
    public float Scale;
    public float Stretch; // .12 = taller by that share and slimmer by half of it
    public int Clip;
    public float Time; // seconds into the clip
    public Motion? Motion; // a motion of its own, blended, in place of clip and time
    public float Flash; // 0..1, the pale shock of a hit
    public float Dissolve; // 0..1, falls to embers
    public float Ink; // dark edge, 1 for figures, 0 for gems and shots
    public Vector3 Tint; // 1 leaves the colours alone
    public Vector3 Glow; // light of its own on top
    public Vector3? Outline; // only for what matters

    public static Pose At(Vector3 place, float yaw = 180) =>
        new()
        {
            Place = place,
            Yaw = yaw,
            Scale = 1,
            Ink = 1,
            Tint = Vector3.One,
        };
}

public enum Facing
{
    Camera,
    Ground,
    Standing,
}

// A picture of the sprite sheet in the battle.
public struct Sprite
{
    public int Picture;
    public Vector3 Place;
    public float Width,
        Height; // height 0 keeps the picture's shape
    public float Turn; // radians
    public Facing Facing;
    public Vector3 Colour;
    public float Alpha;
    public float Light; // 0 paint, 1 pure light
    public bool Harms; // drawn above all that is the hero's
}

public enum ZoneShape
{
    Disc,
    Lane,
    Sector,
    Ring,
    Wave,
    Orbit,
}

// A flat shape on the ground, drawn by formula: warnings, rings, shock waves.
public struct Zone
{
    public ZoneShape Shape;
    public Vector3 Place; // centre; for a sector its tip
    public float Width,
        Length; // radius, or half sizes of a lane
    public float Yaw; // degrees, where a lane or sector points
    public float Progress; // 0..1, how far the charge has grown; of a ring, how full it is
    public float Spread; // half angle of a sector in degrees; thickness of a ring; sweep of an orbit in radians
    public float Dashes;
    public float Time; // runs chevrons and dashes
    public Vector3 Colour;
    public float Alpha;
    public float Light;
    public bool Harms; // drawn above all that is the hero's
}
