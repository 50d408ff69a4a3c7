/*
 * Turns a hit on the hero into perk effects, some aimed at enemies and some written as bonuses
 * into m_Struct, from which his attack, speed and damage reduction are summed. StrikeBack,
 * Survived and AfterHit start effects or count hits, while EliteHurt, SpeedAfterHit and
 * IceBombCoolDown run from Frame and take timed bonuses back. Frame returns early while he is dead
 * or the game is not playing, so these countdowns stand still then.
 */
using Engine;
using Tables;

namespace Game;

// The perks that answer a hit on the hero.
public sealed partial class Player
{
    [Amount(Perk.Thorns)]
    const int ThornsPercent = 300; // of the hero's attack
    const float ThornsRepel = 40; // units a second

    [Amount(Perk.SlowAttackers)]
    const float AttackerSpeedShare = 0.2f,
        AttackerSlowSeconds = 1;

    [Amount(Perk.FuryAtGiants)]
    const float totlaBossOrEliteHurtTime = 5,
        FuryAttackShare = 0.2f,
        FurySpeedShare = 0.15f;

    [Amount(Perk.SprintWhenHit)]
    const float beHurtSpeedUpTime = 5, // seconds
        SprintWhenHitSpeed = 5; // units a second

    [Amount(Perk.ToughFromHits)]
    const int HitsPerToughness = 2;

    [Amount(Perk.ToughFromHits)]
    const float ToughnessShare = 0.01f,
        MostToughnessShare = 0.2f;

    [Amount(Perk.InvincibleAfterShots)]
    const int ShotsForInvincibility = 5,
        InvincibleAfterShotsSeconds = 3;

    [Amount(Perk.IceBomb)]
    const int IceBombPercent = 1000, // of the hero's attack
        IceBombSeconds = 60; // until the next one

    [Amount(Perk.GreatIceBomb)]
    const int GreatIceBombFactor = 2;

    [Amount(Perk.GreatIceBomb)]
    const float IceBombAttackShare = 0.2f;

    bool isBossOrEliteHurt,
        isBeHurtSpeedUp,
        isIceBoomCd;
    float bossOrEliteHurtTime,
        curBeHurtSpeedUpTime,
        iceBoomCdTime;
    int beHurtNum,
        farDamageNum; // shots survived
    float farDamageDownPercent; // share that is taken off every shot

    /// <summary>
    /// The three time fields need no reset, because each is set anew where its flag is raised. The
    /// bonuses in m_Struct are not cleared here either; they go only with a new record.
    /// </summary>
    void ResetWhenHit()
    {
        isBossOrEliteHurt = false;
        isBeHurtSpeedUp = false;
        isIceBoomCd = false;
        beHurtNum = 0;
        farDamageNum = 0;
        farDamageDownPercent = 0;
    }

    void StrikeBack(Enemy enemy)
    {
        if (Has(Perk.SlowAttackers))
            enemy.StartActiveDamageSpeedCD(AttackerSpeedShare, AttackerSlowSeconds);
        if (Has(Perk.Thorns))
            enemy.HitWithoutWeapon(ThornsPercent, ThornsRepel);
        if (enemy.m_Type is not (Enums.EnemyType.Boss or Enums.EnemyType.Special))
            return;
        isBossOrEliteHurt = true;
        // Another strike by such an enemy restarts the time rather than adding to it, and the
        // shares are assigned, not summed, so they do not stack.
        bossOrEliteHurtTime = 0;
        if (Has(Perk.FuryAtGiants))
        {
            m_Struct.powerUp_BossOrEliteHurt = FuryAttackShare;
            m_Struct.speedUp_BossOrEliteHurt = FurySpeedShare;
        }
    }

    void EliteHurt()
    {
        if (!Ends(ref isBossOrEliteHurt, ref bossOrEliteHurtTime, totlaBossOrEliteHurtTime))
            return;
        m_Struct.powerUp_BossOrEliteHurt = 0;
        m_Struct.speedUp_BossOrEliteHurt = 0;
    }

    void Survived(bool isFar)
    {
        // The count rises only for far hits, and near hits in between do not break it. It starts
        // over at five even without the perk.
        if (isFar && ++farDamageNum >= ShotsForInvincibility)
        {
            farDamageNum = 0;
            if (Has(Perk.InvincibleAfterShots))
                StartInvincible(InvincibleAfterShotsSeconds);
        }
        RefreshSuckBlood();
    }

    // The share is that of the HP which the hit left, even if a perk has saved the hero since.
    void AfterHit(float share)
    {
        if (Has(Perk.SprintWhenHit))
        {
            isBeHurtSpeedUp = true;
            curBeHurtSpeedUpTime = 0;
            // This is added to the base speed before the shares multiply it: a speed of 10 with
            // fury's 0.15 gives (10 + 5) * 1.15 = 17.25.
            m_Struct.speedUp_BeHurt = SprintWhenHitSpeed;
        }
        if (Has(Perk.ToughFromHits) && ++beHurtNum >= HitsPerToughness)
        {
            beHurtNum = 0;
            // Every second counted hit adds 0.01, so from zero the cap of 0.2 is reached after 40
            // hits.
            m_Struct.reduction_TowBeHurt = MathF.Min(MostToughnessShare, m_Struct.reduction_TowBeHurt + ToughnessShare);
        }
        StartRegenerationAfterHit(share);
        if (Has(Perk.IceBomb))
            IceBomb();
    }

    void SpeedAfterHit()
    {
        if (Ends(ref isBeHurtSpeedUp, ref curBeHurtSpeedUpTime, beHurtSpeedUpTime))
            m_Struct.speedUp_BeHurt = 0;
    }

    void IceBomb()
    {
        var isGreat = Has(Perk.GreatIceBomb);
        // Set before the cooldown check, so a hit during the cooldown grants the share too. It
        // lasts until IceBombCoolDown clears it.
        if (isGreat)
            m_Struct.powerUp_IceBoomTime = IceBombAttackShare;
        if (isIceBoomCd)
            return;
        isIceBoomCd = true;
        iceBoomCdTime = IceBombSeconds;
        iceReadyLook.Hide();
        Theatre.Instance.Play("freeze", Place, size: 22, important: true);
        Sounds.PlayerSoundEffect("iceblock", volume: 1);
        Director.OnBombClear(isGreat ? GreatIceBombFactor * IceBombPercent : IceBombPercent);
    }

    void IceBombCoolDown()
    {
        // The time falls only while the flag is set, since the first test short-circuits.
        if (!isIceBoomCd || (iceBoomCdTime -= Clock.Delta) > 0)
            return;
        isIceBoomCd = false;
        m_Struct.powerUp_IceBoomTime = 0;
        iceReadyLook.Show();
    }
}
