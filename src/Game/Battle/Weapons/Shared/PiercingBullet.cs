using Engine;
using Tables;

namespace Game;

/// <summary>A shot that flies straight on and hits one target, plus as many as it can pierce.</summary>
public abstract class PiercingBullet : AbstractBullet
{
    public int penetrateNum;
    public int bulletPower;

    protected virtual int Power => m_Info.attactPower;

    // When false, a spent shot flies on and hurts nobody.
    protected virtual bool EndsWhenSpent => true;

    protected void Launch()
    {
        penetrateNum = m_Info.penetrate;
        bulletPower = Power;
        Get<PoolObject>()!.SetTime(m_Info.duration);
    }

    // The weapon's power, raised by a share of itself.
    protected int PowerAnd(float share) => m_Info.attactPower + (int)MathF.Round(share * m_Info.attactPower);

    public override void OnRefreshInfo(Enums.AttributeType type)
    {
        base.OnRefreshInfo(type);
        bulletPower = Power;
    }

    protected override void Live(float seconds) => Object.Move(Object.Forward * (m_Info.speed * seconds));

    protected virtual void Strike(Enemy enemy) => Hit(enemy, bulletPower, enemy.Object.Position);

    // The enemy is null when a crate was hit.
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
