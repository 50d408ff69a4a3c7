using System.Numerics;
using Engine;

namespace Game;

// Whom the launchers aim at. Each names a queue: the enemies and crates within its radius, looked up anew at every
// question.
public sealed partial class Player
{
    /// <summary>The indices of <see cref="m_AttackQueues"/> that launchers use.</summary>
    public const int NearQueue = 0,
        MiddleQueue = 1;

    /// <summary>The enemies and crates within a radius of the hero.</summary>
    public sealed class AttackQueue(float radius)
    {
        public float m_attackRadius = radius;
        public readonly List<SceneObject> list = [];
    }

    /// <summary>
    /// The queues that a launcher's <c>attackQueueId</c> chooses from, by their radius in units: near, middle and far.
    /// </summary>
    public readonly List<AttackQueue> m_AttackQueues = [new(35), new(45), new(60)];
    readonly List<SceneObject> distanceEnemyList = [];

    /// <summary>Fills a queue anew: living enemies first, then crates.</summary>
    public void UpdateAttackQueues(int indexId)
    {
        if (indexId >= m_AttackQueues.Count)
            return;
        var queue = m_AttackQueues[indexId];
        queue.list.Clear();
        foreach (var enemy in Director.GetRadiusEnemyList(Place, queue.m_attackRadius))
            queue.list.Add(enemy.Object);
        foreach (var crate in Crates.GetRadiusBoxList(Place, queue.m_attackRadius))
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

    /// <summary>The nearest enemy or crate of a queue.</summary>
    public SceneObject? GetCloseInEnemy(int queueId)
    {
        var nearest = new Nearest(Place);
        foreach (var target in Queue(queueId))
            nearest.Consider(target);
        return nearest.Found;
    }

    /// <summary>Any enemy or crate of a queue, by chance.</summary>
    public SceneObject? GetEnyoneEnemy(int queueId) =>
        Queue(queueId) is { Count: > 0 } queue ? BattleDice.Any(queue) : null;

    /// <summary>Any enemy or crate of a queue that stands between X and Y units from the hero.</summary>
    public SceneObject? GetDistanceEnemy(Vector2 distance, int queueId)
    {
        var queue = Queue(queueId);
        if (queue == distanceEnemyList)
            return null;
        distanceEnemyList.Clear();
        foreach (var target in queue)
        {
            var far = Vector3.Distance(target.Position, Place);
            if (far >= distance.X && far <= distance.Y)
                distanceEnemyList.Add(target);
        }
        return distanceEnemyList.Count > 0 ? BattleDice.Any(distanceEnemyList) : null;
    }
}
