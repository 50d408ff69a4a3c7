using System.Numerics;
using Engine;

namespace Game;

/// <summary>Scrolls a texture: whoever draws the object shifts its picture by <c>offset</c>.</summary>
public sealed class MaterialOffsetAnimation : Component
{
    /// <summary>How fast the picture scrolls, in widths and heights of the texture a second.</summary>
    public float offsetXspeed,
        offsetYspeed;

    /// <summary>How far the picture has scrolled since the object was shown.</summary>
    public Vector2 offset;

    protected override void Enabled() => offset = default;

    protected override void Frame() => offset += new Vector2(offsetXspeed, offsetYspeed) * Clock.Delta;
}
