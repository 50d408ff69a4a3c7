using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The one way in which anything hurts an enemy. Damage is in percent of the hero's attack, or of a pet's own power.
public sealed partial class Enemy
{
    /// <summary>The weapon id of damage that no weapon has dealt.</summary>
    public const int NoWeapon = 0;

    [Amount(Perk.BrittleEnemies)]
    const float BrittleShare = 0.2f; // of its full HP, at every hit

    [Amount(Perk.Finisher)]
    const float FinisherHpShare = 0.5f;

    [Amount(Perk.ExecuteBelowTenth)]
    const float ExecuteHpShare = 0.1f;

    [Amount(Perk.ExecuteBelowFifth)]
    const float GreatExecuteHpShare = 0.2f;

    /// <summary>True while a boss's shield is up: only a blow from behind gets through, and breaks it.</summary>
    public bool isShieldRecovery;

    /// <summary>The factor on the damage of the blow that breaks the shield.</summary>
    public int shieldDamageMul = 1;

    [NonSerialized]
    Action? OnShieldDestroy;
    public string? shieldHitEffect;

    bool CanBeHurt => !IsHide && GameState.IsPlaying;

    /// <summary>A weapon's hit. It rolls for an instant kill, then for a tenfold or a critical hit.</summary>
    /// <param name="_cutNum">Damage in percent of the hero's attack.</param>
    /// <param name="_hitPos">Not read.</param>
    /// <param name="hitEffect">The name of an effect to show at the enemy.</param>
    /// <param name="repelF">The speed at which the enemy is knocked back.</param>
    /// <param name="addHurtNum">More damage, in HP.</param>
    /// <param name="cb">Is told the HP that were really taken.</param>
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
        var isCritical = isShieldRecovery && BreaksShield(ref _cutNum);
        var isStopped = isShieldRecovery; // it is still up
        float damage = _cutNum;
        if (realHp >= totalHp)
            damage *= hero.GetFullHpEnemyDamagePer;
        else if (totalHp * FinisherHpShare > realHp)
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
            ShowHit(Player.enemyThunderEffect);
        // Above the weapon's own burst, which would hide that the blow was stopped.
        if (isStopped)
            ShowHit(shieldHitEffect);
    }

    /// <summary>
    /// A hit of a perk or a prop, which counts for no weapon. The power is in percent of the hero's attack.
    /// </summary>
    public void HitWithoutWeapon(int power, float repelF) =>
        EnemyHit(power, Object.Position, hitEffect: null, repelF, level: 1, NoWeapon);

    // A blow meets the boss's shield. One from the front is stopped; one from behind breaks it, and true is returned.
    bool BreaksShield(ref int power)
    {
        if (Vector3.Dot(Object.Forward, (m_player.Position - Object.Position).Flat()) > 0)
        {
            power = 0;
            Sounds.PlayerSoundEffect("boss.block", volume: 1);
            return false;
        }
        power *= shieldDamageMul;
        isShieldRecovery = false;
        OnShieldDestroy?.Invoke();
        return true;
    }

    /// <summary>
    /// Takes <paramref name="cutNum"/> percent of the hero's attack from it, at least 1 HP, without any roll.
    /// </summary>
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
            hurt += (int)(totalHp * BrittleShare);
        hurt += addHurtNum;
        Run.DamageStatistics(weaponId, hurt);
        Marks.CreateEnemyHpGo(hurt, Object, isCritical, cutNum * 0.01f);
        var dealt = Math.Max(1, hurt);
        cb?.Invoke(dealt);
        hero.HitSuckBlood(dealt);
        realHp -= dealt;
        if (realHp <= 0)
            Kill(level, repelP);
        else if (IsExecutedBy(hero))
            Finish(repelP);
        else
        {
            StartSpasticity(repelP);
            if (isCritical)
                StartCriticalSpeedChange();
        }
        TellBossHp();
    }

    /// <summary>A pet's hit, in percent of the pet's own power. None of the hero's perks counts.</summary>
    /// <param name="cb">Not read.</param>
    public void EnemyHit_Pet(int _cutNum, int basePower, string? hitEffect, float repelF, Action<int>? cb = null)
    {
        if (!CanBeHurt)
            return;
        CutHp_Pet(_cutNum, basePower, repelF, level: 1, isCritical: false, NoWeapon);
        ShowHit(hitEffect);
    }

    /// <summary>Takes <paramref name="cutNum"/> percent of a pet's power from it, at least 1 HP.</summary>
    /// <param name="isCritical">Not read.</param>
    /// <param name="weaponId">Not read.</param>
    /// <param name="addHurtNum">Not read.</param>
    /// <param name="cb">Not read.</param>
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
        Run.DamageStatistics(NoWeapon, hurt);
        Marks.CreateEnemyHpGo(hurt, Object, isCritical: false, cutNum * 0.01f);
        realHp -= Math.Max(1, hurt);
        if (realHp <= 0)
            Kill(level, repelP);
        else
            StartSpasticity(repelP);
        TellBossHp();
    }

    bool IsExecutedBy(Player hero)
    {
        if (m_Type == Enums.EnemyType.Boss)
            return false;
        return hero.GetIsTenPercentExecute && realHp < totalHp * ExecuteHpShare
            || hero.GetIsTwentyPercentExecute && realHp < totalHp * GreatExecuteHpShare;
    }

    // A death that counts for the hero's perks.
    void Kill(int level, float repelF)
    {
        Die(level, repelF);
        Hero.AddEnemyKillNum();
    }

    // An instant kill, however many HP are left.
    void Finish(float repelF)
    {
        Marks.CreateSeckillGo(Object);
        Kill(level: 1, repelF);
    }

    /// <summary>Kills it on the spot, because a sheep takes its place.</summary>
    public void ChangeSheep()
    {
        if (!IsHide)
            Kill(level: 1, repelF: 0);
    }

    /// <summary>Heals a share of its full HP: 1 is everything.</summary>
    public void RecovryHp(float percent)
    {
        if (IsHide)
            return;
        realHp = (int)MathF.Round(MathF.Min(totalHp * percent + realHp, totalHp));
        Theatre.Instance.Play("boss_heal", Object.Position, Radius / 2);
        TellBossHp();
    }

    /// <summary>Gives the HP that it has left and its full HP.</summary>
    public void GetHp(out int curHp, out int total)
    {
        curHp = realHp;
        total = totalHp;
    }

    /// <summary>
    /// Raises or lowers a boss's shield, with what to call when it breaks, the factor on the breaking blow and the
    /// effect of a blocked one.
    /// </summary>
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
