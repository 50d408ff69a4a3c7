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

    [Amount(TalentPerk.TenfoldHit)]
    const int TenfoldPercent = 1,
        TenfoldFactor = 10;

    [Amount(Perk.CriticalDamage)]
    const float CriticalDamageShare = 1;

    [Amount(Perk.HasteFromInstantKills)]
    const float HasteSharePerInstantKill = 0.01f;

    [Amount(Perk.RushOnInstantKill)]
    const float RushSpeedShare = 0.1f,
        RushHasteShare = 0.15f,
        RushSeconds = 5;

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

    /// <summary>Whether a hit finishes an enemy that is left with less than a tenth of its HP.</summary>
    public bool GetIsTenPercentExecute => isTenPercentExecute;

    /// <summary>Whether a hit finishes an enemy that is left with less than a fifth of its HP.</summary>
    public bool GetIsTwentyPercentExecute => isTwentyPercentExecute;

    /// <summary>Whether critical hits slow the enemy.</summary>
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
        return (m_Struct.criticalDamage + (isDamageUpOnCrivit ? CriticalDamageShare : 0)) * power;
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
            Weapons.AddCdReduction(HasteSharePerInstantKill);
        if (Has(Perk.RushOnInstantKill))
        {
            m_Struct.speedUp_Seckill = RushSpeedShare;
            Weapons.CdReduction_One(RushHasteShare);
            rush.Stop();
            rush = After(RushSeconds, endRush ??= EndRush);
        }
        return true;
    }

    void EndRush()
    {
        m_Struct.speedUp_Seckill = 0;
        Weapons.CdReduction_One(0);
    }

    /// <summary>Rolls for a tenfold hit and returns the factor: 10 or 1.</summary>
    public int CalculateTenMultipleDamage() =>
        isTenMultipleDamage && BattleDice.Percent(TenfoldPercent) ? TenfoldFactor : 1;

    // ---- kills

    [Amount(Perk.ShieldFromKills, Perk.SpeedFromKills)]
    const int KillsPerStep = 200;

    [Amount(Perk.ShieldFromKills)]
    const float ShieldSpeedBonus = 3; // units a second

    [Amount(Perk.SpeedFromKills)]
    const float SpeedSharePerKillStep = 0.015f,
        MostSpeedShareFromKills = 0.15f;

    [Amount(Perk.AttackFromKills)]
    const float AttackSharePerKill = 0.01f,
        KillStackSeconds = 5;

    [Amount(Perk.AttackFromKills)]
    const int MostKillStacks = 20;

    [Amount(Perk.HealOnKill)]
    const int HealOnKillPercent = 2;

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
            killEnemyFloatList.Add(KillStackSeconds);
            m_Struct.powerUp_KillEnemy = killEnemyFloatList.Count * AttackSharePerKill;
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
            m_Struct.speedUp_ShieldKeep = ShieldSpeedBonus;
        }
        if (Has(Perk.SpeedFromKills))
        {
            var speed = m_Struct.speedUp_KillTwoHandredEnemy + SpeedSharePerKillStep;
            m_Struct.speedUp_KillTwoHandredEnemy = MathF.Min(MostSpeedShareFromKills, speed);
        }
    }

    void KillStacks()
    {
        for (var i = killEnemyFloatList.Count - 1; i >= 0; i--)
            if ((killEnemyFloatList[i] -= Clock.Delta) <= 0)
                killEnemyFloatList.RemoveAt(i);
        m_Struct.powerUp_KillEnemy = killEnemyFloatList.Count * AttackSharePerKill;
    }
}
