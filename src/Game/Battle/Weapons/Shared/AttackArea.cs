using Engine;

namespace Game;

/// <summary>A zone around the hero that keeps his list of the enemies and crates inside it.</summary>
public sealed class AttackArea : Body
{
    /// <summary>An object that is never listed, even when it stands inside.</summary>
    public SceneObject? parentRoot;

    [NonSerialized]
    public List<SceneObject> enemys = [];

    protected override void Created() => enemys = Hero.enemys;

    protected override void Enter(Collider other)
    {
        if (other.Object.Layer is Layer.Enemy or Layer.Box && other.Object != parentRoot)
            enemys.Add(other.Object);
    }

    protected override void Exit(Collider other) => enemys.Remove(other.Object);
}
