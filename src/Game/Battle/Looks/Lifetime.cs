using Engine;

namespace Game;

/// <summary>Destroys its object <c>lifetime</c> seconds after its first frame.</summary>
public sealed class Lifetime : Component
{
    /// <summary>The seconds that the object lives.</summary>
    public float lifetime;

    protected override void FirstFrame() => After(lifetime, Object.Destroy);
}
