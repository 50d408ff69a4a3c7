using System.Numerics;
using Engine;
using Tables;

namespace Game;

// A lethal hit: perks may save the hero; else he falls, and half a second later he rises again or the run is lost.
public sealed partial class Player
{
    const float DeathSeconds = 0.5f; // from the lethal hit to the revive or the defeat
    const float SafeSeconds = 2; // of invincibility after he was saved or has risen

    [Amount(Perk.ReviveHalf, Perk.LuckyRevive, PetPerk.Revive)]
    const float ReviveHpShare = 0.5f;

    [Amount(Perk.ReviveShielded)]
    const float ShieldedReviveAttackShare = 0.2f;

    [Amount(Perk.StrongerAfterRevive)]
    const float StrongerAfterReviveShare = 0.15f; // on attack and on HP

    [Amount(Perk.CheatDeath)]
    const int CheatDeathPercent = 30;

    [Amount(Perk.LuckyRevive)]
    const int LuckyRevivePercent = 50;

    bool isDie,
        isOpenUnyielding; // one lethal hit is still to be survived

    // Revives of this run: by gear, by the dialog, by the pet.
    int reviveNum,
        normalReviveNum,
        petSkillReviveNum;

    /// <summary>True from the lethal hit until a revive.</summary>
    public bool IsDie => isDie;

    /// <summary>Whether a revive was bought in the dialog during this run.</summary>
    public bool IsNormalRevive() => normalReviveNum > 0;

    bool MayAskForRevive => !IsNormalRevive() && Account.CurChapterId >= OpenFrom.Revive;

    void MeetLethalHit()
    {
        if (Has(Perk.CheatDeath) && BattleDice.Percent(CheatDeathPercent))
            StayAlive();
        else if (isOpenUnyielding)
            OnUnyieldingClick();
        else
            Fall();
    }

    /// <summary>Spends the talent that survives one lethal hit.</summary>
    public void OnUnyieldingClick()
    {
        isOpenUnyielding = false;
        StayAlive();
    }

    void StayAlive()
    {
        m_Struct.curHp = 1;
        ShowHp();
        StartInvincible(SafeSeconds);
    }

    void Fall()
    {
        isDie = true;
        skinMode?.Stagger();
        var theatre = Theatre.Instance;
        theatre.Play("nightfall", Place, size: Vector3.Distance(theatre.View.Camera.Eye, Place), important: true);
        theatre.Play("fallen", Place, important: true);
        BattleCamera.Shake(1);
        Run.ChangePlayerLifeState(isDie: true);
        After(DeathSeconds, ResolveDeath, TimeKind.Real);
    }

    void ResolveDeath()
    {
        // The run may have been won or left in the meantime: its first end counts.
        if (!isDie || Director.IsOver)
            return;
        if (Entry_ReviveSkill() || PetSkillEntry_Revive() || DailyEntry_HalfRevive())
            return;
        if (MayAskForRevive)
            BattleScreens.ShowRevive();
        else
            Die();
    }

    bool Entry_ReviveSkill()
    {
        var isFull = Has(Perk.ReviveShielded) || Has(Perk.ReviveFull);
        if (reviveNum > 0 || !(isFull || Has(Perk.ReviveHalf)))
            return false;
        reviveNum++;
        Revive(isFull ? 1 : ReviveHpShare);
        if (Has(Perk.ReviveShielded))
        {
            m_Struct.powerUp_ShieldShow = ShieldedReviveAttackShare;
            OpenHolyShield();
        }
        return true;
    }

    bool PetSkillEntry_Revive()
    {
        if (petSkillReviveNum > 0 || !PetChance(petSkillReviveProbility, PetPerk.Revive))
            return false;
        petSkillReviveNum++;
        Revive(ReviveHpShare);
        return true;
    }

    // Unlike the others, this chance comes again at every death.
    bool DailyEntry_HalfRevive()
    {
        if (!dailyBuffEntryList.Contains(Perk.LuckyRevive) || !BattleDice.Percent(LuckyRevivePercent))
            return false;
        Revive(ReviveHpShare);
        return true;
    }

    void Revive(float percent)
    {
        if (Has(Perk.StrongerAfterRevive))
        {
            m_Struct.hpUp_ReviveTime = StrongerAfterReviveShare;
            m_Struct.powerUp_ReviveTime = StrongerAfterReviveShare;
        }
        m_Struct.curHp = MathF.Round(m_Struct.GetTotalHp() * percent);
        ShowHp();
        StartInvincible(SafeSeconds);
        Director.OnReviveClear();
        Theatre.Instance.Play("revive", Place, important: true);
        isDie = false;
        StandUntilSteered();
        Run.ChangePlayerLifeState(isDie: false);
    }

    /// <summary>The revive dialog's yes: the hero rises with so many percent of his HP.</summary>
    public void NormalRevive(int hpPercent)
    {
        if (Director.IsOver)
            return;
        normalReviveNum++;
        Revive(hpPercent / 100f);
    }

    /// <summary>Ends the run as lost.</summary>
    public void Die() => Director.ResultClick(isPass: false);
}
