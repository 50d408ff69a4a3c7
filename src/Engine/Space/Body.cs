namespace Engine;

/// <summary>
/// A component that is told whom its collider meets; colliders on its children report here too. Only the hero's damage
/// objects, enemy shots and walls are told, never their targets.
/// </summary>
public abstract class Body : Component
{
    /// <summary>
    /// Is called once when a target begins to touch it, also one that already stood there when it appeared.
    /// </summary>
    protected virtual void Enter(Collider other) { }

    /// <summary>Is called in every frame in which a target touches it, the first included.</summary>
    protected virtual void Stay(Collider other) { }

    /// <summary>
    /// Is called when a target has left, or when either was given back to its pool. It is not called for a target that
    /// died or was switched off.
    /// </summary>
    protected virtual void Exit(Collider other) { }

    // Space reaches the protected callbacks through these.
    internal void OnEnter(Collider other) => Enter(other);

    internal void OnStay(Collider other) => Stay(other);

    internal void OnExit(Collider other) => Exit(other);
}
