using Engine;
using Tables;

namespace Game;

/// <summary>Volleys of arrows in a fan before the hero. Red: two volleys, and whoever is hit is slowed.</summary>
[Weapon(Enums.WeaponType.Bow)]
public sealed class BowLauncher : BurstLauncher
{
    SceneObject m_bulletPre = null!,
        m_bulletPre_red = null!;

    /// <summary>The degrees between two arrows of a volley.</summary>
    public float shootAngle = 15;

    /// <summary>Whether a perk lets arrows pierce everything.</summary>
    public bool isThroughAll;

    protected override bool IsOnBeat => true;
    protected override bool IsReadyAtOnce => false;
    protected override int ShotsOfBurst => fireTimes;
    int fireTimes => (IsRed ? 2 : 1) + Hero.m_WeaponStruct.bow_ShootNumAdd;

    public override void Prepare()
    {
        comboInterval = 0.125f;
        m_bulletPre = Arrow("arrow", "white", width: 0.4f, ready: 12);
        m_bulletPre_red = Arrow("arrow_red", "amber", width: 0.7f, ready: 24);

        static SceneObject Arrow(string model, string colour, float width, int ready) =>
            Shot<BowArrow>(
                model,
                radius: 0.6f,
                model,
                arrow =>
                {
                    arrow.hitClip = "bow.hit";
                    arrow.Add<PoolObject>();
                    arrow.Object.Add(Trails.Behind(width: width, life: 0.14f, colour));
                },
                ready
            );
    }

    public override void InitData()
    {
        isThroughAll = Hero.m_WeaponStruct.isBowThrough;
        base.InitData();
    }

    protected override bool Shoot()
    {
        for (var i = 0; i < info.num; i++)
        {
            var arrow = Take<BowArrow>(IsRed ? m_bulletPre_red : m_bulletPre);
            arrow.Object.Yaw = Object.Yaw + shootAngle * (i - info.num * 0.5f);
            arrow.InitData(isThroughAll);
        }
        Theatre.Instance.Play(IsRed ? "bowshot_red" : "bowshot", Object.Position, info.size, Object.Yaw);
        Play(IsRed ? "bow.red" : "bow");
        return true;
    }
}

/// <summary>One arrow. A pet's skill may make it lucky, and a red one slows.</summary>
public sealed class BowArrow : PiercingBullet
{
    const float SlowedSpeed = 0.7f,
        SlowSeconds = 1;

    public bool isThroughAll;

    /// <summary>The factor on its damage. After one lucky hit it stays raised for all later ones.</summary>
    public int criticalDamageNum = 1;

    int cirticalPro;

    public void InitData(bool isThroughAll)
    {
        this.isThroughAll = isThroughAll;
        criticalDamageNum = 1;
        cirticalPro = Perks.bow_CritialPro;
        Launch();
    }

    protected override void Strike(Enemy enemy)
    {
        if (Player.PetChance(cirticalPro, PetPerk.BowCritical))
            criticalDamageNum = Perks.bow_CritialDamageNum;
        if (IsRed)
            enemy.SetSlownDownSpeedF_Bow(SlowedSpeed, SlowSeconds);
        Hit(enemy, bulletPower * criticalDamageNum);
    }

    // Perks give the arrow its hit back: one always, another when it has killed an enemy or broken a crate.
    protected override void AfterHit(Enemy? enemy)
    {
        if (isThroughAll)
            penetrateNum++;
        if (enemy is not { IsHide: false })
            penetrateNum += Perks.bow_killThroughNum;
    }
}
