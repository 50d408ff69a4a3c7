using Tables;

namespace Game;

// Start and end of a run.
public sealed partial class GameInsideData
{
    Queue<Action> startEventQueue = new(); // tips of the start, one after another

    // What the VIP level gives each run.
    static int FreeRerolls => Vip.GetVIPAddValue(VipPrivilegeId.FreeRerolls);

    /// <summary>Starts a new run of that stage.</summary>
    public void InitData(int chapterId, Enums.StageType type)
    {
        Begin(chapterId, type);
        gameGold = 0;
        killEnemyNumber = 0;
        rougeSelectTimes = 0;
        rougeOptionsNumber = 0;
        curBoxStageChestNum = 0;
        rougeAllowRandomTimes = FreeRerolls;
        boxMaybeList = [];
        dataStr = new();
        insidePropList = [.. new bool[PropButtons]];
        isAddSpeed = Save.addSpeedTimes > 0 && Account.CurChapterId >= OpenFrom.SpeedUp;
        if (isAddSpeed)
            Save.addSpeedTimes--;

        SetUp();
        Director.InitData(chapterId, type);
        BattleCamera.InitData(chapterId, type);
        Hero.InitData();

        if (type is Enums.StageType.Normal or Enums.StageType.DailyChallenge)
        {
            Save.playerGameTimes++;
            Save.normalChapterFightTimes++;
            Save.SaveData();
            Analytics.SetSuperProperties();
            Analytics.UserSet(UserSetType.UserSet, "total_fight_num", Save.playerGameTimes);
        }
        QueueStartEvents();
        After(seconds: 0.1f, () => DequeueEvent());
    }

    // What a new run and a resumed one have in common.
    void Begin(int chapterId, Enums.StageType type)
    {
        curChapterId = chapterId;
        curStageType = type;
        propList = [];
        skillList = [];
        damageDic = [];
        startEventQueue = new();
        lastBoxId = 0;
        IsInsideTryEquipment = Account.GetTryId() != 0;
        storyDic = [];
        if (type == Enums.StageType.Normal)
            FindUntoldStories(chapterId);
    }

    // Then come director, camera and hero: from the start, or from the snapshot.
    void SetUp()
    {
        BattleMap.LoadingMap(curChapterId, curStageType);
        BattleScreens.ShowPlaying();
        Weapons.Loading();
        Boosts.LoadingData();
        Options.LoadingData(dataStr.tobbleSkillLevel);
        GameState.StartGame();
    }

    void FindUntoldStories(int chapterId)
    {
        foreach (var line in Config._storyConfig.GetInfoList(chapterId) ?? [])
        {
            if (Account.CheckStoryId(line.index))
                continue;
            if (!storyDic.TryGetValue(line.type, out var story))
            {
                story = [];
                storyDic[line.type] = story;
            }
            story.Add(line);
        }
    }

    void QueueStartEvents()
    {
        if (IsChallenge)
            EnqueueEvent(() => BattleScreens.ShowChallengeDebuff(curChapterId));
        if (curStageType == Enums.StageType.DailyChallenge)
            EnqueueEvent(BattleScreens.ShowDailyHint);
        if (Account.CurChapterId >= OpenFrom.PowerUp && BattleDice.Percent(Account.Probality_StartPowerUp))
            EnqueueEvent(BattleScreens.ShowPowerUpTemp);
        if (storyDic.TryGetValue(Enums.StoryType.GameStart, out var story))
            EnqueueEvent(() => BattleScreens.ShowStory(story));
        EnqueueEvent(Hero.TalentEntry_GameStart);
    }

    public void EnqueueEvent(Action action)
    {
        if (!startEventQueue.Contains(action))
            startEventQueue.Enqueue(action);
    }

    /// <summary>
    /// Runs the next event of the run's start; each tip calls this when it has closed. False when none is left.
    /// </summary>
    public bool DequeueEvent()
    {
        if (!startEventQueue.TryDequeue(out var action))
            return false;
        action?.Invoke();
        return true;
    }

    /// <summary>Takes the battle down and forgets the unfinished run.</summary>
    public void ClearScene()
    {
        // A run that was left in its first moment still has its start events, or its replay, to come.
        StopRoutines();
        GameState.PauseGame();
        Director.ClearEnemy();
        Drops.Clear();
        EnemyShots.Clear();
        Crates.ClearList();
        WeaponSys.Instance.InitData();
        Hero.PlayerClear();
        Pool.ResetPool();
        Sounds.ClearSound();
        Marks.Clear();
        BattleScreens.ClearBox();
        ClearGameInsideData();
    }
}
