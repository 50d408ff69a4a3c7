/*
 * Fires the gun's bursts and gives each bullet its damage, stun and explosion. Prepare builds a
 * normal and a red bullet template, InitData resets the launcher and loads its numbers, and Shoot
 * takes a bullet, aims it and passes those numbers to Bullet.InitData. From then on the bullet
 * moves itself, while PiercingBullet handles contacts and calls BeforeHit and AfterHit around the
 * damage. Both classes read the gun's perks from the player's m_WeaponStruct.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The hero's first weapon: a burst at the nearest target. Worn guns and the plain one differ only in their rows and sounds.
[Weapon(Enums.WeaponType.Gun)]
[Weapon(Enums.WeaponType.GunOrigin)]
public sealed class GunLauncher : BurstLauncher
{
    static readonly Vector3 m_firePos = new(1.1f, 0, 1.4f);

    SceneObject m_bulletPre = null!, m_bulletPre_red = null!;
    string m_clip = "", m_superClip = "";
    public bool isFiveDamagemul;                             // every fifth bullet is a great one
    /// <summary>
    /// Counts from 1 and moves only with the perk: without it the number stays at 1, and 1 % 5 is
    /// not 0. With it, shots 5, 10 and so on are the great ones, counted across bursts.
    /// </summary>
    public int totalShootNum = 1;

    protected override bool IsOnBeat => true;

    public override void Prepare()
    {
        comboInterval = 0.125f;
        m_bulletPre = Bullet("bullet", "sun");
        m_bulletPre_red = Bullet("bullet_red", "ember");
        m_clip = type == Enums.WeaponType.Gun ? "revolver" : "pistol";
        m_superClip = m_clip + ".red";
    }

    SceneObject Bullet(string model, string colour) => Shot<Bullet>(model, 0.6f, model, bullet =>
    {
        bullet.hitClip = "pistol.hit";
        bullet.Add<PoolObject>();
        bullet.Object.Add(new Trail { Delay = 0.1f, Width = 0.4f, Life = 0.15f, Offset = new(0, 1, 0), Colour = Theatre.Instance.Book.Models.Colour(colour) });
    }, ready: 12);

    // The first burst comes when the first wait is over.
    public override void InitData()
    {
        isFiveDamagemul = Player.Instance.m_WeaponStruct.isGunFiveMul;
        totalShootNum = 1;
        (isCombo, attactCd) = (false, 0);
        OnRefresh();
    }

    protected override bool Shoot()
    {
        // Without a target it stops before a bullet is taken or counted.
        if (Player.Instance.GetCloseInEnemy(attackQueueId) is not { } target) return false;
        var bullet = Take<Bullet>(IsRed ? m_bulletPre_red : m_bulletPre);
        var isFifth = totalShootNum % 5 == 0;
        bullet.Object.Position = Hero.ToWorld(m_firePos);
        bullet.Object.LookAt(target.Position);
        bullet.InitData(info, isFifth);
        if (isFifth) bullet.Object.LocalScale *= 2;
        if (isFiveDamagemul) totalShootNum++;
        Theatre.Instance.Play("muzzle", bullet.Object.Position, info.size, bullet.Object.Yaw);
        Play(IsRed ? m_superClip : m_clip);
        return true;
    }
}

public sealed class Bullet : PiercingBullet
{
    public int dizznessPro, boomPercent;                     // percent
    public float dizznessTimes;
    public float entryBoomRadius = 3;

    static WeaponAdditionStruct Perks => Player.Instance.m_WeaponStruct;

    public void InitData(WeaponSkillInfo info, bool isFiveDamage)
    {
        // Power reads m_Info, so this has to come first.
        m_Info = info;
        penetrateNum = info.penetrate;
        Get<PoolObject>()!.SetTime(info.duration);
        bulletPower = Power() * (isFiveDamage ? 5 : 1);
        (boomPercent, dizznessPro, dizznessTimes) = (Perks.gunBoom, Perks.gunDizznessPro, Perks.gunDizznessTimes);
    }

    /// <summary>
    /// Only the bonus is rounded, with halves going to the even number: power 10 with gunDamageUp
    /// 0.25 gives 10 + 2 = 12.
    /// </summary>
    int Power() => m_Info.attactPower + (int)MathF.Round(Perks.gunDamageUp * m_Info.attactPower);

    public override void OnRefreshInfo(Enums.AttributeType type)
    {
        base.OnRefreshInfo(type);
        (bulletPower, boomPercent) = (Power(), Perks.gunBoom);
    }

    protected override void Live(float seconds) => Object.Move(Object.Forward * (m_Info.speed * seconds));

    /// <summary>
    /// Runs before the damage and for enemies only; a box skips it.
    /// </summary>
    protected override void BeforeHit(Enemy enemy)
    {
        if (!Chances.Instance.Battle.Percent(dizznessPro)) return;
        enemy.StartDizzy(0, dizznessTimes, 1);
        GameInsideData.Instance.OnSkillReleaseClickAction?.Invoke(12);
    }

    /// <summary>
    /// Runs once for each target struck, boxes included, so a piercing bullet rolls anew each time.
    /// With size 1.5 the radius is 3 * 1.5 = 4.5.
    /// </summary>
    protected override void AfterHit()
    {
        if (!Chances.Instance.Battle.Percent(boomPercent)) return;
        var radius = entryBoomRadius * m_Info.size;
        Theatre.Instance.Play("explosion", Object.Position, radius);
        HitAround(radius, bulletPower);
    }
}
