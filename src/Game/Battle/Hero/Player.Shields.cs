using Engine;
using Tables;

namespace Game;

// Two shields. The holy one swallows a hit. The mind shield stops nothing: it bursts and heals until a hit ends it.
public sealed partial class Player
{
    void ResetShields()
    {
        isHolyShield = false;
        isPsychokinesis = false;
        isBoomPsychokinesis = false;
        curPsychokinesisTime = 0;
        curBoomPsychokinesisTime = 0;
        curPsychokinesisRecoveryHp = 0;
        hpLossStatistics = 0;
    }

    // ---- the holy shield

    [Amount(Perk.InvincibleAfterShield)]
    const float InvincibleAfterShieldSeconds = 1;

    [Amount(Perk.HpFromShields)]
    const float HpSharePerShield = 0.04f,
        MostHpShareFromShields = 0.2f;

    bool isHolyShield;

    void OpenHolyShield()
    {
        isHolyShield = true;
        holyShieldLook.Show();
    }

    void BreakHolyShield()
    {
        isHolyShield = false;
        holyShieldLook.Hide();
        Theatre.Instance.Play("shield_break", Place, important: true);
        m_Struct.speedUp_ShieldKeep = 0;
        m_Struct.powerUp_ShieldShow = 0;
        if (Has(Perk.InvincibleAfterShield))
            StartInvincible(InvincibleAfterShieldSeconds);
        if (Has(Perk.HpFromShields))
        {
            m_Struct.hpUp_ShieldHide = MathF.Min(MostHpShareFromShields, m_Struct.hpUp_ShieldHide + HpSharePerShield);
            ShowHp();
        }
    }

    // ---- the mind shield

    [Amount(Perk.MindShieldByTime)]
    const float totalPsychokinesisTime = 30; // seconds between two shields

    [Amount(Perk.MindShieldBursts)]
    const float totalBoomPsychokinesisTime = 10; // seconds between two bursts

    [Amount(Perk.MindShieldHeals)]
    const float totalPsychokinesisRecoveryHp = 3; // seconds between two heals

    [Amount(Perk.MindShieldReturns)]
    const int MindShieldReturnPercent = 20;

    [Amount(Perk.MindShieldWhenHurt)]
    const float LostShareForMindShield = 0.2f; // of all HP

    [Amount(Perk.SpeedAfterMindShield)]
    const float SpeedAfterMindShieldShare = 0.15f,
        SpeedAfterMindShieldSeconds = 10;

    const float psychokinesisRedius = 15; // units that a burst reaches
    const float BurstRepel = 40; // units a second
    const int BurstPercent = 100; // of the hero's attack

    bool isPsychokinesis,
        isBoomPsychokinesis; // once armed, every shield of the run bursts when it ends
    float curPsychokinesisTime,
        curBoomPsychokinesisTime,
        curPsychokinesisRecoveryHp;
    int hpLossStatistics;
    Routine speedOfClosedShield;

    void CountLossForMindShield(int hp)
    {
        hpLossStatistics += hp;
        if (hpLossStatistics < m_Struct.GetTotalHp() * LostShareForMindShield)
            return;
        hpLossStatistics = 0;
        if (Has(Perk.MindShieldWhenHurt))
            OpenMindShield(withBurst: true);
    }

    void OpenMindShield(bool withBurst)
    {
        isPsychokinesis = true;
        isBoomPsychokinesis |= withBurst;
        mindShieldLook.Show();
    }

    void CloseMindShield()
    {
        if (!isPsychokinesis)
            return;
        isPsychokinesis = false;
        mindShieldLook.Hide();
        if (Has(Perk.MindShieldReturns) && BattleDice.Percent(MindShieldReturnPercent))
            OpenMindShield(withBurst: false);
        if (isBoomPsychokinesis)
            BurstMindShield();
        if (!Has(Perk.SpeedAfterMindShield))
            return;
        m_Struct.speedUp_PsychokinesisClose = SpeedAfterMindShieldShare;
        speedOfClosedShield.Stop();
        speedOfClosedShield = After(SpeedAfterMindShieldSeconds, () => m_Struct.speedUp_PsychokinesisClose = 0);
    }

    void BurstMindShield()
    {
        Theatre.Instance.Play("slam", Place, psychokinesisRedius, important: true);
        Space.Instance.Find(Area.Disc(Place, psychokinesisRedius), Layer.Enemy, near);
        foreach (var target in near)
            target.Object.GetInParents<Enemy>()?.HitWithoutWeapon(BurstPercent, BurstRepel);
    }

    void MindShieldTimers()
    {
        if (Has(Perk.MindShieldByTime) && Every(ref curPsychokinesisTime, totalPsychokinesisTime))
            OpenMindShield(withBurst: true);
        if (!isPsychokinesis)
            return;
        if (Has(Perk.MindShieldBursts) && Every(ref curBoomPsychokinesisTime, totalBoomPsychokinesisTime))
            BurstMindShield();
        if (Has(Perk.MindShieldHeals) && Every(ref curPsychokinesisRecoveryHp, totalPsychokinesisRecoveryHp))
            HealALittle();
    }
}
