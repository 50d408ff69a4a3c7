using System.Numerics;

namespace Engine;

/// <summary>How a model is shown in one frame. Start from Pose.At and set what differs.</summary>
public struct Pose
{
    /// <summary>Where it stands.</summary>
    public Vector3 Place;

    /// <summary>Its turn about the vertical in degrees, clockwise from above; 0 looks away from the camera.</summary>
    public float Yaw;

    /// <summary>How far it is tipped forwards about the middle of its body, in degrees.</summary>
    public float Pitch;

    /// <summary>The factor on its size.</summary>
    public float Scale;

    /// <summary>The share by which it is taller; it gets slimmer by half of that.</summary>
    public float Stretch;

    /// <summary>The index of its clip in the model.</summary>
    public int Clip;

    /// <summary>The seconds since that clip began.</summary>
    public float Time;

    /// <summary>A blended motion, which counts in place of clip and time.</summary>
    public Motion? Motion;

    /// <summary>How pale it is from a hit, from 0 to 1.</summary>
    public float Flash;

    /// <summary>How far it has fallen to embers, from 0 to 1.</summary>
    public float Dissolve;

    /// <summary>How dark its edges are shaded: 1 for figures, 0 for gems and shots.</summary>
    public float Ink;

    /// <summary>The factor on its colours; 1 leaves them as they are.</summary>
    public Vector3 Tint;

    /// <summary>The light of its own that is added to its colours.</summary>
    public Vector3 Glow;

    /// <summary>The colour of its outline; null leaves that to the stage.</summary>
    public Vector3? Outline;

    /// <summary>A plain pose at a place, which by default faces the camera.</summary>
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

/// <summary>How a sprite is turned: to the camera, flat on the ground, or upright on its lower edge.</summary>
public enum Facing
{
    Camera,
    Ground,
    Standing,
}

/// <summary>A picture of the sprite sheet in the battle.</summary>
public struct Sprite
{
    /// <summary>Its index in the sprite sheet.</summary>
    public int Picture;

    /// <summary>Its middle; for a standing sprite, the middle of its lower edge.</summary>
    public Vector3 Place;

    /// <summary>Its size in units. A height of 0 keeps the picture's shape.</summary>
    public float Width,
        Height;

    /// <summary>Its turn within its own plane, in radians.</summary>
    public float Turn;

    /// <summary>How that plane stands.</summary>
    public Facing Facing;

    /// <summary>The factor on the picture's colours.</summary>
    public Vector3 Colour;

    /// <summary>Its opacity, from 0 to 1.</summary>
    public float Alpha;

    /// <summary>How it mixes with what is behind it: 0 covers like paint, 1 only adds light.</summary>
    public float Light;

    /// <summary>True for the enemies' sprites, which are drawn above all of the hero's.</summary>
    public bool Harms;
}

/// <summary>The shapes that a <see cref="Zone"/> can have.</summary>
public enum ZoneShape
{
    Disc,
    Lane,
    Sector,
    Ring,
    Wave,
    Orbit,
}

/// <summary>A flat shape on the ground, drawn by formula: warnings, rings, shock waves.</summary>
public struct Zone
{
    /// <summary>Its shape.</summary>
    public ZoneShape Shape;

    /// <summary>Its middle; for a sector, its tip.</summary>
    public Vector3 Place;

    /// <summary>Its radius in units; for a lane, half its width and half its length.</summary>
    public float Width,
        Length;

    /// <summary>Where a lane or a sector points, in degrees.</summary>
    public float Yaw;

    /// <summary>How far a warning has filled, or how full a ring is, from 0 to 1.</summary>
    public float Progress;

    /// <summary>
    /// For a sector half its angle in degrees, for a ring its thickness, and for an orbit its sweep in radians.
    /// </summary>
    public float Spread;

    /// <summary>Into how many dashes a ring is broken; 0 leaves it whole.</summary>
    public float Dashes;

    /// <summary>The seconds by which its chevrons and dashes have moved on.</summary>
    public float Time;

    /// <summary>Its colour.</summary>
    public Vector3 Colour;

    /// <summary>Its opacity, from 0 to 1.</summary>
    public float Alpha;

    /// <summary>How it mixes with the ground: 0 covers like paint, 1 only adds light.</summary>
    public float Light;

    /// <summary>True for the enemies' zones, which are drawn above all of the hero's.</summary>
    public bool Harms;
}
