using System.Numerics;
using Engine;

namespace Game;

// Whom the launchers aim at. Each names a queue: the enemies and crates within its radius, looked up anew at every question.
public sealed partial class Player
{
    public sealed class AttackQueue(float radius)
    {
        public float m_attackRadius = radius;
        public readonly List<SceneObject> list = [];
    }

    public readonly List<AttackQueue> m_AttackQueues = [new(35), new(45), new(60)];
    readonly List<SceneObject> distanceEnemyList = [];

    public void UpdateAttackQueues(int indexId)
    {
        if (indexId >= m_AttackQueues.Count)
            return;
        var queue = m_AttackQueues[indexId];
        queue.list.Clear();
        foreach (var enemy in Director.GetRadiusEnemyList(Place, queue.m_attackRadius))
            queue.list.Add(enemy.Object);
        foreach (var crate in SupplyBoxSpawner.Instance.GetRadiusBoxList(Place, queue.m_attackRadius))
            queue.list.Add(crate.Object);
    }

    List<SceneObject> Queue(int queueId)
    {
        UpdateAttackQueues(queueId);
        if (queueId < m_AttackQueues.Count)
            return m_AttackQueues[queueId].list;
        distanceEnemyList.Clear();
        return distanceEnemyList;
    }

    public SceneObject? GetCloseInEnemy(int queueId)
    {
        SceneObject? nearest = null;
        var least = float.MaxValue;
        foreach (var target in Queue(queueId))
            if (Vector3.DistanceSquared(target.Position, Place) is var d && d < least)
            {
                nearest = target;
                least = d;
            }
        return nearest;
    }

    public SceneObject? GetEnyoneEnemy(int queueId) =>
        Queue(queueId) is { Count: > 0 } queue ? BattleDice.Any(queue) : null;

    // Somebody who stands between these two distances.
    public SceneObject? GetDistanceEnemy(Vector2 distance, int queueId)
    {
        var queue = Queue(queueId);
        if (queue == distanceEnemyList)
            return null;
        distanceEnemyList.Clear();
        foreach (var target in queue)
            if (
                Vector3.DistanceSquared(target.Position, Place) is var d
                && d >= distance.X * distance.X
                && d <= distance.Y * distance.Y
            )
                distanceEnemyList.Add(target);
        return distanceEnemyList.Count > 0 ? BattleDice.Any(distanceEnemyList) : null;
    }
}
