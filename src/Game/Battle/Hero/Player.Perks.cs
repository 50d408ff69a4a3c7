using System.Numerics;
using Engine;
using Tables;

namespace Game;

// What perks do during the run: shields, bonuses for a while, and the rolls that enemies ask for at every hit.
public sealed partial class Player
{
    const int MostKillStacks = 20,
        KillStep = 200;
    const float MindShieldRadius = 15;

    FireTrail trail;

    bool isHolyShield;
    int enemyKillNum,
        beHurtNum;
    bool isBossOrEliteHurt;
    float bossOrEliteHurtTime;
    bool isIdleRecovery;
    float curIdleRecoveryTime;
    bool isPsychokinesis,
        isBoomPsychokinesis;
    float curPsychokinesisTime,
        curBoomPsychokinesisTime,
        curPsychokinesisRecoveryHp;
    bool isFullHpSlownDown;
    float slownDownTimes;
    const float slownDownRadius = 10;
    bool isKillEnemyPowerUp;
    readonly List<float> killEnemyFloatList = []; // seconds left of each stack
    bool isPowerUpByLevelCd;
    float curPowerUpLevelUpTime,
        powerUpByLevelUpTime = 5;
    bool isBeHurtSpeedUp;
    float curBeHurtSpeedUpTime;
    bool isThirtyPercentRecovery,
        isRecoverHpByHalf;
    float thirtyPercentRecoveryTime,
        recoverHpByHalfTime;
    bool isCDAddCountDown;
    float curCDAddCountDownTime;
    float farDamageDownPercent;
    bool isDamageUpOnCrivit;
    bool isIceBoomCd;
    float iceBoomCdTime;
    bool isDeathPossession;
    float deathPossessionCd;
    bool isOpenSuckBlood,
        isEnemyStrengWithHp;
    float suckBloodPercent;
    bool isTenMultipleDamage,
        isHpUpByAddAttribute,
        isDamageUpByAddWeapon,
        isDamageUpByBossComing;
    Routine speedOfClosedShield,
        bonusOfSeckill;
    readonly List<Collider> near = [];

    // What enemies ask at every hit, at their death and when they appear.
    public float GetFullHpEnemyDamagePer { get; private set; } = 1;
    public float GetHalfHpEnemyAdditionalDamage { get; private set; }
    public bool GetIsTenPercentExecute { get; private set; }
    public bool GetIsTwentyPercentExecute { get; private set; }
    public bool GetIsSlownDownEnemyByCritical { get; private set; }
    public bool GetIsAdditionalDeductionsHp { get; private set; }
    public bool GetIsDoubleEnemyHp { get; private set; }
    public bool GetIsEnemyCantBeatBack { get; private set; }
    public int GetEnemyBullletHurtMul { get; private set; } = 1;

    void ResetPerks()
    {
        isHolyShield = false;
        enemyKillNum = 0;
        beHurtNum = 0;
        hpLossStatistics = 0;
        isBossOrEliteHurt = false;
        bossOrEliteHurtTime = 0;
        isIdleRecovery = false;
        curIdleRecoveryTime = 0;
        isPsychokinesis = false;
        isBoomPsychokinesis = false;
        curPsychokinesisTime = 0;
        curBoomPsychokinesisTime = 0;
        curPsychokinesisRecoveryHp = 0;
        isFullHpSlownDown = false;
        slownDownTimes = 0;
        isKillEnemyPowerUp = false;
        killEnemyFloatList.Clear();
        isPowerUpByLevelCd = false;
        curPowerUpLevelUpTime = 0;
        powerUpByLevelUpTime = 5;
        isBeHurtSpeedUp = false;
        curBeHurtSpeedUpTime = 0;
        isLongTimeNotAddExp = false;
        activeAddExpTime = IdleSeconds;
        isThirtyPercentRecovery = false;
        isRecoverHpByHalf = false;
        isCDAddCountDown = false;
        thirtyPercentRecoveryTime = 0;
        recoverHpByHalfTime = 0;
        baseRecoveryTime = 0;
        entryRecoveryTime = 0;
        farDamageDownPercent = 0;
        isDamageUpOnCrivit = false;
        isIceBoomCd = false;
        isDeathPossession = false;
        isSelectTwiceSkill = false;
        isOpenSuckBlood = false;
        suckBloodPercent = 0;
        isEnemyStrengWithHp = false;
        GetFullHpEnemyDamagePer = 1;
        GetHalfHpEnemyAdditionalDamage = 0;
        GetEnemyBullletHurtMul = 1;
        GetIsTenPercentExecute = false;
        GetIsTwentyPercentExecute = false;
        GetIsSlownDownEnemyByCritical = false;
        GetIsAdditionalDeductionsHp = false;
        GetIsDoubleEnemyHp = false;
        GetIsEnemyCantBeatBack = false;
        isShootChangeSheep = false;
        isShootSheepComb = false;
        trail.Clear();
    }

    // Every bonus that lasts for a while: true when it has just ended.
    static bool Ends(ref bool isOn, ref float time, float length)
    {
        if (!isOn || (time += Clock.Delta) < length)
            return false;
        return !(isOn = false);
    }

    // ---- being hit

    void StrikeBack(Enemy enemy)
    {
        if (Has(6047))
            enemy.StartActiveDamageSpeedCD(0.2f, 1);
        if (Has(6054))
            enemy.EnemyHit(300, Place, null, 40, 1, 0);
        if (enemy.m_Type is not (Enums.EnemyType.Boss or Enums.EnemyType.Special))
            return;
        isBossOrEliteHurt = true;
        bossOrEliteHurtTime = 0;
        if (Has(6014))
        {
            m_Struct.powerUp_BossOrEliteHurt = 0.2f;
            m_Struct.speedUp_BossOrEliteHurt = 0.15f;
        }
    }

    void EliteHurt()
    {
        if (Ends(ref isBossOrEliteHurt, ref bossOrEliteHurtTime, 5))
        {
            m_Struct.powerUp_BossOrEliteHurt = 0;
            m_Struct.speedUp_BossOrEliteHurt = 0;
        }
    }

    // "share" is the HP that the hit left, even when the hero was saved from it.
    void AfterHit(float share)
    {
        if (Has(6049))
        {
            isBeHurtSpeedUp = true;
            curBeHurtSpeedUpTime = 0;
            m_Struct.speedUp_BeHurt = 5;
        }
        if (Has(6053) && ++beHurtNum >= 2)
        {
            beHurtNum = 0;
            m_Struct.reduction_TowBeHurt = MathF.Min(0.2f, m_Struct.reduction_TowBeHurt + 0.01f);
        }
        if (share < 0.3f && Has(6057))
            isThirtyPercentRecovery = true;
        if (share < 0.5f && m_Struct.curHp > 0 && Has(6070))
            isRecoverHpByHalf = true;
        if (Has(6071))
            IceBomb();
    }

    void SpeedAfterHit()
    {
        if (Ends(ref isBeHurtSpeedUp, ref curBeHurtSpeedUpTime, 5))
            m_Struct.speedUp_BeHurt = 0;
    }

    void RegenerationBelowThird()
    {
        if (isThirtyPercentRecovery && Every(ref thirtyPercentRecoveryTime, 2))
            RecoveryHp(0.01f, false);
    }

    void RegenerationBelowHalf()
    {
        if (isRecoverHpByHalf && Every(ref recoverHpByHalfTime, 1.5f))
            RecoveryHp(0.01f, false);
    }

    void StartCoolDownBonus()
    {
        isCDAddCountDown = true;
        curCDAddCountDownTime = 0;
        Weapons.AddCdReduction_RecoveryHp(0.2f);
    }

    void CoolDownBonus()
    {
        if (Ends(ref isCDAddCountDown, ref curCDAddCountDownTime, 5))
            Weapons.AddCdReduction_RecoveryHp(0);
    }

    void IceBomb()
    {
        var isStrong = Has(6072);
        if (isStrong)
            m_Struct.powerUp_IceBoomTime = 0.2f;
        if (isIceBoomCd)
            return;
        isIceBoomCd = true;
        iceBoomCdTime = 60;
        IceReady.Hide();
        Theatre.Play("freeze", Place, 22, important: true);
        Sounds.PlayerSoundEffect("iceblock", 1);
        Director.OnBombClear(isStrong ? 2000 : 1000);
    }

    void IceBombCoolDown()
    {
        if (!isIceBoomCd || (iceBoomCdTime -= Clock.Delta) > 0)
            return;
        isIceBoomCd = false;
        m_Struct.powerUp_IceBoomTime = 0;
        IceReady.Show();
    }

    // ---- the two shields

    void OpenHolyShield()
    {
        isHolyShield = true;
        Shield.Show();
    }

    void BreakHolyShield()
    {
        isHolyShield = false;
        Shield.Hide();
        Theatre.Play("shield_break", Place, important: true);
        m_Struct.speedUp_ShieldKeep = 0;
        m_Struct.powerUp_ShieldShow = 0;
        if (Has(6008))
            StartInvincible(1);
        if (Has(6010))
            m_Struct.hpUp_ShieldHide = MathF.Min(0.2f, m_Struct.hpUp_ShieldHide + 0.04f);
        ShowHp();
    }

    void OpenMindShield(bool withBurst)
    {
        isPsychokinesis = true;
        isBoomPsychokinesis |= withBurst;
        MindShield.Show();
    }

    void CloseMindShield()
    {
        if (!isPsychokinesis)
            return;
        isPsychokinesis = false;
        MindShield.Hide();
        if (Has(6022) && Draw() < 20)
            OpenMindShield(withBurst: false);
        if (isBoomPsychokinesis)
            BurstMindShield();
        if (!Has(6029))
            return;
        m_Struct.speedUp_PsychokinesisClose = 0.15f;
        speedOfClosedShield.Stop();
        speedOfClosedShield = After(10, () => m_Struct.speedUp_PsychokinesisClose = 0);
    }

    void BurstMindShield()
    {
        Theatre.Play("slam", Place, MindShieldRadius, important: true);
        Space.Instance.Find(Area.Disc(Place, MindShieldRadius), Layer.Enemy, near);
        foreach (var target in near)
            target.Object.GetInParents<Enemy>()?.EnemyHit(100, Place, null, 40, 1, 0);
    }

    void MindShieldTimers()
    {
        if (Has(6027) && Every(ref curPsychokinesisTime, 30))
            OpenMindShield(withBurst: true);
        if (!isPsychokinesis)
            return;
        if (Has(6028) && Every(ref curBoomPsychokinesisTime, 10))
            BurstMindShield();
        if (Has(6030) && Every(ref curPsychokinesisRecoveryHp, 3))
            RecoveryHp(0.01f, false);
    }

    // ---- standing and walking

    public void StartRecoveryHpByIdle()
    {
        isIdleRecovery = true;
        curIdleRecoveryTime = 0;
        m_Struct.powerUp_PlayerMove = 0;
    }

    public void EndRecoveryHpByIdle()
    {
        isIdleRecovery = false;
        if (Has(6075))
            m_Struct.powerUp_PlayerMove = 0.2f;
    }

    void IdleRegeneration()
    {
        if (isIdleRecovery && Every(ref curIdleRecoveryTime, 2) && m_Struct.hpRecovery_Entry2 > 0)
            RecoveryHp(m_Struct.hpRecovery_Entry2, false);
    }

    void SlowAura()
    {
        if (!isFullHpSlownDown || m_Struct.curHp < m_Struct.GetTotalHp() || !Every(ref slownDownTimes, 0.15f))
            return;
        foreach (var enemy in Director.m_enemyList)
            enemy.slownDownSpeed_FullHp =
                Vector3.DistanceSquared(enemy.Object.Position, Place) <= slownDownRadius * slownDownRadius ? 0.8f : 1;
    }

    // The further the next enemy is, the slower the hero.
    void LoneSlow()
    {
        const float Nearest = 10,
            Farthest = 40,
            Most = 0.8f;
        var away = Math.Clamp(Director.CaulateMinDistanceEnemy(Place), Nearest, Farthest);
        m_Struct.speedDown_AloneSlown = 1 - Most * (away - Nearest) / (Farthest - Nearest);
        StartTimer("AloneSlownDown", 0.1f, LoneSlow);
    }

    // ---- killing

    public void AddEnemyKillNum()
    {
        if (++enemyKillNum >= KillStep)
        {
            enemyKillNum = 0;
            if (Has(6009))
            {
                OpenHolyShield();
                m_Struct.speedUp_ShieldKeep = 3;
            }
            if (Has(6019))
                m_Struct.speedUp_KillTwoHandredEnemy = MathF.Min(0.15f, m_Struct.speedUp_KillTwoHandredEnemy + 0.015f);
        }
        if (isKillEnemyPowerUp && killEnemyFloatList.Count < MostKillStacks)
        {
            killEnemyFloatList.Add(5);
            m_Struct.powerUp_KillEnemy = killEnemyFloatList.Count * 0.01f;
        }
        if (Has(6050) && Draw() < 2)
            RecoveryHp(0.01f, false);
    }

    void KillStacks()
    {
        for (var i = killEnemyFloatList.Count - 1; i >= 0; i--)
            if ((killEnemyFloatList[i] -= Clock.Delta) <= 0)
                killEnemyFloatList.RemoveAt(i);
        m_Struct.powerUp_KillEnemy = killEnemyFloatList.Count * 0.01f;
    }

    public float IsCritical(float power, out bool isCri)
    {
        var chance =
            m_Struct.critical
            + m_Struct.criticalUp_MainTalent
            + (m_Struct.curHp >= m_Struct.GetTotalHp() ? m_Struct.criticalUp_FullHp : 0);
        isCri = Draw() < chance;
        if (!isCri)
            return power;
        if (Has(6012))
            RecoveryHp(0.01f, false);
        return (isDamageUpOnCrivit ? m_Struct.criticalDamage + 1 : m_Struct.criticalDamage) * power;
    }

    public bool IsSeckill()
    {
        if (isForgetMeState)
            return true;
        if (Draw() >= m_Struct.seckill)
            return false;
        var weapons = Weapons;
        if (Has(6016))
            weapons.AddCdReduction(0.01f);
        if (!Has(6068))
            return true;
        m_Struct.speedUp_Seckill = 0.1f;
        weapons.CdReduction_One(0.15f);
        bonusOfSeckill.Stop();
        bonusOfSeckill = After(
            5,
            () =>
            {
                m_Struct.speedUp_Seckill = 0;
                // Not the local one: every hit would pay for the capture.
                Weapons.CdReduction_One(0);
            }
        );
        return true;
    }

    public int CalculateTenMultipleDamage() => isTenMultipleDamage && Draw() < 1 ? 10 : 1;

    void RefreshSuckBlood()
    {
        if (isOpenSuckBlood)
            suckBloodPercent = (1 - HpShare) * 0.01f;
    }

    public void HitSuckBlood(int num)
    {
        if (isOpenSuckBlood)
            AddRealHp(MathF.Max(1, suckBloodPercent * num));
    }

    public float DailyEntry_EnemyStrong() => isEnemyStrengWithHp ? MathF.Max(1, HpShare * 0.5f + 1) : 1;

    // ---- levels, bosses, crates, the sickle

    void StartLevelUpBonus()
    {
        isPowerUpByLevelCd = true;
        curPowerUpLevelUpTime = 0;
        m_Struct.powerUp_LevelUp = 0.5f;
    }

    void LevelUpBonus()
    {
        if (Ends(ref isPowerUpByLevelCd, ref curPowerUpLevelUpTime, powerUpByLevelUpTime))
            m_Struct.powerUp_LevelUp = 0;
    }

    public void DamageUpOnBossComing()
    {
        if (!isDamageUpByBossComing)
            return;
        m_Struct.powerUp_BossComing = 0.3f;
        After(5, () => m_Struct.powerUp_BossComing = 0);
    }

    public bool IsDropHoerseLampBox()
    {
        if (m_Struct.dropBoxNum == 0 || Draw() >= m_Struct.dropBox)
            return false;
        m_Struct.dropBoxNum--;
        return true;
    }

    public bool Entry_SickleDamageUp() => Has(6076);

    public bool Entry_BigDesthSickle() => Has(6078);

    public void Entry_DeathPossession()
    {
        if (!Has(6077) || BattleDice.Between(0f, 100f) >= 0.3f)
            return;
        isDeathPossession = true;
        deathPossessionCd = 5;
        m_Struct.powerUp_DeathPossession = 1;
        m_Struct.speedUp_DeathPossession = 0.2f;
        Possession.Show();
    }

    void DeathPossession()
    {
        if (!isDeathPossession || (deathPossessionCd -= Clock.Delta) > 0)
            return;
        isDeathPossession = false;
        m_Struct.powerUp_DeathPossession = 0;
        m_Struct.speedUp_DeathPossession = 0;
        Possession.Hide();
    }

    public void LevelUpAttribute(Enums.AttributeType type)
    {
        var options = Options;
        var more = options.GetAddValue((Enums.RougeOptionsType)type) - 1;
        switch (type)
        {
            case Enums.AttributeType.AddHp:
                m_Struct.hpUp_Rouge = more;
                break;
            case Enums.AttributeType.AddResistance:
                m_Struct.reduction_Rouge = more;
                break;
            case Enums.AttributeType.AddHpTimes:
                m_Struct.hpRecovery_Rouge = more;
                break;
            case Enums.AttributeType.AddSpeed:
                m_Struct.speedUp_Rouge = more;
                break;
            case Enums.AttributeType.AddCritical:
                m_Struct.criticalUp_Attribute = (int)MathF.Round(more * 100);
                break;
        }
        m_Struct.speedUp_BeforeAttributeSkill = 0;
        if (isHpUpByAddAttribute)
            m_Struct.hpUp_AddNewAttribute = 0.02f * options.GetRougeOptionStrList_Attribute().Count;
        ShowHp();
    }

    public void LevelUpWeapon(Enums.WeaponType type)
    {
        if (isDamageUpByAddWeapon)
            m_Struct.powerUp_AddWeapon = 0.02f * Options.GetRougeOptionStrList_Weapon().Count;
    }
}
