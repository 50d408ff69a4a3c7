using Tables;

namespace Game;

// HP that comes back by itself: always, while the hero stands, while he is low, and from the damage that he deals.
public sealed partial class Player
{
    // A heal is a share of all HP, and a "time" is the seconds between two heals.
    [Amount(Perk.HealOnCritical, Perk.HealOnKill, Perk.HealWhenLow, Perk.HealBelowHalf, Perk.MindShieldHeals)]
    const float LittleHealShare = 0.01f;

    [Amount(Perk.HealWhenLow, Perk.HasteOnRecovery)]
    const float LowHpShare = 0.3f;

    [Amount(Perk.HealBelowHalf, PetPerk.Heal, PetPerk.BurstHeal)]
    const float HalfHpShare = 0.5f;

    /// <summary>The seconds between two heals of the regeneration boost.</summary>
    public const float hpRecoveryInterial = 10;

    [Amount(Perk.Regeneration)]
    const float entryRecoveryTime = 3;

    [Amount(Perk.HealWhenStanding)]
    const float IdleRecoveryTime = 2;

    [Amount(Perk.HealWhenLow)]
    const float LowRecoveryTime = 2;

    [Amount(Perk.HealBelowHalf)]
    const float HalfRecoveryTime = 1.5f;

    [Amount(Perk.AttackOnTheMove)]
    const float AttackOnTheMoveShare = 0.2f;

    [Amount(Perk.HasteOnRecovery)]
    const float RecoveryHasteShare = 0.2f,
        RecoveryHasteSeconds = 5;

    const float MostLifeStealShare = 0.01f; // of the damage dealt, when no HP is left

    float curBaseRecoveryTime,
        curEntryRecoveryTime,
        curIdleRecoveryTime,
        thirtyPercentRecoveryTime,
        recoverHpByHalfTime,
        curCDAddCountDownTime;
    bool isIdleRecovery,
        isThirtyPercentRecovery,
        isRecoverHpByHalf,
        isCDAddCountDown,
        isOpenSuckBlood;
    float suckBloodPercent;

    void ResetRegeneration()
    {
        curBaseRecoveryTime = 0;
        curEntryRecoveryTime = 0;
        curIdleRecoveryTime = 0;
        thirtyPercentRecoveryTime = 0;
        recoverHpByHalfTime = 0;
        isIdleRecovery = false;
        isThirtyPercentRecovery = false;
        isRecoverHpByHalf = false;
        isCDAddCountDown = false;
        isOpenSuckBlood = false;
        suckBloodPercent = 0;
    }

    void HealALittle() => RecoveryHp(LittleHealShare, isChecken: false);

    void BaseRegeneration()
    {
        var share = m_Struct.hpRecovery_Rouge + m_Struct.recoveryHp;
        if (!Every(ref curBaseRecoveryTime, hpRecoveryInterial) || share <= 0)
            return;
        HealEffect();
        RecoveryHp(share, isChecken: false);
    }

    void RegenerationOfEntry()
    {
        if (Every(ref curEntryRecoveryTime, entryRecoveryTime) && m_Struct.hpRecovery_Entry1 > 0)
            RecoveryHp(m_Struct.hpRecovery_Entry1, isChecken: false);
    }

    // ---- standing and walking

    /// <summary>The stick was let go: the perks of standing begin, those of walking end.</summary>
    public void StartRecoveryHpByIdle()
    {
        isIdleRecovery = true;
        curIdleRecoveryTime = 0;
        m_Struct.powerUp_PlayerMove = 0;
    }

    /// <summary>The stick is held: the perks of walking begin, those of standing end.</summary>
    public void EndRecoveryHpByIdle()
    {
        isIdleRecovery = false;
        if (Has(Perk.AttackOnTheMove))
            m_Struct.powerUp_PlayerMove = AttackOnTheMoveShare;
    }

    void IdleRegeneration()
    {
        if (isIdleRecovery && Every(ref curIdleRecoveryTime, IdleRecoveryTime) && m_Struct.hpRecovery_Entry2 > 0)
            RecoveryHp(m_Struct.hpRecovery_Entry2, isChecken: false);
    }

    // ---- low on HP

    void StartRegenerationAfterHit(float share)
    {
        if (share < LowHpShare && Has(Perk.HealWhenLow))
            isThirtyPercentRecovery = true;
        if (share < HalfHpShare && m_Struct.curHp > 0 && Has(Perk.HealBelowHalf))
            isRecoverHpByHalf = true;
    }

    void AfterHeal(float shareBefore)
    {
        if (HpShare >= LowHpShare)
        {
            isThirtyPercentRecovery = false;
            if (shareBefore < LowHpShare && Has(Perk.HasteOnRecovery))
                StartCoolDownBonus();
        }
        if (HpShare >= HalfHpShare)
            isRecoverHpByHalf = false;
        RefreshSuckBlood();
    }

    void RegenerationWhenLow()
    {
        if (isThirtyPercentRecovery && Every(ref thirtyPercentRecoveryTime, LowRecoveryTime))
            HealALittle();
    }

    void RegenerationBelowHalf()
    {
        if (isRecoverHpByHalf && Every(ref recoverHpByHalfTime, HalfRecoveryTime))
            HealALittle();
    }

    void StartCoolDownBonus()
    {
        isCDAddCountDown = true;
        curCDAddCountDownTime = 0;
        Weapons.AddCdReduction_RecoveryHp(RecoveryHasteShare);
    }

    void CoolDownBonus()
    {
        if (Ends(ref isCDAddCountDown, ref curCDAddCountDownTime, RecoveryHasteSeconds))
            Weapons.AddCdReduction_RecoveryHp(0);
    }

    // ---- life steal

    void RefreshSuckBlood()
    {
        if (isOpenSuckBlood)
            suckBloodPercent = (1 - HpShare) * MostLifeStealShare;
    }

    /// <summary>The hero has taken so many HP from an enemy; with life steal some of it heals him.</summary>
    public void HitSuckBlood(int num)
    {
        if (isOpenSuckBlood)
            AddRealHp(MathF.Max(1, suckBloodPercent * num));
    }
}
