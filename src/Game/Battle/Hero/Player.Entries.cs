using Tables;

namespace Game;

// What each perk sets at the start of a run, by the number under which the tables know it.
public sealed partial class Player
{
    List<int> entryList = [],
        heroEntryList = [],
        dailyBuffEntryList = [],
        mainTalentList = [],
        petSkillList = [];

    public int bountyHunter_Gold,
        bountyHunter_Exp;

    bool Has(int entry) => entryList.Contains(entry);

    void InitEntryData(bool isResume)
    {
        entryList = Bag.GetOnWearEntryList();
        heroEntryList = Account.GetHeroEntryList();
        dailyBuffEntryList =
            Run.GetCurStageType == Enums.StageType.DailyChallenge ? Account.GetDailyBuffEntryList() : [];
        ResetPerks();
        reviveNum = 0;
        foreach (var entry in entryList.Distinct())
            Entry_OnStartClick(entry);
        foreach (var entry in heroEntryList.Distinct())
            HeroEntry_OnStartClick(entry);
        foreach (var entry in dailyBuffEntryList.Distinct())
            DailyEntry_OnStartClick(entry, isResume);
    }

    void Entry_OnStartClick(int entry)
    {
        var (s, w) = (m_Struct, m_WeaponStruct);
        switch (entry)
        {
            case 6001 or 6075:
                s.speedUp_StartGame += 3;
                break;
            case 6002:
                s.critical += 5;
                break;
            case 6011:
                s.hpRecovery_Entry1 = 0.01f;
                break;
            case 6013:
                s.powerUp_SomeEnemyPowerUpPercent = 0.2f;
                break;
            case 6015:
                s.seckill += 1;
                break;
            case 6017:
                s.reduction_HpLower = 0.2f;
                break;
            case 6018:
                s.powerUp_HpLowerThanTweenty = 0.3f;
                break;
            case 6020:
                s.hpRecovery_Entry2 = 0.01f;
                break;
            case 6021:
                s.dropBox = 1;
                break;
            case 6023:
                trail.isFireTrail = true;
                break;
            case 6024:
                trail.isDoubleFireHurt = true;
                break;
            case 6031:
                w.gunDamageUp = 0.3f;
                break;
            case 6032:
                w.gunBoom = 5;
                break;
            case 6033:
                w.bibleAdditionDamage = 0.5f;
                break;
            case 6034:
                w.bibleRepel = 10;
                break;
            case 6035:
                w.crossDamageUp = 0.3f;
                break;
            case 6036:
                w.crossFirstDouble = 1;
                break;
            case 6037:
                w.bow_killThroughNum = 1;
                break;
            case 6038:
                w.bow_ShootNumAdd = 1;
                break;
            case 6039:
                w.club_LevelUpNum = 1;
                break;
            case 6040:
                w.club_dizzyDamageMul = 3;
                break;
            case 6041:
                isFullHpSlownDown = true;
                break;
            case 6042:
                s.criticalUp_FullHp = 10;
                break;
            case 6043:
                GetFullHpEnemyDamagePer = 1.5f;
                break;
            case 6044:
                isKillEnemyPowerUp = true;
                break;
            case 6046:
                powerUpByLevelUpTime = 10;
                break;
            case 6048:
                s.reduction_HpFull = 0.5f;
                break;
            case 6051:
                s.exp_StartAdd = 0.1f;
                break;
            case 6052:
                isLongTimeNotAddExp = true;
                break;
            case 6055:
                GetHalfHpEnemyAdditionalDamage = 0.2f;
                break;
            case 6056:
                GetIsTenPercentExecute = true;
                break;
            case 6059:
                farDamageDownPercent = 0.15f;
                break;
            case 6064:
                s.critical += 10;
                break;
            case 6065:
                isDamageUpOnCrivit = true;
                break;
            case 6066:
                GetIsSlownDownEnemyByCritical = true;
                s.critical = s.critical + 10;
                break;
            case 6067:
                s.seckill += 1.5f;
                break;
            case 6069:
                GetIsTwentyPercentExecute = true;
                break;
            case 6072:
                IceReady.Show();
                break;
            case 6073:
                s.speedUp_StartGame += 5;
                break;
            case 6074:
                s.chickenRecovery_Move = 0.3f;
                break;
            case 6079:
                w.isGunFiveMul = true;
                break;
            case 6080:
                w.isBibleRed = true;
                break;
            case 6081:
                w.isCrossTrail = true;
                break;
            case 6082:
                w.isBowThrough = true;
                break;
            case 6083:
                w.club_dizzyDamageMu_all = 2;
                break;
        }
    }

    void HeroEntry_OnStartClick(int entry)
    {
        var (s, options) = (m_Struct, Options);
        switch (entry)
        {
            case 7011:
                s.dodge += 5;
                break;
            case 7012:
                Weapons.SetDuration_heroSkin(0.1f);
                break;
            case 7013:
                s.exp_skin += 0.1f;
                break;
            case 7021:
                options.AddTobbleSkillLevel([7, 8]);
                break;
            case 7022:
                options.AddTobbleSkillLevel([9, 10]);
                break;
            case 7023:
                options.OpenShowSkillMes();
                break;
            case 7513:
                s.goldUp_Reault = 2;
                break;
            case 7521:
                s.critical += 3;
                break;
            case 7522:
                s.criticalDamage += 0.2f;
                break;
            case 7523:
                options.AddTobbleSkillLevel([7, 8, 9, 10]);
                options.OpenShowSkillMes();
                break;
        }
    }

    void DailyEntry_OnStartClick(int entry, bool isResume)
    {
        switch (entry)
        {
            case 8001:
                GetIsAdditionalDeductionsHp = true;
                break;
            case 8002:
                Weapons.SetCdReduction_Challenge(0.5f);
                break;
            case 8003:
                isSelectTwiceSkill = true;
                break;
            // A resumed run holds them already.
            case 8004:
                if (!isResume)
                    Options.RandomSomeRedSkill(2);
                break;
            case 8005:
                isOpenSuckBlood = true;
                break;
            case 9001:
                GetIsDoubleEnemyHp = true;
                break;
            case 9002:
                GetIsEnemyCantBeatBack = true;
                break;
            case 9003:
                isEnemyStrengWithHp = true;
                break;
            case 9004:
                m_Struct.hpUp_DailyHalfHp = 0.5f;
                CutHpToTotal();
                break;
            case 9005:
                GetEnemyBullletHurtMul = 5;
                break;
            case 9006:
                LoneSlow();
                break;
        }
    }

    void InitMainTalentData(bool isResume)
    {
        mainTalentList = Account.GetMainTalentTypeList();
        isOpenUnyielding = false;
        isTenMultipleDamage = false;
        isHpUpByAddAttribute = false;
        isDamageUpByAddWeapon = false;
        isDamageUpByBossComing = false;
        bountyHunter_Gold = 0;
        bountyHunter_Exp = 0;
        foreach (var type in mainTalentList)
            switch (type)
            {
                // A resumed run holds it already.
                case 102:
                    if (!isResume)
                        Run.RougeAllowRandomTimes++;
                    break;
                case 103:
                    m_Struct.chickenRecovery_Pharmacist = 0.1f;
                    break;
                case 104:
                    bountyHunter_Gold = 50;
                    break;
                case 105:
                    bountyHunter_Exp = 50;
                    break;
                case 106:
                    isOpenUnyielding = true;
                    break;
                case 107:
                    m_Struct.criticalUp_MainTalent = 5;
                    break;
                case 108:
                    isTenMultipleDamage = true;
                    break;
                case 109:
                    m_Struct.speedUp_BeforeAttributeSkill = 2;
                    break;
                case 111:
                    m_Struct.dodge += 5;
                    break;
                case 112:
                    isHpUpByAddAttribute = true;
                    break;
                case 113:
                    isDamageUpByAddWeapon = true;
                    break;
                case 114:
                    isDamageUpByBossComing = true;
                    break;
            }
    }

    // The last of the start events.
    public void TalentEntry_GameStart()
    {
        if (mainTalentList.Contains(101))
            BattleScreens.ShowRougeOptions(1);
    }

    public int GetBountyHunter_Gold(int kills) => bountyHunter_Gold * (kills / 1000);

    public int GetBountyHunter_Exp(int kills) => bountyHunter_Exp * (kills / 1500);
}
