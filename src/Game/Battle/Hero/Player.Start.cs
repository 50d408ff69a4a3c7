using System.Globalization;
using System.Numerics;
using Engine;
using Tables;

namespace Game;

// How the hero enters a run: the account's attack, HP, talents, gear and pet become battle attributes and perks.
public sealed partial class Player
{
    const float StartWeaponDelay = 0.3f;

    int stageId,
        fightTime; // reports of the first fights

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

    // A resumed run: perks and timers start afresh, the held options come back by themselves.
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
        After(0.1f, () => BattleScreens.RefreshLevel(curLevel));
        CreatePetMode();
    }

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
        foreach (
            var look in (ReadOnlySpan<SceneObject>)
                [Magnet, Flamethrower, Sprinting, Shield, MindShield, Possession, IceReady, ForgetMe]
        )
            look.Hide();
        Ring.Show();
    }

    void PrepareOthers()
    {
        EnemyDropSpawner.Instance.CreateExp_Start();
        SupplyBoxSpawner.Instance.InitLimitData();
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
        farDamageNum = 0;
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

    // The box stages' pet licence. The hero starts below his new full HP.
    void InitOtherAdd()
    {
        const int Strength = 3;
        if (Run.GetCurStageType != Enums.StageType.BoxStage || !Boxes.GetPrivilegeRecord().isOpen)
            return;
        m_Struct.powerUp_PrivilegeUp = m_Struct.hpUp_PrivilegeUp =
            (Config._PetPrivilegeConfig.GetInfo(Strength)?.value ?? 0) * 0.01f;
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

    // The worn weapon, or the one on trial; without any a plain pistol.
    void TakeStartWeapon()
    {
        var options = Options;
        var weapon = options.StartWeapon();
        options.ChooseRogeOption(weapon);
        if (weapon == Enums.RougeOptionsType.Club && m_WeaponStruct.club_LevelUpNum > 0)
            options.ChooseRogeOption(weapon);
        var run = Run;
        if (run.GetCurStageType == Enums.StageType.Normal)
            BattleScreens.ShowStageHintEffect(run.GetCurChapterId);
    }

    // The very first fights are looked at closely: every ten seconds.
    void ReportFirstFight()
    {
        var run = Run;
        if (
            run.GetCurStageType != Enums.StageType.Normal
            || run.GetCurChapterId is not (1 or 2)
            || run.GetCurChapterId < Account.CurChapterId
        )
            return;
        var fought = Save.firstFightStateList;
        if (fought.Count < run.GetCurChapterId || fought[run.GetCurChapterId - 1])
            return;
        fought[run.GetCurChapterId - 1] = true;
        stageId = run.GetCurChapterId;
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
                10,
                () =>
                {
                    fightTime += 10;
                    Report();
                }
            );
        }

        static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
    }

    // The battle is taken down.
    public void PlayerClear()
    {
        StopRoutines();
        Tween.KillAll(Object);
        timerList.Clear();
        trail.Clear();
        HideBats();
        petMode?.Destroy();
        petMode = null;
        foreach (
            var look in (ReadOnlySpan<SceneObject>)
                [Ring, Magnet, Flamethrower, Sprinting, Shield, MindShield, Possession, IceReady, ForgetMe]
        )
            look.Hide();
    }

    public void InsidePowerUpTemp(float upValue) => m_Struct.powerUp_InsideTemp = upValue;

    public void CrossAnimation(Enums.AnimationClipType type) => skinMode?.CrossAnimation(type);

    void SetMaterial(Enums.PlayerMaterialType type) => skinMode?.SetMaterialByType(type);
}
