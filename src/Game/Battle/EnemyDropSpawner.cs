using System.Numerics;
using Engine;

namespace Game;

// Places all that lies on the ground: gems, props, bags.
public sealed class EnemyDropSpawner : SceneSingle<EnemyDropSpawner>
{
    public void SpawnerDrop(int probabilityId, Vector3 pos) { }
    public void SpawnerDrop_Item(int itemId, Vector3 pos) { }
    public void CollectAllExp() { }
    public void Clear() { }
}
