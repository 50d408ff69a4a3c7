using Engine;

namespace Game;

// Hits one target, and as many more as it can pierce; then it is gone.
public abstract class PiercingBullet : AbstractBullet
{
    public int penetrateNum;
    public int bulletPower;

    protected virtual void BeforeHit(Enemy enemy) { }
    protected virtual void AfterHit() { }

    protected override void Enter(Collider other)
    {
        if (penetrateNum < 0 || !IsTarget(other, out var enemy, out var box) || CheckEnemy(other.Object, m_Info.attackInterval)) return;
        penetrateNum--;
        if (enemy != null)
        {
            BeforeHit(enemy);
            Hit(enemy, bulletPower, enemy.Object.Position);
        }
        box?.Drop();
        AfterHit();
        PlayClip();
        if (penetrateNum < 0) Recycle();
    }
}
