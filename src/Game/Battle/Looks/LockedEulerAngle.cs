using System.Numerics;
using Engine;

namespace Game;

/// <summary>Keeps its object turned the same way in the world, whatever its parent does.</summary>
public sealed class LockedEulerAngle : Component
{
    /// <summary>The rotation that is kept, in degrees about x, y and z.</summary>
    public Vector3 targetAngle;

    protected override void Frame()
    {
        var radians = targetAngle * (MathF.PI / 180);
        Object.Rotation = Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }
}
