using Engine;

namespace Game;

/// <summary>Destroys its object <c>lifetime</c> seconds after its first frame.</summary>
public sealed class Lifetime : Component
{
    public float lifetime;

    protected override void FirstFrame() => After(lifetime, Object.Destroy);
}
