using Engine;

namespace Game;

/// <summary>All shots of enemies and bosses that are under way.</summary>
public sealed class EnemyBulletSpawner : SceneSingle<EnemyBulletSpawner>
{
    readonly List<SceneObject> bullets = new(256);

    public IReadOnlyList<SceneObject> Bullets => bullets;

    public SceneObject CreateBullet(SceneObject template)
    {
        var shot = Pool.GetObject(template);
        bullets.Add(shot);
        return shot;
    }

    public void RemoveBullet(SceneObject obj)
    {
        if (bullets.Remove(obj))
            Pool.RecycleObject(obj);
    }

    public void Clear()
    {
        for (var i = bullets.Count - 1; i >= 0; i--)
            Pool.RecycleObject(bullets[i]);
        bullets.Clear();
    }
}
