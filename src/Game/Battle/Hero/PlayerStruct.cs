using Tables;

namespace Game;

/// <summary>
/// The hero's battle attributes. Everything below the base values is what perks add; a new run starts with a new
/// record.
/// </summary>
public sealed class PlayerStruct
{
    public int attackPower;
    public float normalSpeed;
    public int totalHp;
    public float curHp;
    public int reductionNum; // off every hit
    public int chickenRecoveryNum; // on top of every chicken
    public float recoveryHp; // share of all HP every 10 s
    public int critical; // percent
    public float criticalDamage = 1.5f;
    public int dodge; // percent
    public float seckill; // percent
    public int dropBox; // percent
    public int dropBoxNum = 3; // roulette boxes that crates may still hold in this run

    public float powerUp_ShieldShow,
        powerUp_BossOrEliteHurt;
    public float powerUp_SomeEnemyPowerUpPercent; // against elites and bosses
    public float powerUp_HpLowerThanTweenty;
    public float powerUp_KillEnemy,
        powerUp_LevelUp,
        powerUp_AddWeapon,
        powerUp_BossComing,
        powerUp_ReviveTime,
        powerUp_IceBoomTime;
    public float powerUp_PlayerMove,
        powerUp_DeathPossession,
        powerUp_PetSkillUp,
        powerUp_InsideTemp,
        powerUp_PrivilegeUp;

    public float hpUp_Rouge,
        hpUp_ShieldHide,
        hpUp_AddNewAttribute,
        hpUp_ReviveTime;
    public float hpUp_DailyHalfHp; // takes away
    public float hpUp_PetSkill,
        hpUp_PrivilegeUp;

    public float hpRecovery_Rouge,
        hpRecovery_Entry1,
        hpRecovery_Entry2;

    // Units a second, then factors.
    public float speedUp_ShieldKeep,
        speedUp_StartGame,
        speedUp_BeHurt,
        speedUp_BeforeAttributeSkill,
        speedUp_Prop;
    public float speedUp_BossOrEliteHurt,
        speedUp_KillTwoHandredEnemy,
        speedUp_PsychokinesisClose,
        speedUp_Seckill,
        speedUp_Rouge,
        speedUp_DeathPossession;
    public float speedDown_AloneSlown = 1;

    public float reduction_Rouge,
        reduction_HpLower,
        reduction_HpFull,
        reduction_TowBeHurt,
        reduction_PetSkill;

    public int criticalUp_FullHp,
        criticalUp_MainTalent,
        criticalUp_Attribute;
    public float exp_StartAdd,
        exp_skin;
    public float chickenRecovery_Pharmacist,
        chickenRecovery_Move;
    public float goldUp_Reault;

    /// <summary>The maximum HP with all bonuses.</summary>
    public int GetTotalHp()
    {
        var factor =
            1
            + hpUp_Rouge
            + hpUp_ShieldHide
            + hpUp_AddNewAttribute
            + hpUp_ReviveTime
            + hpUp_PetSkill
            + hpUp_PrivilegeUp;
        return (int)MathF.Round(factor * totalHp * (1 - hpUp_DailyHalfHp));
    }

    /// <summary>The HP that a hit of 100 % takes from this kind of enemy now.</summary>
    public int GetAttackPower(Enums.EnemyType type, float addPercent = 0)
    {
        float sum =
            1
            + powerUp_ShieldShow
            + powerUp_BossOrEliteHurt
            + powerUp_KillEnemy
            + powerUp_LevelUp
            + powerUp_AddWeapon
            + powerUp_BossComing
            + powerUp_ReviveTime
            + powerUp_IceBoomTime
            + powerUp_PlayerMove
            + powerUp_DeathPossession
            + powerUp_PetSkillUp
            + powerUp_InsideTemp
            + powerUp_PrivilegeUp;
        if (type is Enums.EnemyType.Boss or Enums.EnemyType.Special)
            sum += powerUp_SomeEnemyPowerUpPercent;
        if (curHp / GetTotalHp() < 0.2f)
            sum += powerUp_HpLowerThanTweenty;
        return (int)MathF.Round((sum + addPercent) * attackPower);
    }

    /// <summary>The speed in units a second, with all bonuses.</summary>
    public float GetMoveSpeed()
    {
        var speed =
            normalSpeed
            + speedUp_ShieldKeep
            + speedUp_StartGame
            + speedUp_BeHurt
            + speedUp_BeforeAttributeSkill
            + speedUp_Prop;
        var factor =
            1
            + speedUp_BossOrEliteHurt
            + speedUp_KillTwoHandredEnemy
            + speedUp_PsychokinesisClose
            + speedUp_Seckill
            + speedUp_Rouge
            + speedUp_DeathPossession;
        return speedDown_AloneSlown * speed * factor;
    }

    /// <summary>The share that is taken off every hit on the hero.</summary>
    public float GetReductionFloat()
    {
        float sum = reduction_Rouge + reduction_TowBeHurt + reduction_PetSkill,
            total = GetTotalHp();
        if (curHp / total < 0.5f)
            sum += reduction_HpLower;
        if (curHp >= total)
            sum += reduction_HpFull;
        return sum;
    }
}
