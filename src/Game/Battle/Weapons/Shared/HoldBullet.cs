using Engine;

namespace Game;

// An area that hurts enemies for as long as they stand in it.
public abstract class HoldBullet : AbstractBullet
{
    [NonSerialized]
    readonly List<Enemy> inside = new(512);

    protected override void Enabled()
    {
        base.Enabled();
        inside.Clear();
    }

    // The enemy hits itself on this object's beat, with the numbers of its entry.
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

    // Told also when either side goes back to its pool, so that nobody is spared in a next life.
    protected override void Exit(Collider other)
    {
        if (other.Object.GetInParents<Enemy>() is { } enemy && inside.Remove(enemy))
            Release(enemy);
    }

    // The dead have left, too.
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

    protected void ReleaseAll()
    {
        foreach (var enemy in inside)
            Release(enemy);
        inside.Clear();
    }
}
