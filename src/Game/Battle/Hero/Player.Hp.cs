using Engine;
using Tables;

namespace Game;

// Being hurt and healed. Every hurt goes through CutHp, every heal through RecoveryHpReal.
public sealed partial class Player
{
    const float FlashSeconds = 0.2f,
        poisonCd = 0.1f;

    /// <summary>True while no hit can hurt the hero.</summary>
    public bool isInvincible;
    bool isLightning, // the flash of a hit
        isPoison;
    float totalLightningTime,
        invincibleTime;
    double poisonTime,
        healShownUntil;

    float HpShare => m_Struct.curHp / m_Struct.GetTotalHp();
    bool IsAtFullHp => m_Struct.curHp >= m_Struct.GetTotalHp();

    void ShowHp() => Marks.UpdatePlayerHp(HpShare);

    /// <summary>Takes away whatever HP lies above the maximum. It is no hit.</summary>
    public void CutHpToTotal()
    {
        m_Struct.curHp = MathF.Min(m_Struct.curHp, m_Struct.GetTotalHp());
        ShowHp();
    }

    /// <summary>Hurts the hero, unless a shield, invincibility or a dodge spares him.</summary>
    /// <param name="cutNum">Damage in HP, before his armour.</param>
    /// <param name="enemy">Who did it, for the perks that strike back; none for a wall.</param>
    /// <param name="isFar">True for a shot.</param>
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
        if (BattleDice.Percent(m_Struct.dodge))
        {
            Marks.CreateMissGo(Object);
            return;
        }
        if (enemy != null)
            StrikeBack(enemy);
        Flinch();

        var lost = AfterArmour(cutNum, isFar);
        CountLossForMindShield(lost);
        m_Struct.curHp -= lost;
        var share = HpShare;
        ShowHp();
        if (m_Struct.curHp > 0)
            Survived(isFar);
        else
            MeetLethalHit();
        AfterHit(share);
    }

    int AfterArmour(int damage, bool isFar)
    {
        var lost = (int)MathF.Round((1 - m_Struct.GetReductionFloat()) * (damage - m_Struct.reductionNum));
        if (isFar)
            lost -= Math.Abs((int)MathF.Round(farDamageDownPercent * lost));
        return Math.Max(1, lost);
    }

    void Flinch()
    {
        isLightning = true;
        totalLightningTime = FlashSeconds;
        SetMaterial(Enums.PlayerMaterialType.Lighting);
        SDKControl.Instance.Vibration();
        Sounds.PlaySoundByType(SoundType.PlayerHit);
        BattleCamera.Shake(0.7f);
    }

    void HitFlash()
    {
        if (!isLightning || (totalLightningTime -= Clock.Delta) > 0)
            return;
        isLightning = false;
        SetMaterial(Enums.PlayerMaterialType.Normal);
    }

    /// <summary>
    /// Hurts like <see cref="CutHp"/>, but at most ten times a second: for what touches in every frame.
    /// </summary>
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

    /// <summary>Makes the hero invincible for at least so many seconds.</summary>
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

    /// <summary>Heals so many HP.</summary>
    /// <param name="isChecken">True for food, which talents and perks make better.</param>
    public void RecoveryHpReal(float addHp, bool isChecken)
    {
        if (isChecken)
        {
            addHp += m_Struct.chickenRecoveryNum;
            addHp *= 1 + m_Struct.chickenRecovery_Pharmacist + m_Struct.chickenRecovery_Move;
        }
        var shareBefore = HpShare;
        m_Struct.curHp = MathF.Min(m_Struct.curHp + MathF.Round(addHp), m_Struct.GetTotalHp());
        ShowHp();
        AfterHeal(shareBefore);
    }

    /// <summary>Heals a share of all HP: 1 is everything.</summary>
    public void RecoveryHp(float percent, bool isChecken) => RecoveryHpReal(m_Struct.GetTotalHp() * percent, isChecken);

    /// <summary>Heals so many percent of all HP, as food.</summary>
    public void EatChicken(int addNum)
    {
        RecoveryHpReal(addNum / 100f * m_Struct.GetTotalHp(), isChecken: true);
        HealEffect();
        if (Has(Perk.ShieldFromChicken))
            OpenHolyShield();
    }

    /// <summary>Heals so many HP that were taken from an enemy. It may come often, so it shows once a second.</summary>
    public void AddRealHp(float addHp)
    {
        if (IsAtFullHp)
            return;
        if (healShownUntil <= Clock.GameTime)
        {
            healShownUntil = Clock.GameTime + 1;
            HealEffect();
        }
        RecoveryHpReal(addHp, isChecken: false);
    }

    void HealEffect() => Theatre.Instance.Play("heal", Place, size: 1.2f);
}
