using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>Lightning all over a sector towards the nearest enemy.</summary>
public sealed class PetSkill_ThunderFire : PetSkillThrow
{
    /// <summary>Looks for its target a little nearer than the other attacks do.</summary>
    public PetSkill_ThunderFire()
        : base(Enums.PetSkillType.ThunderFire) => triggerRadius = 40;

    public override void InitData()
    {
        base.InitData();
        m_Clip = "thunderfire";
        bullet = AbstractLauncher.Shot<Bullet_ThunderFire>(
            "thunderfire",
            radius: 0,
            model: null,
            static thunder =>
            {
                thunder.hitClip = "thunder.hit";
                thunder.Add<PoolObject>().lifeTime = 0.7f;
                thunder.Object.Add(new Effect { Name = "thunderfire", Size = thunder.length });
            },
            ready: 2
        );
    }

    protected override SceneObject? FindTarget() => Pet.GetCloseInEnemy(triggerRadius);

    protected override void Shoot(SceneObject shot, Vector3 at)
    {
        Aim(shot, at);
        shot.Get<Bullet_ThunderFire>()!.InitData(m_AtkInfo!, attackPowerBase);
    }
}

/// <summary>One discharge, which hits its sector once.</summary>
public sealed class Bullet_ThunderFire : AbstractBullet
{
    public float angle = 60,
        length = 10;

    public void InitData(PetAtkSkillInfo info, int basePower)
    {
        m_AtkInfo = info;
        var power = new PetPower(info, basePower);
        var sector = Area.Sector(Object.Position, length * info.size, Object.Yaw, angle);
        foreach (var enemy in EnemiesIn(sector))
            power.Hit(enemy, hitEffect);
        BreakCrates(sector);
        PlayClip();
    }
}
