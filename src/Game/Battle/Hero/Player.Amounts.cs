using Tables;

namespace Game;

// The amounts that Player.Entries.cs sets at the start of a run. Those of perks that work later stand beside their
// rules. A Share is a fraction (0.2 is 20 %), a Percent is a chance from 0 to 100, and a Factor multiplies.
public sealed partial class Player
{
    // ---- gear

    [Amount(Perk.Speed, Perk.AttackOnTheMove)]
    const float SpeedBonus = 3; // units a second

    [Amount(Perk.GreatSpeed)]
    const float GreatSpeedBonus = 5; // units a second

    [Amount(Perk.Critical)]
    const int CriticalPercent = 5;

    [Amount(Perk.GreatCritical, Perk.CriticalSlows)]
    const int GreatCriticalPercent = 10;

    [Amount(Perk.CriticalAtFullHp)]
    const int CriticalAtFullHpPercent = 10;

    [Amount(Perk.InstantKill)]
    const float InstantKillPercent = 1;

    [Amount(Perk.GreatInstantKill)]
    const float GreatInstantKillPercent = 1.5f; // IsSeckill rolls whole numbers, so this works as 2

    [Amount(Perk.Regeneration, Perk.HealWhenStanding)]
    const float RegenerationShare = 0.01f; // of all HP, at each heal

    [Amount(Perk.GiantSlayer)]
    const float GiantSlayerDamageShare = 0.2f;

    [Amount(Perk.LastStand)]
    const float LastStandAttackShare = 0.3f;

    [Amount(Perk.FirstStrike)]
    const float FirstStrikeDamageShare = 0.5f;

    [Amount(Perk.Finisher)]
    const float FinisherDamageShare = 0.2f;

    [Amount(Perk.ToughBelowHalf)]
    const float ArmourBelowHalfShare = 0.2f;

    [Amount(Perk.ToughAtFullHp)]
    const float ArmourAtFullHpShare = 0.5f;

    [Amount(Perk.ShotArmour)]
    const float ShotArmourShare = 0.15f;

    [Amount(Perk.TreasureInCrates)]
    const int TreasureInCratesPercent = 1;

    [Amount(Perk.LongerLevelUpAttack)]
    const float LongerLevelUpAttackSeconds = 10;

    [Amount(Perk.Experience)]
    const float ExperienceShare = 0.1f;

    [Amount(Perk.BetterChicken)]
    const float BetterChickenShare = 0.3f;

    // ---- worn weapons

    [Amount(Perk.GunDamage)]
    const float GunDamageShare = 0.3f;

    [Amount(Perk.GunExplodes)]
    const int GunExplodesPercent = 5;

    [Amount(Perk.TomeAgainstBleeding)]
    const float TomeAgainstBleedingShare = 0.5f;

    const float TomePushSpeed = 10; // units a second, on top of the tome's own knock-back

    [Amount(Perk.CrossDamage)]
    const float CrossDamageShare = 0.3f;

    [Amount(Perk.CrossFirstDouble)]
    const float CrossFirstHitFactor = 2;

    const int ArrowHitsPerKill = 1; // further enemies that an arrow may hit after each kill

    [Amount(Perk.ExtraVolley)]
    const int ExtraVolleys = 1;

    [Amount(Perk.ClubHeadStart)]
    const int ClubStartLevel = 2;

    [Amount(Perk.ClubStunDamage)]
    const int ClubStunDamageFactor = 3;

    [Amount(Perk.ClubStunsOften)]
    const float ClubStunChanceFactor = 2;

    // ---- heroes

    [Amount(Perk.HeroDodge)]
    const int HeroDodgePercent = 5;

    [Amount(Perk.HeroLongerEffects)]
    const float HeroLongerEffectsShare = 0.1f;

    [Amount(Perk.HeroExperience)]
    const float HeroExperienceShare = 0.1f;

    [Amount(Perk.TeamGold)]
    const float TeamGoldShare = 2;

    [Amount(Perk.TeamCritical)]
    const int TeamCriticalPercent = 3;

    [Amount(Perk.TeamCriticalDamage)]
    const float TeamCriticalDamageShare = 0.2f;

    // ---- the daily challenge

    [Amount(Perk.QuickWeapons)]
    const float QuickWeaponsShare = 0.5f; // off every weapon's wait

    [Amount(Perk.RedStart)]
    const int RedStartWeapons = 2;

    [Amount(Perk.HalfHp)]
    const float CursedHpShare = 0.5f; // off the maximum

    [Amount(Perk.DeadlyShots)]
    const int DeadlyShotsFactor = 5;

    // ---- talents

    [Amount(TalentPerk.Pharmacist)]
    const float PharmacistShare = 0.1f;

    [Amount(TalentPerk.GoldBounty)]
    const int BountyGold = 50;

    [Amount(TalentPerk.GoldBounty)]
    const int KillsPerGoldBounty = 1000;

    [Amount(TalentPerk.ExperienceBounty)]
    const int BountyExperience = 50;

    [Amount(TalentPerk.ExperienceBounty)]
    const int KillsPerExperienceBounty = 1500;

    [Amount(TalentPerk.Critical)]
    const int TalentCriticalPercent = 5;

    [Amount(TalentPerk.Dodge)]
    const int TalentDodgePercent = 5;

    [Amount(TalentPerk.EarlySpeed)]
    const float EarlySpeedBonus = 2; // units a second, until the first boost is taken
}
