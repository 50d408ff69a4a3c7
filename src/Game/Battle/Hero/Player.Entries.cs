using Tables;

namespace Game;

// What each perk sets at the start of a run. The amounts stand in Player.Amounts.cs.
public sealed partial class Player
{
    List<Perk> entryList = [], // of his gear
        heroEntryList = [],
        dailyBuffEntryList = [];
    List<TalentPerk> mainTalentList = [];
    int bountyHunter_Gold,
        bountyHunter_Exp;

    // A perk that is owned twice stands here twice: what adds to a number adds for each owner.
    static List<Perk> Perks(List<int> ids) => ids.ConvertAll(id => (Perk)id);

    void InitEntryData(bool isResume)
    {
        entryList = Perks(Bag.GetOnWearEntryList());
        heroEntryList = Perks(Account.GetHeroEntryList());
        dailyBuffEntryList =
            Run.GetCurStageType == Enums.StageType.DailyChallenge
                ? Perks([.. Account.GetDailyBuffEntryList().Distinct()])
                : [];
        ResetPerks();
        reviveNum = 0;
        foreach (var entry in entryList)
            Entry_OnStartClick(entry);
        foreach (var entry in heroEntryList)
            HeroEntry_OnStartClick(entry);
        foreach (var entry in dailyBuffEntryList)
            DailyEntry_OnStartClick(entry, isResume);
    }

    void Entry_OnStartClick(Perk entry)
    {
        switch (entry)
        {
            case Perk.Speed or Perk.AttackOnTheMove:
                m_Struct.speedUp_StartGame += SpeedBonus;
                break;
            case Perk.Critical:
                m_Struct.critical += CriticalPercent;
                break;
            case Perk.Regeneration:
                m_Struct.hpRecovery_Entry1 = RegenerationShare;
                break;
            case Perk.GiantSlayer:
                m_Struct.powerUp_SomeEnemyPowerUpPercent = GiantSlayerDamageShare;
                break;
            case Perk.InstantKill:
                m_Struct.seckill += InstantKillPercent;
                break;
            case Perk.ToughBelowHalf:
                m_Struct.reduction_HpLower = ArmourBelowHalfShare;
                break;
            case Perk.LastStand:
                m_Struct.powerUp_HpLowerThanTweenty = LastStandAttackShare;
                break;
            case Perk.HealWhenStanding:
                m_Struct.hpRecovery_Entry2 = RegenerationShare;
                break;
            case Perk.TreasureInCrates:
                m_Struct.dropBox = TreasureInCratesPercent;
                break;
            case Perk.FireTrail:
                trail.isFireTrail = true;
                break;
            case Perk.HotterFireTrail:
                trail.isDoubleFireHurt = true;
                break;
            case Perk.GunDamage:
                m_WeaponStruct.gunDamageUp = GunDamageShare;
                break;
            case Perk.GunExplodes:
                m_WeaponStruct.gunBoom = GunExplodesPercent;
                break;
            case Perk.TomeAgainstBleeding:
                m_WeaponStruct.bibleAdditionDamage = TomeAgainstBleedingShare;
                break;
            case Perk.TomePushes:
                m_WeaponStruct.bibleRepel = TomePushSpeed;
                break;
            case Perk.CrossDamage:
                m_WeaponStruct.crossDamageUp = CrossDamageShare;
                break;
            case Perk.CrossFirstDouble:
                m_WeaponStruct.crossFirstDouble = CrossFirstHitFactor - 1;
                break;
            case Perk.ArrowFliesOn:
                m_WeaponStruct.bow_killThroughNum = ArrowHitsPerKill;
                break;
            case Perk.ExtraVolley:
                m_WeaponStruct.bow_ShootNumAdd = ExtraVolleys;
                break;
            case Perk.ClubHeadStart:
                m_WeaponStruct.club_LevelUpNum = ClubStartLevel - 1;
                break;
            case Perk.ClubStunDamage:
                m_WeaponStruct.club_dizzyDamageMul = ClubStunDamageFactor;
                break;
            case Perk.SlowAura:
                isFullHpSlownDown = true;
                break;
            case Perk.CriticalAtFullHp:
                m_Struct.criticalUp_FullHp = CriticalAtFullHpPercent;
                break;
            case Perk.FirstStrike:
                fullHpEnemyDamageP = 1 + FirstStrikeDamageShare;
                break;
            case Perk.AttackFromKills:
                isKillEnemyPowerUp = true;
                break;
            case Perk.LongerLevelUpAttack:
                powerUpByLevelUpTime = LongerLevelUpAttackSeconds;
                break;
            case Perk.ToughAtFullHp:
                m_Struct.reduction_HpFull = ArmourAtFullHpShare;
                break;
            case Perk.Experience:
                m_Struct.exp_StartAdd = ExperienceShare;
                break;
            case Perk.IdleExperience:
                isLongTimeNotAddExp = true;
                break;
            case Perk.Finisher:
                halfHpEnemyAdditionalDamage = FinisherDamageShare;
                break;
            case Perk.ExecuteBelowTenth:
                isTenPercentExecute = true;
                break;
            case Perk.ShotArmour:
                farDamageDownPercent = ShotArmourShare;
                break;
            case Perk.GreatCritical:
                m_Struct.critical += GreatCriticalPercent;
                break;
            case Perk.CriticalDamage:
                isDamageUpOnCrivit = true;
                break;
            case Perk.CriticalSlows:
                isSlownDownEnemyByCritical = true;
                m_Struct.critical += GreatCriticalPercent;
                break;
            case Perk.GreatInstantKill:
                m_Struct.seckill += GreatInstantKillPercent;
                break;
            case Perk.ExecuteBelowFifth:
                isTwentyPercentExecute = true;
                break;
            case Perk.GreatIceBomb:
                iceReadyLook.Show();
                break;
            case Perk.GreatSpeed:
                m_Struct.speedUp_StartGame += GreatSpeedBonus;
                break;
            case Perk.BetterChicken:
                m_Struct.chickenRecovery_Move = BetterChickenShare;
                break;
            case Perk.GunFifthShot:
                m_WeaponStruct.isGunFiveMul = true;
                break;
            case Perk.WideTome:
                m_WeaponStruct.isBibleRed = true;
                break;
            case Perk.CrossFireTrail:
                m_WeaponStruct.isCrossTrail = true;
                break;
            case Perk.ArrowPiercesAll:
                m_WeaponStruct.isBowThrough = true;
                break;
            case Perk.ClubStunsOften:
                m_WeaponStruct.club_dizzyDamageMu_all = ClubStunChanceFactor;
                break;
        }
    }

    void HeroEntry_OnStartClick(Perk entry)
    {
        switch (entry)
        {
            case Perk.HeroDodge:
                m_Struct.dodge += HeroDodgePercent;
                break;
            case Perk.HeroLongerEffects:
                Weapons.SetDuration_heroSkin(HeroLongerEffectsShare);
                break;
            case Perk.HeroExperience:
                m_Struct.exp_skin += HeroExperienceShare;
                break;
            case Perk.LesserSpells:
                Options.AddTobbleSkillLevel([Spell.Frozen, Spell.Flame]);
                break;
            case Perk.GreaterSpells:
                Options.AddTobbleSkillLevel([Spell.LifeDie, Spell.DivineSword]);
                break;
            case Perk.RedrawSpell:
                Options.OpenShowSkillMes();
                break;
            case Perk.TeamGold:
                m_Struct.goldUp_Reault = TeamGoldShare;
                break;
            case Perk.TeamCritical:
                m_Struct.critical += TeamCriticalPercent;
                break;
            case Perk.TeamCriticalDamage:
                m_Struct.criticalDamage += TeamCriticalDamageShare;
                break;
            case Perk.TeamSpells:
                Options.AddTobbleSkillLevel([Spell.Frozen, Spell.Flame, Spell.LifeDie, Spell.DivineSword]);
                Options.OpenShowSkillMes();
                break;
        }
    }

    void DailyEntry_OnStartClick(Perk entry, bool isResume)
    {
        switch (entry)
        {
            case Perk.BrittleEnemies:
                isAdditionalDeductionsHp = true;
                break;
            case Perk.QuickWeapons:
                Weapons.SetCdReduction_Challenge(QuickWeaponsShare);
                break;
            case Perk.TwoCards:
                isSelectTwiceSkill = true;
                break;
            // A resumed run gets its red weapons back from its snapshot.
            case Perk.RedStart:
                if (!isResume)
                    Options.RandomSomeRedSkill(RedStartWeapons);
                break;
            case Perk.LifeSteal:
                isOpenSuckBlood = true;
                break;
            case Perk.DoubleEnemyHp:
                isDoubleEnemyHp = true;
                break;
            case Perk.SteadyEnemies:
                isEnemyCantBeatBack = true;
                break;
            case Perk.EnemiesGrowWithHp:
                isEnemyStrengWithHp = true;
                break;
            case Perk.HalfHp:
                m_Struct.hpUp_DailyHalfHp = CursedHpShare;
                CutHpToTotal();
                break;
            case Perk.DeadlyShots:
                enemyBullletHurtMul = DeadlyShotsFactor;
                break;
            case Perk.SlowWhenAlone:
                isAloneSlownDown = true;
                LoneSlow();
                break;
        }
    }

    void InitMainTalentData(bool isResume)
    {
        mainTalentList = Account.GetMainTalentTypeList().ConvertAll(type => (TalentPerk)type);
        isOpenUnyielding = false;
        isTenMultipleDamage = false;
        isHpUpByAddAttribute = false;
        isDamageUpByAddWeapon = false;
        isDamageUpByBossComing = false;
        bountyHunter_Gold = 0;
        bountyHunter_Exp = 0;
        foreach (var talent in mainTalentList)
            TalentEntry_OnStartClick(talent, isResume);
    }

    void TalentEntry_OnStartClick(TalentPerk type, bool isResume)
    {
        switch (type)
        {
            // A resumed run has the re-roll in its snapshot already.
            case TalentPerk.FreeReroll:
                if (!isResume)
                    Run.RougeAllowRandomTimes++;
                break;
            case TalentPerk.Pharmacist:
                m_Struct.chickenRecovery_Pharmacist = PharmacistShare;
                break;
            case TalentPerk.GoldBounty:
                bountyHunter_Gold = BountyGold;
                break;
            case TalentPerk.ExperienceBounty:
                bountyHunter_Exp = BountyExperience;
                break;
            case TalentPerk.Unyielding:
                isOpenUnyielding = true;
                break;
            case TalentPerk.Critical:
                m_Struct.criticalUp_MainTalent = TalentCriticalPercent;
                break;
            case TalentPerk.TenfoldHit:
                isTenMultipleDamage = true;
                break;
            case TalentPerk.EarlySpeed:
                m_Struct.speedUp_BeforeAttributeSkill = EarlySpeedBonus;
                break;
            case TalentPerk.Dodge:
                m_Struct.dodge += TalentDodgePercent;
                break;
            case TalentPerk.HpPerBoost:
                isHpUpByAddAttribute = true;
                break;
            case TalentPerk.AttackPerWeapon:
                isDamageUpByAddWeapon = true;
                break;
            case TalentPerk.AttackAtBoss:
                isDamageUpByBossComing = true;
                break;
        }
    }

    /// <summary>The last of the start events: a talent gives a card before the fight.</summary>
    public void TalentEntry_GameStart()
    {
        if (mainTalentList.Contains(TalentPerk.FreeFirstCard))
            BattleScreens.ShowRougeOptions(1);
    }

    /// <summary>The gold that a talent adds to the reward for so many kills.</summary>
    public int GetBountyHunter_Gold(int kills) => bountyHunter_Gold * (kills / KillsPerGoldBounty);

    /// <summary>The experience that a talent adds to the reward for so many kills.</summary>
    public int GetBountyHunter_Exp(int kills) => bountyHunter_Exp * (kills / KillsPerExperienceBounty);
}
