/*
 * Fires rockets that fly straight, pierce a set number of targets and end in an area burst.
 * BurstLauncher times the shots and calls Shoot, which aims a pooled rocket once and resets it.
 * The rocket then moves itself until its penetration or its flight time is used up, and hands the
 * weapon's record on to a separate pooled burst that deals the area damage.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>Flies at the nearest enemy and bursts; each point of penetration is one direct hit before that.</summary>
[Weapon(Enums.WeaponType.Rocket)]
public sealed class RocketLauncher : BurstLauncher
{
    SceneObject bullet = null!,
        bullet_red = null!;

    public override void Prepare()
    {
        bullet = Rocket("rocket", "white");
        bullet_red = Rocket("rocket_red", "amber");
    }

    static SceneObject Rocket(string model, string smoke)
    {
        // Built first, because the rocket's template keeps a reference to it.
        var explosion = Shot<RocketBulletExplosion>(
            model + "_burst",
            radius: 0,
            model: null,
            burst =>
            {
                burst.hitClip = "rocket.hit";
                burst.Add<PoolObject>().lifeTime = 1;
            }
        );
        return Shot<RocketBullet>(
            model,
            radius: 0.8f,
            model,
            rocket =>
            {
                rocket.hitClip = "rocket.hit";
                rocket.explosionParticles = explosion;
                rocket.Object.Add(Trails.Behind(width: 0.8f, life: 0.35f, smoke));
            }
        );
    }

    protected override bool Shoot()
    {
        // False leaves the shot uncounted, so BurstLauncher tries again in its next frame.
        if (Hero.GetCloseInEnemy(attackQueueId) is not { } target)
            return false;
        var rocket = Take<RocketBullet>(IsRed ? bullet_red : bullet);
        rocket.Object.LookAt(target.Position);
        // Comes after Take, which sets the m_Info that this reads.
        rocket.InitData();
        return true;
    }
}

/// <summary>A rocket in flight.</summary>
public sealed class RocketBullet : AbstractBullet
{
    public SceneObject explosionParticles = null!;
    public int penerateNumber;
    public float timeCount;

    /// <summary>True once it has burst.</summary>
    public bool isTrigger;

    public void InitData()
    {
        penerateNumber = m_Info.penetrate;
        timeCount = 0;
        isTrigger = false;
    }

    protected override void Live(float seconds)
    {
        if (isTrigger)
            return;
        Object.Move(Object.Forward * (m_Info.speed * seconds));
        timeCount += seconds;
        if (timeCount >= m_Info.duration)
            Explode();
    }

    protected override void Enter(Collider other)
    {
        // Once it has burst, further touches are ignored; otherwise one could burst and recycle
        // the rocket a second time.
        if (isTrigger || other.Object.Layer is not (Layer.Enemy or Layer.Box))
            return;
        // With penetrate 2, the first two touches leave 1 and 0 and go on to a direct hit; the
        // third gives -1 and bursts. With 0, the first touch bursts. The count drops before
        // IsTarget is asked.
        if (--penerateNumber < 0)
        {
            Explode();
            return;
        }
        if (!IsTarget(other, out var enemy, out var box))
            return;
        if (enemy != null)
            Hit(enemy, m_Info.attactPower);
        box?.Drop();
        PlayClip();
    }

    void Explode()
    {
        isTrigger = true;
        var burst = Pool.GetObject(explosionParticles);
        // Placed before Burst, which searches for targets around the burst's own position.
        burst.Position = Object.Position;
        burst.LocalScale = new(m_Info.size);
        burst.Get<RocketBulletExplosion>()!.Burst(m_Info);
        Recycle();
    }
}

/// <summary>A rocket's burst, which hits everything around it once.</summary>
public sealed class RocketBulletExplosion : AbstractBullet
{
    public string boomEffect = "explosion";
    public float m_ExplosionRadius = 5;

    public void Burst(WeaponSkillInfo info)
    {
        // Set before HitAround, whose hits read repel, level and type from it.
        m_Info = info;
        // A size of 1.2 widens the 5 units to 6.
        var radius = m_ExplosionRadius * info.size;
        Theatre.Instance.Play(boomEffect, Object.Position, radius);
        HitAround(radius, info.attactPower);
        Sounds.PlaySoundByType(SoundType.Skill_Rocket);
        PlayClip();
    }
}
