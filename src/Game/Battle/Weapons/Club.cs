using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// A giant club that slams the ground beside the hero, corner after corner. Red: it may stun all that it meets.
/// </summary>
[Weapon(Enums.WeaponType.Club)]
public sealed class ClubLauncher : BurstLauncher
{
    // For each corner (1 to 4) the next one to slam, so that the club crosses over the hero.
    static readonly int[] nextQuadrant = [0, 3, 4, 2, 1];

    SceneObject m_bulletPre = null!,
        m_bulletPre_red = null!;

    /// <summary>The way from the hero to the near corner of a slam.</summary>
    public Vector3 localStepVec3;
    float dizzyDamageUp = 1; // a factor on the chance to stun
    int quadrantIndex = 1;

    protected override bool IsOnBeat => true;
    protected override bool IsReadyAtOnce => false;

    public override void Prepare()
    {
        comboInterval = 0.125f;
        m_bulletPre = Club("club");
        m_bulletPre_red = Club("club_red");

        static SceneObject Club(string name) =>
            Shot<Club>(
                name,
                radius: 0,
                model: null,
                club =>
                {
                    club.hitClip = "club.hit";
                    club.Add<PoolObject>();
                    club.modeTrans = new SceneObject("modeTrans", club.Object);
                    club.modeTrans.Add(new Effect { Name = name, Size = club.hurtVec2.X });
                }
            );
    }

    public override void InitData()
    {
        dizzyDamageUp = Hero.m_WeaponStruct.club_dizzyDamageMu_all;
        base.InitData();
    }

    protected override void StartBurst()
    {
        base.StartBurst();
        quadrantIndex = 1;
    }

    protected override bool Shoot()
    {
        Play(IsRed ? "club.red" : "club");
        Take<Club>(IsRed ? m_bulletPre_red : m_bulletPre)
            .InitData(quadrantIndex, localStepVec3 * info.size, dizzyDamageUp);
        quadrantIndex = nextQuadrant[quadrantIndex];
        return true;
    }
}

/// <summary>One slam of the club: it hits a rectangle beside the hero once.</summary>
public sealed class Club : AbstractBullet
{
    /// <summary>The width and depth of a slam, before the weapon's size.</summary>
    public Vector2 hurtVec2 = new(30, 10);
    public float dizzyTime = 1;
    public int dizzyPercent = 10;
    public SceneObject modeTrans = null!;

    int thunderPro,
        thunderDamageNum;
    Vector3 place; // its middle, from the hero

    /// <summary>Slams one of the four corners around the hero; they count from +x+z against the clock.</summary>
    public void InitData(int quadrantIndex, Vector3 centerStep, float dizzyDamageMul)
    {
        var right = quadrantIndex is 1 or 4 ? 1 : -1;
        var ahead = quadrantIndex is 1 or 2 ? 1 : -1;
        place =
            new Vector3(right, 0, ahead)
            * (centerStep.Flat() + new Vector3(hurtVec2.X, 0, hurtVec2.Y) * (m_Info.size / 2));
        Get<PoolObject>()!.SetTime(m_Info.duration);
        Object.Yaw = 0;
        modeTrans.Yaw = right * 90;
        Object.Position = HeroPlace + place;
        thunderPro = Perks.club_shockPro;
        thunderDamageNum = Perks.club_shockDamage;
        Slam(dizzyDamageMul);
    }

    protected override void Live(float seconds) => Object.Position = HeroPlace + place;

    /// <summary>Rolls for a pet's shock on one hit, and returns the HP that it adds.</summary>
    public int AddHurtDamage() => Player.PetChance(thunderPro, PetPerk.ClubShocks) ? thunderDamageNum : 0;

    void Slam(float dizzyDamageMul)
    {
        var area = Area.Box(Object.Position, hurtVec2.X * m_Info.size / 2, hurtVec2.Y * m_Info.size / 2);
        var isDizzy = IsRed && BattleDice.Percent(dizzyDamageMul * dizzyPercent);
        var hurtMul = isDizzy ? Perks.club_dizzyDamageMul : 1;
        var struck = EnemiesIn(area);
        foreach (var enemy in struck)
        {
            Hit(enemy, m_Info.attactPower * hurtMul, AddHurtDamage());
            if (isDizzy && !enemy.IsHide)
                enemy.Stun(dizzyTime);
        }
        if (struck.Count > 0)
            PlayClip();
        if (BreakCrates(area))
            PlayClip();
    }
}
