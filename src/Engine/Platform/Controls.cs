using System.Numerics;

namespace Engine;

// What keys and pad say beside the pointer.
public sealed class Controls : Single<Controls>
{
    // x right, y up, of length 1 or 0: where the player wants to walk, as the stick would say it.
    public Vector2 Direction { get; set; }
}
