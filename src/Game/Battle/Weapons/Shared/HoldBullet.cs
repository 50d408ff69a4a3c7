using Engine;

namespace Game;

/// <summary>An area that hurts enemies for as long as they stand in it.</summary>
public abstract class HoldBullet : AbstractBullet
{
    [NonSerialized]
    readonly List<Enemy> inside = new(512);

    protected override void Enabled()
    {
        base.Enabled();
        inside.Clear();
    }

    /// <summary>Starts hurting an enemy that has entered. The enemy itself keeps the beat of the hits.</summary>
    protected virtual void Seize(Enemy enemy) =>
        enemy.StartContinueHurt(
            Object,
            hitEffect,
            m_Info.attackInterval,
            m_Info.attactPower,
            m_Info.repelCoefficent,
            m_Info.level,
            (int)m_Info.type
        );

    /// <summary>Stops hurting an enemy that has left or died.</summary>
    protected virtual void Release(Enemy enemy) => enemy.EndContinueHurt(Object);

    protected override void Enter(Collider other)
    {
        if (!IsTarget(other, out var enemy, out var box))
            return;
        box?.Drop();
        if (enemy == null)
            return;
        if (!inside.Contains(enemy))
            inside.Add(enemy);
        Seize(enemy);
    }

    // This also comes when the area goes back to its pool, so it starts its next life with an empty list.
    protected override void Exit(Collider other)
    {
        if (other.Object.GetInParents<Enemy>() is { } enemy && inside.Remove(enemy))
            Release(enemy);
    }

    // A dead enemy sends no exit, so it is let go here.
    protected override void Live(float seconds)
    {
        for (var i = inside.Count - 1; i >= 0; i--)
        {
            if (!inside[i].IsHide)
                continue;
            Release(inside[i]);
            inside.RemoveAt(i);
        }
    }

    /// <summary>Stops hurting everybody who is inside.</summary>
    protected void ReleaseAll()
    {
        foreach (var enemy in inside)
            Release(enemy);
        inside.Clear();
    }
}
