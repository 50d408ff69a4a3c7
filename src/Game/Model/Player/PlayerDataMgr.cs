using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The account's progress. This file holds level and experience; its other files say what they add.</summary>
public sealed partial class PlayerDataMgr : Model<PlayerDataMgr>
{
    string roleId = Save.roleID; // "#" before the first sign-in

    /// <summary>The account's number; "#" before the first sign-in.</summary>
    public string GetRoleId => roleId;

    int curRoleLevel = 1;

    /// <summary>The account's level, from 1.</summary>
    public int CurRoleLevel => curRoleLevel;

    int curRoleExp; // towards the next level

    /// <summary>The experience towards the next level.</summary>
    public int CurRoleExp => curRoleExp;

    /// <summary>Raised when experience or level has changed.</summary>
    public readonly Signal OnRefreshExpAction = new();

    EquipmentConfig equipmentConfig = null!;
    EntryConfig entryConfig = null!;
    LevelConfig levelConfig = null!;
    TalentConfig talentConfig = null!;
    StageConfig stageConfig = null!;
    StageRewardConfig stageRewardConfig = null!;
    HeroLevelConfig heroLevelConfig = null!;
    HeroConfig heroConfig = null!;
    HeroSkinConfig heroSkinConfig = null!;
    StageRewardConfig dailyRewardConfig = null!;
    PalyerIconConfig avatarConfig = null!;

    public PlayerDataMgr()
    {
        LoadingConfigData();
        LoadingNewHeroListRecord();
        roleRecord = new() { name = "player:" + roleId, expireTime = World.Current.Clock.UtcNow };
        foreach (var record in Save.newAvatarIdList)
            newAvatarDic.TryAdd(record.avatarId, record);
    }

    /// <summary>Takes the tables from their holder: at creation, and again whenever they have been replaced.</summary>
    public void LoadingConfigData()
    {
        equipmentConfig = Config._equipmentConfig;
        entryConfig = Config._entryConfig;
        levelConfig = Config._levelConfig;
        talentConfig = Config._talentConfig;
        stageConfig = Config._stageConfig;
        stageRewardConfig = Config._stageRewardConfig;
        heroLevelConfig = Config._heroLevelConfig;
        heroConfig = Config._heroConfig;
        heroSkinConfig = Config._HeroSkinConfig;
        dailyRewardConfig = Config._dailyStageRewardConfig;
        avatarConfig = Config._PalyerIconConfig;
    }

    /// <summary>Takes the role, the stages and the talents from the sign-in.</summary>
    public void LoadingData(int level, int exp, SignInStages stage, List<int> talents, string id)
    {
        LoadingChapters(stage.stageList, stage.maxStage);
        selectChapterId = curChapterId;
        curRoleLevel = level;
        curRoleExp = exp;
        talentList = talents;
        roleId = id;
        Save.roleID = id;
        Save.SaveData();
    }

    // The experience that it takes to leave the current level.
    int NeededExp => levelConfig.GetInfo(curRoleLevel)?.exp ?? int.MaxValue;

    /// <summary>Whether the experience is enough for the next level.</summary>
    public bool IsLevelUpRole() => curRoleExp >= NeededExp;

    /// <summary>How far the experience is towards the next level. It passes 1 while a level-up is due.</summary>
    public float GetExpFillAmount() => (float)curRoleExp / NeededExp;

    /// <summary>Changes the experience. The level rises only with the server's word.</summary>
    public void AddExp(int exp, string scene_id)
    {
        curRoleExp += exp;
        Analytics.SetSuperProperties();
        Analytics.DoStatistics_RoleExpChange(exp, curRoleExp, scene_id);
        OnRefreshExpAction.Raise();
        SaveData();
    }

    /// <summary>Raises the level by one and takes its experience.</summary>
    public void LevelUp()
    {
        var needed = NeededExp;
        curRoleLevel++;
        AddExp(-needed, "LevelUpCut");
        Shop.SetFoundationLevel(curRoleLevel);
        Analytics.SetSuperProperties();
        Report("current_level", curRoleLevel.ToString());
        var seconds = SavedDate.Read(Save.roleLevelUpTime) is { } last ? (int)(Now - last).TotalSeconds : 0;
        Analytics.DoStatistics_RoleLevelUp(seconds, curRoleLevel);
        Save.roleLevelUpTime = SavedDate.Write(Now);
        AdjustEventName? milestone = curRoleLevel switch
        {
            5 => AdjustEventName.UserLevel_5,
            10 => AdjustEventName.UserLevel_10,
            20 => AdjustEventName.UserLevel_20,
            40 => AdjustEventName.UserLevel_40,
            60 => AdjustEventName.UserLevel_60,
            _ => null,
        };
        if (milestone is { } reached)
            ADjustAgent.Instance.ADjustEventCustom(reached);
    }

    public void SaveData()
    {
        Save.roleLevel = curRoleLevel;
        Save.roleExp = curRoleExp;
        Save.talentList = talentList;
        Save.SaveData();
    }
}
