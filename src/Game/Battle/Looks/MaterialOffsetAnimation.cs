using System.Numerics;
using Engine;

namespace Game;

/// <summary>Scrolls a texture: whoever draws the object shifts its picture by <c>offset</c>.</summary>
public sealed class MaterialOffsetAnimation : Component
{
    public float offsetXspeed,
        offsetYspeed; // texture units a second
    public Vector2 offset;

    protected override void Enabled() => offset = default;

    protected override void Frame() => offset += new Vector2(offsetXspeed, offsetYspeed) * Clock.Delta;
}
