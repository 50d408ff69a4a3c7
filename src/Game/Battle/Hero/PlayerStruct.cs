using Tables;

namespace Game;

/// <summary>
/// The hero's battle attributes. Everything below the base values is what perks add; a new run starts with a new
/// record.
/// </summary>
public sealed class PlayerStruct
{
    [Amount(Perk.LastStand)]
    const float LastStandHpShare = 0.2f;

    [Amount(Perk.ToughBelowHalf)]
    const float ToughBelowHpShare = 0.5f;

    [Amount(Perk.TreasureInCrates)]
    const int MostTreasuresInCrates = 3;

    /// <summary>The attack that he brings from the account: the HP that a hit of 100 % takes, before perks.</summary>
    public int attackPower;

    /// <summary>His speed before perks, in units a second.</summary>
    public float normalSpeed;

    /// <summary>His maximum HP before perks; <see cref="GetTotalHp"/> includes them.</summary>
    public int totalHp;

    /// <summary>The HP that he has left.</summary>
    public float curHp;

    /// <summary>The HP that talents take off every hit on him.</summary>
    public int reductionNum;

    /// <summary>The HP that talents add to every chicken.</summary>
    public int chickenRecoveryNum;

    /// <summary>The share of all HP that comes back every ten seconds.</summary>
    public float recoveryHp;

    /// <summary>The chance of a critical hit, in percent.</summary>
    public int critical;

    /// <summary>The factor on the damage of a critical hit.</summary>
    public float criticalDamage = 1.5f;

    /// <summary>The chance to dodge a hit, in percent.</summary>
    public int dodge;

    /// <summary>The chance that a hit kills at once, in percent.</summary>
    public float seckill;

    /// <summary>The chance that a crate holds a treasure box, in percent.</summary>
    public int dropBox;

    /// <summary>How many treasure boxes crates may still hold in this run.</summary>
    public int dropBoxNum = MostTreasuresInCrates;

    /// <summary>
    /// Shares on top of the attack: while a revive's shield holds, and after a hit by an elite or a boss.
    /// </summary>
    public float powerUp_ShieldShow,
        powerUp_BossOrEliteHurt;

    /// <summary>The share on top of the attack against elites and bosses.</summary>
    public float powerUp_SomeEnemyPowerUpPercent;

    /// <summary>The share on top of the attack below a fifth of his HP.</summary>
    public float powerUp_HpLowerThanTweenty;

    /// <summary>Shares on top of the attack, each named after the event that gives it.</summary>
    public float powerUp_KillEnemy,
        powerUp_LevelUp,
        powerUp_AddWeapon,
        powerUp_BossComing,
        powerUp_ReviveTime,
        powerUp_IceBoomTime;

    /// <summary>
    /// Shares on top of the attack: for walking, possession, the pet, the start's video and the pet licence.
    /// </summary>
    public float powerUp_PlayerMove,
        powerUp_DeathPossession,
        powerUp_PetSkillUp,
        powerUp_InsideTemp,
        powerUp_PrivilegeUp;

    /// <summary>Shares on top of the maximum HP: from the boost, broken shields, boosts held and a revive.</summary>
    public float hpUp_Rouge,
        hpUp_ShieldHide,
        hpUp_AddNewAttribute,
        hpUp_ReviveTime;

    /// <summary>The share that the day's curse takes off the maximum HP.</summary>
    public float hpUp_DailyHalfHp;

    /// <summary>Shares on top of the maximum HP from the pet and from the pet licence.</summary>
    public float hpUp_PetSkill,
        hpUp_PrivilegeUp;

    /// <summary>
    /// Shares of all HP that one beat heals: of the boost, of the regeneration perk, and of standing still.
    /// </summary>
    public float hpRecovery_Rouge,
        hpRecovery_Entry1,
        hpRecovery_Entry2;

    /// <summary>Units a second on top of the speed, each named after its source.</summary>
    public float speedUp_ShieldKeep,
        speedUp_StartGame,
        speedUp_BeHurt,
        speedUp_BeforeAttributeSkill,
        speedUp_Prop;

    /// <summary>Shares on top of the speed, each named after its source.</summary>
    public float speedUp_BossOrEliteHurt,
        speedUp_KillTwoHandredEnemy,
        speedUp_PsychokinesisClose,
        speedUp_Seckill,
        speedUp_Rouge,
        speedUp_DeathPossession;

    /// <summary>The factor on the speed of a hero who is cursed to be slow when no enemy is near.</summary>
    public float speedDown_AloneSlown = 1;

    /// <summary>Shares that are taken off every hit on him, each named after its source.</summary>
    public float reduction_Rouge,
        reduction_HpLower,
        reduction_HpFull,
        reduction_TowBeHurt,
        reduction_PetSkill;

    /// <summary>
    /// Percent on top of the chance of a critical hit: at full HP, from a talent, and from the boost (which no roll
    /// reads).
    /// </summary>
    public int criticalUp_FullHp,
        criticalUp_MainTalent,
        criticalUp_Attribute;

    /// <summary>Shares on top of all experience, from gear and from the hero in use.</summary>
    public float exp_StartAdd,
        exp_skin;

    /// <summary>Shares on top of what a chicken heals, from a talent and from gear.</summary>
    public float chickenRecovery_Pharmacist,
        chickenRecovery_Move;

    /// <summary>The share of the run's gold that is paid again in its result.</summary>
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
        if (curHp / GetTotalHp() < LastStandHpShare)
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
        if (curHp / total < ToughBelowHpShare)
            sum += reduction_HpLower;
        if (curHp >= total)
            sum += reduction_HpFull;
        return sum;
    }
}
