using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Tilts its object about the x axis towards the camera. Each does so at a rhythm of its own, which spreads the work of
/// many.
/// </summary>
public sealed class LookAtCam : Component
{
    float cdTime,
        interival;

    protected override void Enabled()
    {
        interival = LookDice.Between(0.3f, 0.5f);
        cdTime = interival;
    }

    protected override void Frame()
    {
        cdTime += Clock.Delta;
        if (cdTime < interival)
            return;
        cdTime = 0;
        var qua = BezierUtils.Facing(Theatre.Instance.View.Camera.Eye - Object.Position);
        var tilt = new Quaternion(-qua.X, 0, 0, qua.W);
        // Straight ahead of the camera both parts vanish, and there is no tilt to take from them.
        if (tilt.LengthSquared() > 1e-8f)
            Object.Rotation = Quaternion.Normalize(tilt);
    }
}
