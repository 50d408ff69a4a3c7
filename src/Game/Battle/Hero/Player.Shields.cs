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

    const float InvincibleAfterShieldSeconds = 1,
        HpPerShield = 0.04f,
        MostHpFromShields = 0.2f;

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
            m_Struct.hpUp_ShieldHide = MathF.Min(MostHpFromShields, m_Struct.hpUp_ShieldHide + HpPerShield);
            ShowHp();
        }
    }

    // ---- the mind shield

    // Seconds between two shields, two bursts and two heals.
    const float totalPsychokinesisTime = 30,
        totalBoomPsychokinesisTime = 10,
        totalPsychokinesisRecoveryHp = 3;
    const float psychokinesisRedius = 15,
        BurstRepel = 40;
    const int BurstPercent = 100,
        MindShieldReturnPercent = 20;
    const float LossForMindShield = 0.2f, // share of all HP
        SpeedAfterMindShield = 0.15f,
        SpeedAfterMindShieldSeconds = 10;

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
        if (hpLossStatistics < m_Struct.GetTotalHp() * LossForMindShield)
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
        m_Struct.speedUp_PsychokinesisClose = SpeedAfterMindShield;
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
