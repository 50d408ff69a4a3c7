using Engine;
using Tables;

namespace Game;

/// <summary>
/// Crosses that fly ahead through several enemies and hit the first one hardest. Red: a star of them to all sides.
/// </summary>
[Weapon(Enums.WeaponType.Cross)]
public sealed class CrossLauncher : BurstLauncher
{
    const string m_clip = "cross",
        m_suprClip = "cross.red";

    const float GrowTime = 1.5f;

    SceneObject m_bulletPre = null!,
        m_bulletPre_red = null!;
    public bool isFireTrail;
    float spawnerDir; // where the hero looked when the burst began

    protected override bool IsOnBeat => true;
    protected override bool IsRested => attactCd > info.cd + Hair;

    public override void Prepare()
    {
        comboInterval = 0.15f;
        m_bulletPre = Cross("cross", "azure", ready: 8);
        m_bulletPre_red = Cross("cross_red", "amber", ready: 24);

        static SceneObject Cross(string model, string colour, int ready) =>
            Shot<Bullet_Cross>(
                model,
                radius: 1.2f,
                model,
                cross =>
                {
                    cross.hitClip = "cross.hit";
                    cross.Get<Figure>()!.Spin = 620;
                    cross.Add<PoolObject>();
                    cross.Object.Add(Trails.Behind(width: 1, life: 0.22f, colour, Trails.Late));
                    cross.redFireGo = new SceneObject("redFireGo", cross.Object);
                    cross.redFireGo.Add(new Effect { Name = "torch" });
                    cross.fire = cross.Add<BurningTrail>();
                    cross.fire.look = "trailfire";
                },
                ready
            );
    }

    public override void InitData()
    {
        isFireTrail = Hero.m_WeaponStruct.isCrossTrail;
        base.InitData();
    }

    protected override void StartBurst()
    {
        base.StartBurst();
        spawnerDir = Hero.Object.Yaw;
    }

    protected override bool Shoot()
    {
        if (!IsRed)
            Throw(m_bulletPre, Hero.Object.Yaw);
        else
        {
            for (var i = 0; i < info.num; i++)
            {
                var cross = Throw(m_bulletPre_red, spawnerDir + 360f * i / info.num);
                cross.LocalScale = new(0.5f);
                Tween.Scale(cross, info.size, GrowTime);
            }
            comboTime += info.num - 1;
            Theatre.Instance.Play("crossstar", HeroPlace, size: 5, spawnerDir);
        }
        Play(IsRed ? m_suprClip : m_clip);
        return true;
    }

    SceneObject Throw(SceneObject template, float yaw)
    {
        var cross = Take<Bullet_Cross>(template);
        cross.Object.Yaw = yaw;
        cross.InitData(isFireTrail);
        return cross.Object;
    }
}

/// <summary>One cross. Perks make its first hit harder and let it leave fire behind.</summary>
public sealed class Bullet_Cross : PiercingBullet
{
    const float SlowedSpeed = 0.5f;
    const string Fire = "CrossFireTrail";

    public SceneObject redFireGo = null!;
    public BurningTrail fire = null!;
    public float trailRadius = 2.5f,
        fireTime = 1.5f,
        fireInterival = 0.2f,
        fireHurtMul = 0.2f;

    /// <summary>Whether it leaves a trail of fire.</summary>
    public bool isFireTrail;

    /// <summary>True once its first hit is behind it, whatever the name says.</summary>
    public bool isFirst;

    /// <summary>The factor on the damage of its first hit.</summary>
    public float firstDouble = 1;
    int slownDownPro;
    float slownDownTimes;

    protected override int Power => PowerAnd(Perks.crossDamageUp);
    int fireTrailDamage => (int)MathF.Round(fireHurtMul * bulletPower);

    public void InitData(bool isFireTrail)
    {
        this.isFireTrail = isFireTrail;
        redFireGo.Shown = isFireTrail;
        fire.Clear();
        Launch();
        isFirst = false;
        firstDouble = 1 + Perks.crossFirstDouble;
        slownDownPro = Perks.crossSlownDownPro;
        slownDownTimes = Perks.crossSlownDownTimes;
    }

    protected override void Live(float seconds)
    {
        base.Live(seconds);
        if (!isFireTrail)
            return;
        var radius = trailRadius * m_Info.size;
        fire.Lay(radius, m_Info.speed, fireTime);
        fire.Burn(Fire, effect: null, fireInterival, fireTrailDamage);
    }

    protected override void Strike(Enemy enemy)
    {
        Hit(enemy, isFirst ? bulletPower : (int)MathF.Round(firstDouble * bulletPower));
        if (Player.PetChance(slownDownPro, PetPerk.CrossSlows))
            enemy.SetSlownDownSpeedF_Bow(SlowedSpeed, slownDownTimes);
    }

    protected override void AfterHit(Enemy? enemy) => isFirst = true;
}
