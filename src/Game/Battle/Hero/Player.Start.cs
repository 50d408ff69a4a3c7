using System.Globalization;
using System.Numerics;
using Engine;
using Tables;

namespace Game;

// How the hero enters a run: the account's attack, HP, talents, gear and pet become battle attributes and perks.
public sealed partial class Player
{
    const float StartWeaponDelay = 0.3f;
    const int ReportSeconds = 10;

    int stageId,
        fightTime; // reports of the first fights

    /// <summary>Starts the hero for a new run, with what the account owns now.</summary>
    public void InitData()
    {
        Prepare();
        curLevel = 1;
        curExperienceValue = 0;
        isDie = false;
        nextLevelUpExperienceValue = Need(curLevel);
        PrepareOthers();
        After(StartWeaponDelay, TakeStartWeapon);
        ReadAccount(isResume: false);
        normalReviveNum = 0;
        petSkillReviveNum = 0;
        CreatePetMode();
        ReportFirstFight();
    }

    /// <summary>
    /// Starts the hero for a resumed run. Perks and timers begin afresh; the run replays his upgrades.
    /// </summary>
    public void ParseInsideData(GameInsideData.PlayerInsideData data)
    {
        Prepare();
        curLevel = data.roleLevel;
        curExperienceValue = data.roleExp;
        nextLevelUpExperienceValue = data.nextRoleExp;
        isDie = data.isDie;
        PrepareOthers();
        ReadAccount(isResume: true);
        normalReviveNum = data.normalReviveNum;
        reviveNum = data.eqReviveNum;
        petSkillReviveNum = data.petSkillReviveNum;
        m_Struct.curHp = data.curHp;
        ShowHp();
        After(seconds: 0.1f, () => BattleScreens.RefreshLevel(curLevel));
        CreatePetMode();
    }

    /// <summary>Writes level, HP and revives into the run's snapshot.</summary>
    public void RecordInsideData(ref GameInsideData.PlayerInsideData data)
    {
        data.roleLevel = curLevel;
        data.roleExp = curExperienceValue;
        data.nextRoleExp = nextLevelUpExperienceValue;
        data.curHp = (int)MathF.Round(m_Struct.curHp);
        data.normalReviveNum = normalReviveNum;
        data.eqReviveNum = reviveNum;
        data.petSkillReviveNum = petSkillReviveNum;
        data.isDie = isDie;
    }

    void Prepare()
    {
        StopRoutines();
        Tween.KillAll(Object);
        m_playerConfig = Config._playerConfig;
        m_Pet = Pets.GetFightingPet();
        CreateHeroMode();
        Object.Position = default;
        Object.Yaw = 180;
        direction = default;
        isLightning = false;
        isInvincible = false;
        isPoison = false;
        isBeAttack = false;
        SetMaterial(Enums.PlayerMaterialType.Normal);
        beVortexList.Clear();
        timerList.Clear();
        HideLooks();
        ring.Show();
    }

    void PrepareOthers()
    {
        Drops.CreateExp_Start();
        Crates.InitLimitData();
        Marks.CreatePlayerHP();
        StandUntilSteered();
        WeaponSys.Instance.InitData();
    }

    void ReadAccount(bool isResume)
    {
        InitStruct();
        InitEntryData(isResume);
        InitMainTalentData(isResume);
        InitPetSkillData();
        InitOtherAdd();

        ShowHp();
    }

    void InitStruct()
    {
        m_WeaponStruct = new();
        m_Struct = new()
        {
            attackPower = Account.GetPlayerPower(),
            normalSpeed = Account.GetBaseSpeed(),
            totalHp = Account.GetPlayerHp(),
            reductionNum = Account.GetTanlentAddValue((int)Enums.PlayerAttributeType.Reduce),
            chickenRecoveryNum = Account.GetTanlentAddValue((int)Enums.PlayerAttributeType.HpRecover_Meat),
        };
        m_Struct.curHp = m_Struct.totalHp;
    }

    // The pet licence makes the hero stronger in box stages. It raises his maximum, so he starts below full HP.
    void InitOtherAdd()
    {
        const int StrengthRow = 3;
        if (Run.GetCurStageType != Enums.StageType.BoxStage || !Boxes.GetPrivilegeRecord().isOpen)
            return;
        var share = (Config._PetPrivilegeConfig.GetInfo(StrengthRow)?.value ?? 0) * 0.01f;
        m_Struct.powerUp_PrivilegeUp = share;
        m_Struct.hpUp_PrivilegeUp = share;
    }

    void CreateHeroMode()
    {
        skinMode?.Object.Destroy();
        skinMode = null;
        if (
            Config._itemConfig.GetInfo(Account.CurHeroId) is not { } hero
            || Config.itemPrefabConfig.GetObject(hero.prefabName) is not { } template
        )
            return;
        var model = template.Clone(modeParent);
        model.LocalPosition = default;
        model.LocalRotation = Quaternion.Identity;
        model.LocalScale = Vector3.One;
        model.Show();
        skinMode = model.Get<HeroSkinMode>();
        if (Account.heroDic.TryGetValue(Account.CurHeroId, out var owned))
            skinMode?.InitHeroData(owned.skinId);
    }

    // The hero starts with the weapon on trial, else the worn one, else the plain gun.
    void TakeStartWeapon()
    {
        var weapon = Options.StartWeapon();
        Options.ChooseRogeOption(weapon);
        if (weapon == Enums.RougeOptionsType.Club && m_WeaponStruct.club_LevelUpNum > 0)
            Options.ChooseRogeOption(weapon);
        if (Run.GetCurStageType == Enums.StageType.Normal)
            BattleScreens.ShowStageHintEffect(Run.GetCurChapterId);
    }

    // A player's first run of each of the first two stages is reported to analytics every ten seconds.
    void ReportFirstFight()
    {
        if (
            Run.GetCurStageType != Enums.StageType.Normal
            || Run.GetCurChapterId is not (1 or 2)
            || Run.GetCurChapterId < Account.CurChapterId
        )
            return;
        var fought = Save.firstFightStateList;
        if (fought.Count < Run.GetCurChapterId || fought[Run.GetCurChapterId - 1])
            return;
        fought[Run.GetCurChapterId - 1] = true;
        stageId = Run.GetCurChapterId;
        fightTime = 0;
        Report();

        void Report()
        {
            Analytics.DoStatistics_FirstFight(
                Text(stageId),
                Text(fightTime),
                Text(curLevel),
                Text((int)m_Struct.curHp)
            );
            StartTimer(
                "FirstFightTA",
                ReportSeconds,
                () =>
                {
                    fightTime += ReportSeconds;
                    Report();
                }
            );
        }

        static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Ends all that the hero has going, when the battle is taken down.</summary>
    public void PlayerClear()
    {
        StopRoutines();
        Tween.KillAll(Object);
        timerList.Clear();
        trail.Clear();
        HideBats();
        RemovePet();
        HideLooks();
    }

    /// <summary>Raises the attack by a share for the rest of the run: the reward of the start's video.</summary>
    public void InsidePowerUpTemp(float upValue) => m_Struct.powerUp_InsideTemp = upValue;

    /// <summary>Fades the hero's model to that clip.</summary>
    public void CrossAnimation(Enums.AnimationClipType type) => skinMode?.CrossAnimation(type);

    void SetMaterial(Enums.PlayerMaterialType type) => skinMode?.SetMaterialByType(type);
}
