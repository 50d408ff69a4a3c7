using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>An icicle at the nearest enemy, and through it.</summary>
public sealed class PetSkill_Icicle() : PetSkillThrow(Enums.PetSkillType.Icicle)
{
    public override void InitData()
    {
        base.InitData();
        m_Clip = "icicle";
        bullet = AbstractLauncher.Shot<Bullet_Icicle>(
            "icicle",
            radius: 1.2f,
            "icicle",
            static icicle =>
            {
                icicle.hitEffect = "hit_ice";
                icicle.hitClip = "icicle.hit";
                icicle.Add<PoolObject>();
                icicle.Object.Add(Trails.Behind(width: 1.3f, life: 0.2f, "ice", Trails.Late));
            },
            ready: 3
        );
    }

    protected override SceneObject? FindTarget() => Pet.GetCloseInEnemy(triggerRadius);

    protected override void Shoot(SceneObject shot, Vector3 at)
    {
        Aim(shot, at);
        shot.Get<Bullet_Icicle>()!.InitData(m_AtkInfo!, attackPowerBase);
    }
}

/// <summary>One icicle, which flies straight on and pierces.</summary>
public sealed class Bullet_Icicle : AbstractBullet
{
    public float attackInterival = 0.5f;
    PetPower power;
    int penetrateNum;

    public void InitData(PetAtkSkillInfo info, int basePower)
    {
        m_AtkInfo = info;
        power = new(info, basePower);
        penetrateNum = info.penetrate;
        Get<PoolObject>()!.SetTime(info.duration);
    }

    protected override void Live(float seconds) => Object.Move(Object.Forward * (m_AtkInfo!.speed * seconds));

    protected override void Enter(Collider other)
    {
        if (
            penetrateNum < 0
            || !IsTarget(other, out var enemy, out var box)
            || CheckEnemy(other.Object, attackInterival)
        )
            return;
        penetrateNum--;
        if (enemy != null)
            power.Hit(enemy, hitEffect);
        box?.Drop();
        PlayClip();
        if (penetrateNum < 0)
            Recycle();
    }
}
