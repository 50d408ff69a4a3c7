using Engine;

namespace Game;

/// <summary>All shots of enemies and bosses that are under way.</summary>
public sealed class EnemyBulletSpawner : SceneSingle<EnemyBulletSpawner>
{
    readonly List<SceneObject> bullets = new(256);

    /// <summary>The shots that are under way.</summary>
    public IReadOnlyList<SceneObject> Bullets => bullets;

    /// <summary>Takes a shot from its pool. The caller places it and calls its InitData.</summary>
    public SceneObject CreateBullet(SceneObject template)
    {
        var shot = Pool.GetObject(template);
        bullets.Add(shot);
        return shot;
    }

    /// <summary>Gives a shot back to its pool.</summary>
    public void RemoveBullet(SceneObject obj)
    {
        if (bullets.Remove(obj))
            Pool.RecycleObject(obj);
    }

    /// <summary>Takes all shots off the field.</summary>
    public void Clear()
    {
        for (var i = bullets.Count - 1; i >= 0; i--)
            Pool.RecycleObject(bullets[i]);
        bullets.Clear();
    }
}
