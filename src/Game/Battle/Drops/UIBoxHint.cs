using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A treasure that lies out of sight, small at the edge of the picture, with an arrow that leads to it.
/// </summary>
public sealed class UIBoxHint : Component
{
    // How far from the middle it may be drawn: beyond lie the HUD's bar, Pause and the buttons of the right edge.
    static readonly Vector2 hudCorner = new(205, 455);

    public Element badge = null!,
        directionTrans = null!;

    /// <summary>Places it, in canvas units about the middle, and turns the arrow by the yaw in the angles' y.</summary>
    public void SetDirection(Vector2 pos, Vector3 eulerAngleVec)
    {
        ((Element)Object).AnchoredPosition = pos;
        badge.AnchoredPosition = Vector2.Min(pos, hudCorner) - pos;
        directionTrans.Turn = -eulerAngleVec.Y;
    }

    // The overlay lies above the run's dialogs.
    protected override void Frame() => ((Element)Object).Alpha = GameState.IsPlaying ? 1 : 0;
}
