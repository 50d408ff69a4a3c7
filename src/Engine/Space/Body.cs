namespace Engine;

// A component that is told whom its collider meets; colliders on children below it report here too.
// Only the hero side's damage objects, enemy shots and walls are told, never their targets.
public abstract class Body : Component
{
    // Once a pair, also for something that already stood there when this appeared.
    protected virtual void Enter(Collider other) { }

    // In every pass from the first on, moving or not.
    protected virtual void Stay(Collider other) { }

    // The pair has parted, or this was given back to its pool. Not when the other one died or was switched off.
    protected virtual void Exit(Collider other) { }

    internal void OnEnter(Collider other) => Enter(other);

    internal void OnStay(Collider other) => Stay(other);

    internal void OnExit(Collider other) => Exit(other);
}
