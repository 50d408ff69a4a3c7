using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The one way in which anything hurts an enemy. Damage is in percent of the hero's attack, or of a pet's own power.
public sealed partial class Enemy
{
    /// <summary>The weapon id of damage that no weapon has dealt.</summary>
    public const int NoWeapon = 0;

    const float BrittleShare = 0.2f; // of its full HP at every hit, under that blessing

    public bool isShieldRecovery; // only blows from behind get through, and break it
    public int shieldDamageMul = 1; // what that blow deals

    [NonSerialized]
    public Action? OnShieldDestroy;
    public string? shieldHitEffect;

    bool CanBeHurt => !IsHide && GameState.IsPlaying;

    // "addHurtNum" is in HP; "cb" hears the HP really taken. Effects go by their names.
    public void EnemyHit(
        int _cutNum,
        Vector3 _hitPos,
        string? hitEffect,
        float repelF,
        int level,
        int weaponId,
        int addHurtNum = 0,
        Action<int>? cb = null
    )
    {
        if (!CanBeHurt)
            return;
        var hero = Hero;
        if (hero.IsSeckill() && m_Type != Enums.EnemyType.Boss)
        {
            var rest = realHp;
            Finish(repelF);
            Run.DamageStatistics(weaponId, rest);
            return;
        }
        var isCritical = isShieldRecovery && MeetShield(ref _cutNum);
        float damage = _cutNum;
        if (realHp >= totalHp)
            damage *= hero.GetFullHpEnemyDamagePer;
        else if (totalHp * 0.5f > realHp)
            damage *= 1 + hero.GetHalfHpEnemyAdditionalDamage;
        var times = hero.CalculateTenMultipleDamage();
        if (times > 1)
            damage *= times;
        else
        {
            damage = hero.IsCritical((int)damage, out var isLucky);
            isCritical |= isLucky;
        }
        CutHp(damage, repelF, level, isCritical, weaponId, addHurtNum, cb);
        ShowHit(hitEffect);
        if (weaponId == (int)Enums.WeaponType.Club && addHurtNum >= 1)
            ShowHit("shock");
    }

    /// <summary>A hit of a perk or a prop, which counts for no weapon. The power is in percent of the hero's attack.</summary>
    public void HitWithoutWeapon(int power, float repelF) =>
        EnemyHit(power, Object.Position, hitEffect: null, repelF, level: 1, NoWeapon);

    // True when the blow came from behind and broke it; from the front nothing gets through.
    bool MeetShield(ref int power)
    {
        if (Vector3.Dot(Object.Forward, (m_player.Position - Object.Position).Flat()) > 0)
        {
            power = 0;
            ShowHit(shieldHitEffect);
            Sounds.PlayerSoundEffect("boss.block", 1);
            return false;
        }
        power *= shieldDamageMul;
        isShieldRecovery = false;
        OnShieldDestroy?.Invoke();
        return true;
    }

    public void CutHp(
        float cutNum,
        float repelP,
        int level,
        bool isCritical,
        int weaponId,
        int addHurtNum = 0,
        Action<int>? cb = null
    )
    {
        if (!CanBeHurt)
            return;
        var hero = Hero;
        if (isDizzy)
            cutNum *= m_DizzyDamageMul;
        var hurt = (int)MathF.Round(cutNum * hero.m_Struct.GetAttackPower(m_Type) * 0.01f);
        if (hero.GetIsAdditionalDeductionsHp && m_Type is not (Enums.EnemyType.Special or Enums.EnemyType.Boss))
            hurt += (int)(totalHp * 0.2f);
        hurt += addHurtNum;
        Run.DamageStatistics(weaponId, hurt);
        Marks.CreateEnemyHpGo(hurt, Object, isCritical, cutNum * 0.01f);
        var dealt = Math.Max(1, hurt);
        cb?.Invoke(dealt);
        hero.HitSuckBlood(dealt);
        realHp -= dealt;
        if (realHp <= 0)
        {
            Die(level, repelP);
            hero.AddEnemyKillNum();
        }
        else if (
            m_Type != Enums.EnemyType.Boss
            && (
                hero.GetIsTenPercentExecute && totalHp * 0.1f > realHp
                || hero.GetIsTwentyPercentExecute && totalHp * 0.2f > realHp
            )
        )
            Finish(repelP);
        else
        {
            StartSpasticity(repelP);
            if (isCritical)
                StartCriticalSpeedChange();
        }
        TellBossHp();
    }

    public void EnemyHit_Pet(int _cutNum, int basePower, string? hitEffect, float repelF, Action<int>? cb = null)
    {
        if (!CanBeHurt)
            return;
        CutHp_Pet(_cutNum, basePower, repelF, 1, false, 0);
        ShowHit(hitEffect);
    }

    public void CutHp_Pet(
        float cutNum,
        int basePower,
        float repelP,
        int level,
        bool isCritical,
        int weaponId,
        int addHurtNum = 0,
        Action<int>? cb = null
    )
    {
        if (!CanBeHurt)
            return;
        var hurt = (int)MathF.Round(basePower * cutNum * 0.01f);
        Run.DamageStatistics(0, hurt);
        Marks.CreateEnemyHpGo(hurt, Object, false, cutNum * 0.01f);
        realHp -= Math.Max(1, hurt);
        if (realHp <= 0)
        {
            Die(level, repelP);
            Hero.AddEnemyKillNum();
        }
        else
            StartSpasticity(repelP);
        TellBossHp();
    }

    // At once, whatever is left of it.
    void Finish(float repelF)
    {
        Marks.CreateSeckillGo(Object);
        Die(1, repelF);
        Hero.AddEnemyKillNum();
    }

    public void ChangeSheep()
    {
        if (IsHide)
            return;
        Die(1, 0);
        Hero.AddEnemyKillNum();
    }

    public void RecovryHp(float percent)
    {
        if (IsHide)
            return;
        realHp = (int)MathF.Round(MathF.Min(totalHp * percent + realHp, totalHp));
        Theatre.Instance.Play("boss_heal", Object.Position, Radius / 2);
        TellBossHp();
    }

    public void GetHp(out int curHp, out int total)
    {
        curHp = realHp;
        total = totalHp;
    }

    public void SetBossShieldRecovery(bool isShield, Action? cb, int mul, string? effect)
    {
        isShieldRecovery = isShield;
        OnShieldDestroy = cb;
        shieldDamageMul = mul;
        shieldHitEffect = effect;
    }

    void TellBossHp()
    {
        if (m_Type == Enums.EnemyType.Boss)
            Run.OnBossFillAmountEvent.Raise(Director.GetBossHpFillAmount());
    }
}
