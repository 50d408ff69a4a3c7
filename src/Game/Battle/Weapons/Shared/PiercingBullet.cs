using Engine;
using Tables;

namespace Game;

/// <summary>
/// A shot that flies straight on and hits one target, plus as many as it can pierce. Its template needs a
/// <see cref="PoolObject"/>, which ends its flight.
/// </summary>
public abstract class PiercingBullet : AbstractBullet
{
    /// <summary>How many more targets it may pierce; below 0 it is spent.</summary>
    public int penetrateNum;

    /// <summary>Its damage, in percent of the hero's attack.</summary>
    public int bulletPower;

    protected virtual int Power => m_Info.attactPower;

    /// <summary>True ends a spent shot; false lets it fly on and hurt nobody.</summary>
    protected virtual bool EndsWhenSpent => true;

    /// <summary>Takes penetration, damage and lifetime from the weapon's numbers.</summary>
    protected void Launch()
    {
        penetrateNum = m_Info.penetrate;
        bulletPower = Power;
        Get<PoolObject>()!.SetTime(m_Info.duration);
    }

    /// <summary>The weapon's power, raised by a share of itself.</summary>
    protected int PowerAnd(float share) => m_Info.attactPower + (int)MathF.Round(share * m_Info.attactPower);

    public override void OnRefreshInfo(Enums.AttributeType type)
    {
        base.OnRefreshInfo(type);
        bulletPower = Power;
    }

    protected override void Live(float seconds) => Object.Move(Object.Forward * (m_Info.speed * seconds));

    /// <summary>Hurts an enemy that the shot has met.</summary>
    protected virtual void Strike(Enemy enemy) => Hit(enemy, bulletPower);

    /// <summary>Is called after every hit. The enemy is null when a crate was hit.</summary>
    protected virtual void AfterHit(Enemy? enemy) { }

    protected override void Enter(Collider other)
    {
        if (
            penetrateNum < 0
            || !IsTarget(other, out var enemy, out var box)
            || CheckEnemy(other.Object, m_Info.attackInterval)
        )
            return;
        penetrateNum--;
        if (enemy != null)
            Strike(enemy);
        box?.Drop();
        AfterHit(enemy);
        PlayClip();
        if (penetrateNum < 0 && EndsWhenSpent)
            Recycle();
    }
}
