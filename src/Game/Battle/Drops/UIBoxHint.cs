using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A treasure that lies out of sight, small at the edge of the picture, with an arrow that leads to it.
/// </summary>
public sealed class UIBoxHint : Component
{
    public Element directionTrans = null!;

    /// <summary>Places it, in canvas units about the middle, and turns the arrow by the yaw in the angles' y.</summary>
    public void SetDirection(Vector2 pos, Vector3 eulerAngleVec)
    {
        ((Element)Object).AnchoredPosition = pos;
        directionTrans.Turn = -eulerAngleVec.Y;
    }

    // The overlay lies above the run's dialogs.
    protected override void Frame() => ((Element)Object).Alpha = GameState.IsPlaying ? 1 : 0;
}
