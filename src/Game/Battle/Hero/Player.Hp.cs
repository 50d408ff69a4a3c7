using Engine;
using Tables;

namespace Game;

// Being hurt, healed, killed and revived. Every hurt goes through CutHp, every heal through RecoveryHpReal.
public sealed partial class Player
{
    const float FlashSeconds = 0.2f,
        DeathSeconds = 0.5f;

    bool isDie;
    public bool isInvincible;
    public int reviveNum,
        normalReviveNum,
        petSkillReviveNum; // revives of this run: by gear, by the dialog, by the pet
    public float poisonCd = 0.1f,
        hpRecoveryInterial = 10;

    bool isLightning,
        isPoison;
    float totalLightningTime,
        invincibleTime,
        baseRecoveryTime,
        entryRecoveryTime;
    double poisonTime;
    int farDamageNum,
        hpLossStatistics;
    bool isOpenUnyielding; // one lethal hit is survived

    public bool IsNormalRevive() => normalReviveNum > 0;

    float HpShare => m_Struct.curHp / m_Struct.GetTotalHp();

    void ShowHp() => Marks.UpdatePlayerHp(HpShare);

    /// <summary>Takes away whatever HP lies above the maximum. It is no hit.</summary>
    public void CutHpToTotal()
    {
        m_Struct.curHp = MathF.Min(m_Struct.curHp, m_Struct.GetTotalHp());
        ShowHp();
    }

    // "isFar" marks a hit from a projectile.
    public void CutHp(int cutNum, Enemy? enemy, bool isFar)
    {
        if (isDie || !GameState.IsPlaying)
            return;
        CloseMindShield();
        if (isHolyShield)
        {
            BreakHolyShield();
            return;
        }
        if (isInvincible)
            return;
        if (Draw() < m_Struct.dodge)
        {
            Marks.CreateMissGo(Object);
            return;
        }
        if (enemy != null)
            StrikeBack(enemy);
        isLightning = true;
        totalLightningTime = FlashSeconds;
        SetMaterial(Enums.PlayerMaterialType.Lighting);
        SDKControl.Instance.Vibration();
        Sounds.PlaySoundByType(SoundType.PlayerHit);
        CameraFollow.Instance.Shake(0.7f);

        var cut = (int)MathF.Round((1 - m_Struct.GetReductionFloat()) * (cutNum - m_Struct.reductionNum));
        if (isFar)
            cut -= Math.Abs((int)MathF.Round(farDamageDownPercent * cut));
        cut = Math.Max(1, cut);
        hpLossStatistics += cut;
        if (hpLossStatistics >= m_Struct.GetTotalHp() * 0.2f)
        {
            hpLossStatistics = 0;
            if (Has(6025))
                OpenMindShield(withBurst: true);
        }
        m_Struct.curHp -= cut;
        var share = HpShare;
        ShowHp();
        if (m_Struct.curHp > 0)
            Survived(isFar);
        else if (Has(6063) && Draw() < 30)
            StayAlive();
        else if (isOpenUnyielding)
            OnUnyieldingClick();
        else
            Fall();
        AfterHit(share);
    }

    void Survived(bool isFar)
    {
        if (isFar && ++farDamageNum > 4)
        {
            farDamageNum = 0;
            if (Has(6060))
                StartInvincible(3);
        }
        RefreshSuckBlood();
    }

    void StayAlive()
    {
        m_Struct.curHp = 1;
        ShowHp();
        StartInvincible(2);
    }

    public void OnUnyieldingClick()
    {
        isOpenUnyielding = false;
        StayAlive();
    }

    void Fall()
    {
        isDie = true;
        skinMode?.Stagger();
        Theatre.Play("dust", Place, 1.6f, important: true);
        CameraFollow.Instance.Shake(1);
        Run.ChangePlayerLifeState(true);
        After(DeathSeconds, ResolveDeath, TimeKind.Real);
    }

    // The revive dialog comes once a run, from the third stage on.
    bool MayAskForRevive => normalReviveNum == 0 && Account.CurChapterId >= 3;

    // The run may have been won or left in the meantime: its first end counts.
    void ResolveDeath()
    {
        if (!isDie || Director.IsOver)
            return;
        if (Entry_ReviveSkill() || PetSkillEntry_Revive() || DailyEntry_HalfRevive())
            return;
        if (MayAskForRevive)
            BattleScreens.ShowRevive();
        else
            Die();
    }

    /// <summary>True from the lethal hit until a revive.</summary>
    public bool IsDie => isDie;

    bool Entry_ReviveSkill()
    {
        if (reviveNum > 0 || !(Has(6005) || Has(6006) || Has(6061)))
            return false;
        reviveNum++;
        Revive(Has(6006) || Has(6061) ? 1 : 0.5f);
        if (Has(6006))
        {
            m_Struct.powerUp_ShieldShow = 0.2f;
            OpenHolyShield();
        }
        return true;
    }

    bool PetSkillEntry_Revive()
    {
        if (petSkillReviveNum > 0 || petSkillReviveProbility <= 0 || Draw() >= petSkillReviveProbility)
            return false;
        petSkillReviveNum++;
        Revive(0.5f);
        TellSkill(7);
        return true;
    }

    // At every death anew.
    bool DailyEntry_HalfRevive()
    {
        if (!dailyBuffEntryList.Contains(8006) || Draw() >= 50)
            return false;
        Revive(0.5f);
        return true;
    }

    void Revive(float percent)
    {
        if (Has(6062))
            m_Struct.hpUp_ReviveTime = m_Struct.powerUp_ReviveTime = 0.15f;
        m_Struct.curHp = MathF.Round(m_Struct.GetTotalHp() * percent);
        ShowHp();
        StartInvincible(2);
        Director.OnReviveClear();
        Theatre.Play("revive", Place, important: true);
        isDie = false;
        StandUntilSteered();
        Run.ChangePlayerLifeState(false);
    }

    // From the revive dialog.
    public void NormalRevive(int hpPercent)
    {
        if (Director.IsOver)
            return;
        normalReviveNum++;
        Revive(hpPercent / 100f);
    }

    public void Die() => Director.ResultClick(false);

    public void PoisonHurt(int attack, Enemy? enemy, bool isFar)
    {
        if (isPoison)
            return;
        CutHp(attack, enemy, isFar);
        isPoison = true;
        poisonTime = Clock.GameTime + poisonCd;
    }

    void PoisonLock()
    {
        if (isPoison && Clock.GameTime > poisonTime)
            isPoison = false;
    }

    // "isChecken" marks food, which talents make better.
    public void RecoveryHpReal(float addHp, bool isChecken)
    {
        if (isChecken)
            addHp =
                (m_Struct.chickenRecoveryNum + addHp)
                * (1 + m_Struct.chickenRecovery_Pharmacist + m_Struct.chickenRecovery_Move);
        var before = HpShare;
        m_Struct.curHp = MathF.Min(m_Struct.curHp + MathF.Round(addHp), m_Struct.GetTotalHp());
        ShowHp();
        var share = HpShare;
        if (share >= 0.3f)
        {
            isThirtyPercentRecovery = false;
            if (before < 0.3f && Has(6058))
                StartCoolDownBonus();
        }
        if (share >= 0.5f)
            isRecoverHpByHalf = false;
        RefreshSuckBlood();
    }

    public void RecoveryHp(float percent, bool isChecken) => RecoveryHpReal(m_Struct.GetTotalHp() * percent, isChecken);

    public void EatChicken(int addNum)
    {
        RecoveryHpReal(addNum / 100f * m_Struct.GetTotalHp(), true);
        HealEffect();
        if (Has(6007))
            OpenHolyShield();
    }

    double vampireShownTill;

    public void AddRealHp(float addHp)
    {
        if (m_Struct.curHp >= m_Struct.GetTotalHp())
            return;
        if (vampireShownTill <= Clock.GameTime)
        {
            vampireShownTill = Clock.GameTime + 1;
            HealEffect();
        }
        RecoveryHpReal(addHp, false);
    }

    void HealEffect() => Theatre.Play("heal", Place, 1.2f);

    void BaseRegeneration()
    {
        if (!Every(ref baseRecoveryTime, hpRecoveryInterial))
            return;
        var share = m_Struct.hpRecovery_Rouge + m_Struct.recoveryHp;
        if (share <= 0)
            return;
        HealEffect();
        RecoveryHp(share, false);
    }

    void RegenerationOfEntry()
    {
        if (Every(ref entryRecoveryTime, 3) && m_Struct.hpRecovery_Entry1 > 0)
            RecoveryHp(m_Struct.hpRecovery_Entry1, false);
    }

    // At least so long; what is left of a longer one stays.
    public void StartInvincible(float times)
    {
        invincibleTime = isInvincible ? MathF.Max(invincibleTime, times) : times;
        isLightning = false;
        isInvincible = true;
        SetMaterial(Enums.PlayerMaterialType.Invincible);
    }

    void Invincibility()
    {
        if (!isInvincible || (invincibleTime -= Clock.Delta) > 0)
            return;
        isInvincible = false;
        SetMaterial(Enums.PlayerMaterialType.Normal);
    }

    void HitFlash()
    {
        if (!isLightning || (totalLightningTime -= Clock.Delta) > 0)
            return;
        isLightning = false;
        SetMaterial(Enums.PlayerMaterialType.Normal);
    }
}
