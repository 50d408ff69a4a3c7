using Engine;
using Tables;

namespace Game;

// The perks of hitting and killing: what an enemy asks at every hit, and what the hero gains from its death.
public sealed partial class Player
{
    void ResetKills()
    {
        fullHpEnemyDamageP = 1;
        halfHpEnemyAdditionalDamage = 0;
        isTenPercentExecute = false;
        isTwentyPercentExecute = false;
        isSlownDownEnemyByCritical = false;
        isAdditionalDeductionsHp = false;
        isDamageUpOnCrivit = false;
        enemyKillNum = 0;
        isKillEnemyPowerUp = false;
        killEnemyFloatList.Clear();
    }

    // ---- hits

    const int TenfoldPercent = 1;
    const float GreaterCriticalDamage = 1,
        HastePerInstantKill = 0.01f,
        RushSpeed = 0.1f,
        RushHaste = 0.15f;

    float fullHpEnemyDamageP = 1,
        halfHpEnemyAdditionalDamage;
    bool isTenPercentExecute,
        isTwentyPercentExecute,
        isSlownDownEnemyByCritical,
        isAdditionalDeductionsHp,
        isDamageUpOnCrivit,
        isTenMultipleDamage;
    Routine rush;
    Action? endRush;

    /// <summary>The factor on damage to an unhurt enemy.</summary>
    public float GetFullHpEnemyDamagePer => fullHpEnemyDamageP;

    /// <summary>The share of damage that is added against an enemy below half its HP.</summary>
    public float GetHalfHpEnemyAdditionalDamage => halfHpEnemyAdditionalDamage;

    public bool GetIsTenPercentExecute => isTenPercentExecute;
    public bool GetIsTwentyPercentExecute => isTwentyPercentExecute;
    public bool GetIsSlownDownEnemyByCritical => isSlownDownEnemyByCritical;

    /// <summary>True when every hit also takes a fifth of a common enemy's full HP.</summary>
    public bool GetIsAdditionalDeductionsHp => isAdditionalDeductionsHp;

    /// <summary>Rolls for a critical hit and returns the power, raised if it is one.</summary>
    public float IsCritical(float power, out bool isCri)
    {
        var chance = m_Struct.critical + m_Struct.criticalUp_MainTalent;
        if (IsAtFullHp)
            chance += m_Struct.criticalUp_FullHp;
        isCri = BattleDice.Percent(chance);
        if (!isCri)
            return power;
        if (Has(Perk.HealOnCritical))
            HealALittle();
        return (m_Struct.criticalDamage + (isDamageUpOnCrivit ? GreaterCriticalDamage : 0)) * power;
    }

    /// <summary>Rolls for an instant kill. Its perks fire even when the target is a boss, who survives it.</summary>
    public bool IsSeckill()
    {
        if (isForgetMeState)
            return true;
        // The roll is a whole number, so a chance of 1.5 comes true twice in a hundred.
        if (BattleDice.Between(0, 99) >= m_Struct.seckill)
            return false;
        if (Has(Perk.HasteFromInstantKills))
            Weapons.AddCdReduction(HastePerInstantKill);
        if (Has(Perk.RushOnInstantKill))
        {
            m_Struct.speedUp_Seckill = RushSpeed;
            Weapons.CdReduction_One(RushHaste);
            rush.Stop();
            rush = After(BonusSeconds, endRush ??= EndRush);
        }
        return true;
    }

    void EndRush()
    {
        m_Struct.speedUp_Seckill = 0;
        Weapons.CdReduction_One(0);
    }

    /// <summary>Rolls for a tenfold hit and returns the factor: 10 or 1.</summary>
    public int CalculateTenMultipleDamage() => isTenMultipleDamage && BattleDice.Percent(TenfoldPercent) ? 10 : 1;

    // ---- kills

    const int KillsPerStep = 200,
        MostKillStacks = 20,
        HealOnKillPercent = 2;
    const float ShieldSpeed = 3, // units a second
        SpeedPerKillStep = 0.015f,
        MostSpeedFromKills = 0.15f,
        AttackPerKill = 0.01f;

    int enemyKillNum; // since the last step
    bool isKillEnemyPowerUp;
    readonly List<float> killEnemyFloatList = new(MostKillStacks); // seconds left of each stack

    /// <summary>Counts one kill of the hero's side for his perks.</summary>
    public void AddEnemyKillNum()
    {
        if (++enemyKillNum >= KillsPerStep)
            KillStep();
        if (isKillEnemyPowerUp && killEnemyFloatList.Count < MostKillStacks)
        {
            killEnemyFloatList.Add(BonusSeconds);
            m_Struct.powerUp_KillEnemy = killEnemyFloatList.Count * AttackPerKill;
        }
        if (Has(Perk.HealOnKill) && BattleDice.Percent(HealOnKillPercent))
            HealALittle();
    }

    void KillStep()
    {
        enemyKillNum = 0;
        if (Has(Perk.ShieldFromKills))
        {
            OpenHolyShield();
            m_Struct.speedUp_ShieldKeep = ShieldSpeed;
        }
        if (Has(Perk.SpeedFromKills))
        {
            var speed = m_Struct.speedUp_KillTwoHandredEnemy + SpeedPerKillStep;
            m_Struct.speedUp_KillTwoHandredEnemy = MathF.Min(MostSpeedFromKills, speed);
        }
    }

    void KillStacks()
    {
        for (var i = killEnemyFloatList.Count - 1; i >= 0; i--)
            if ((killEnemyFloatList[i] -= Clock.Delta) <= 0)
                killEnemyFloatList.RemoveAt(i);
        m_Struct.powerUp_KillEnemy = killEnemyFloatList.Count * AttackPerKill;
    }
}
