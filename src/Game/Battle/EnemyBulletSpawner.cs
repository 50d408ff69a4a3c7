using Engine;

namespace Game;

// All shots of enemies and bosses that are under way.
public sealed class EnemyBulletSpawner : SceneSingle<EnemyBulletSpawner>
{
    public void Clear() { }
}
