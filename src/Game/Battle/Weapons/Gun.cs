using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// The hero's first weapon: a burst at the nearest target. Worn guns and the plain one differ only in their rows and
/// sounds.
/// </summary>
[Weapon(Enums.WeaponType.Gun)]
[Weapon(Enums.WeaponType.GunOrigin)]
public sealed class GunLauncher : BurstLauncher
{
    const float fireCombooInterval = 0.125f;

    [Amount(Perk.GunFifthShot)]
    const int GreatEvery = 5;
    const int GreatSize = 2; // factor
    static readonly Vector3 m_firePos = new(1.1f, 0, 1.4f);

    SceneObject m_bulletPre = null!,
        m_bulletPre_red = null!;
    string m_clip = "",
        m_superClip = "";

    /// <summary>Whether a perk makes every fifth bullet a great one.</summary>
    public bool isFiveDamagemul;

    /// <summary>The number of the next bullet, from 1. It only counts on with that perk.</summary>
    public int totalShootNum = 1;

    protected override bool IsOnBeat => true;
    protected override bool IsReadyAtOnce => false;

    public override void Prepare()
    {
        comboInterval = fireCombooInterval;
        m_bulletPre = Bullet("bullet", "sun");
        m_bulletPre_red = Bullet("bullet_red", "ember");
        m_clip = type == Enums.WeaponType.Gun ? "revolver" : "pistol";
        m_superClip = m_clip + ".red";
    }

    SceneObject Bullet(string model, string colour) =>
        Shot<Bullet>(
            model,
            radius: 0.6f,
            model,
            bullet =>
            {
                bullet.hitClip = "pistol.hit";
                bullet.Add<PoolObject>();
                bullet.Object.Add(Trails.Behind(width: 0.4f, life: 0.15f, colour, Trails.Late));
            },
            ready: 12
        );

    public override void InitData()
    {
        isFiveDamagemul = Hero.m_WeaponStruct.isGunFiveMul;
        totalShootNum = 1;
        base.InitData();
    }

    protected override bool Shoot()
    {
        if (Hero.GetCloseInEnemy(attackQueueId) is not { } target)
            return false;
        var bullet = Take<Bullet>(IsRed ? m_bulletPre_red : m_bulletPre);
        var isFifth = totalShootNum % GreatEvery == 0;
        bullet.Object.Position = Hero.Object.ToWorld(m_firePos);
        bullet.Object.LookAt(target.Position);
        bullet.InitData(isFifth);
        if (isFifth)
            bullet.Object.LocalScale *= GreatSize;
        if (isFiveDamagemul)
            totalShootNum++;
        Theatre.Instance.Play("muzzle", bullet.Object.Position, info.size, bullet.Object.Yaw);
        Play(IsRed ? m_superClip : m_clip);
        return true;
    }
}

/// <summary>One bullet of a gun. Perks let it stun or explode.</summary>
public sealed class Bullet : PiercingBullet
{
    [Amount(Perk.GunFifthShot)]
    const int GreatDamageFactor = 5;

    public string boomEffect = "explosion";

    /// <summary>The chances in percent that a hit stuns, and that it explodes.</summary>
    public int dizznessPro,
        boomPercent;
    public float dizznessTimes;
    public float entryBoomRadius = 3;

    protected override int Power => PowerAnd(Perks.gunDamageUp);

    public void InitData(bool isFiveDamage)
    {
        Launch();
        if (isFiveDamage)
            bulletPower *= GreatDamageFactor;
        boomPercent = Perks.gunBoom;
        dizznessPro = Perks.gunDizznessPro;
        dizznessTimes = Perks.gunDizznessTimes;
    }

    public override void OnRefreshInfo(Enums.AttributeType type)
    {
        base.OnRefreshInfo(type);
        boomPercent = Perks.gunBoom;
    }

    protected override void Strike(Enemy enemy)
    {
        if (Player.PetChance(dizznessPro, PetPerk.GunStuns))
            enemy.Stun(dizznessTimes);
        base.Strike(enemy);
    }

    protected override void AfterHit(Enemy? enemy)
    {
        if (!BattleDice.Percent(boomPercent))
            return;
        var radius = entryBoomRadius * m_Info.size;
        Theatre.Instance.Play(boomEffect, Object.Position, radius);
        HitAround(radius, bulletPower);
    }
}
