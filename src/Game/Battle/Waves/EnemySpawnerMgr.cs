using Engine;
using Tables;

namespace Game;

/// <summary>Sends the waves of a run, keeps its clock and the list of its enemies, and ends it.</summary>
public sealed partial class EnemySpawnerMgr : SceneSingle<EnemySpawnerMgr>
{
    /// <summary>
    /// Keeping replaces the enemies that fall. Rest lies between two waves, and lasts for good after the last.
    /// </summary>
    public enum SpawnerState
    {
        None = 0,
        Keeping = 1,
        Rest = 2,
    }

    /// <summary>How an enemy came: with its wave, or in a formation or as a boss.</summary>
    public enum SpawnerType
    {
        Normal = 0,
        Special = 1,
    }

    // The developer's log tells by which of three ways a run was won.
    const string WonAtWaveEnd = "结束_001",
        WonByRemoval = "结束_002",
        WonAtBossDeath = "结束_003";
    const float ResultDelay = 1, // real seconds
        OpeningStoryDistance = 30,
        ClosingStoryDistance = 20; // of the hero from the middle of the arena

    const float SnapshotEvery = 60; // seconds of the run clock

    /// <summary>All enemies on the field, dying ones included.</summary>
    public readonly List<Enemy> m_enemyList = [];

    /// <summary>
    /// The wave that is being fought, from 1. It passes <see cref="maxWave"/> when the last one has ended.
    /// </summary>
    public int curWave = 1;

    /// <summary>How many waves the stage has.</summary>
    public int maxWave = 1;

    /// <summary>The stage's id.</summary>
    public int curStage = 1;

    /// <summary>The run's mode.</summary>
    public Enums.StageType m_StageType;

    /// <summary>The test panel's share of more enemies: 1 adds as many again.</summary>
    public float TestEnemyMul;
    float timer,
        totalTargetTime;

    /// <summary>The second of the run's clock at which this wave ends.</summary>
    public float nextWaveTime;

    /// <summary>Whether fallen enemies are being replaced.</summary>
    public SpawnerState spawnerState;
    string fightId = "";
    int killBossNum;

    /// <summary>
    /// The camera number of the last wave that set one; see <see cref="CameraFollow.SetCameraSize"/>.
    /// </summary>
    public int cameraParamId;

    /// <summary>Tells each enemy that leaves the run, a moment after its death.</summary>
    public readonly Signal<Enemy> OnEnemyDieAction = new();

    readonly List<WaveEnemyInfo> listWaveEnemyInfo = [];
    float gameDataTime,
        checkInterval = 0.5f,
        pullEnemyIntervial = 0.5f,
        pullEnemyDistance = 80;
    double checkTimer,
        curPullEnemyTime; // on game time
    float paramsX1 = 1; // the difficulty factor

    protected override FrameGroup Group => FrameGroup.Director;

    WaveEnemyInfo Wave => listWaveEnemyInfo[Math.Clamp(curWave, 1, maxWave) - 1];

    /// <summary>True once the run has ended. Its first end counts: nothing changes the outcome after it.</summary>
    public bool IsOver { get; private set; } = true;

    /// <summary>From a boss's warning to the wave after it.</summary>
    public bool IsBossWave => Wave.behaviorId == WaveFormation.Bosses;

    /// <summary>The run's clock in seconds. It stands during a boss fight.</summary>
    public float GetPlayTime() => timer;

    /// <summary>The second of the run's clock at which the last wave begins.</summary>
    public float GetPlayTargetTime() => totalTargetTime;

    /// <summary>The run's id in analytics and in its report.</summary>
    public string GetFightId => fightId;

    /// <summary>Bosses killed in this run.</summary>
    public int GetKillBossNum => killBossNum;

    /// <summary>Moves the clock forward to that second; the waves catch up one by one.</summary>
    public void SkipTo(float second) => timer = MathF.Max(timer, second);

    /// <summary>The current wave's id in its table; after the last wave, that one's.</summary>
    public int GetWaveId() => listWaveEnemyInfo.Count > 0 ? Wave.id : 0;

    /// <summary>Starts the first wave of a stage.</summary>
    public void InitData(int stageId, Enums.StageType sType)
    {
        Prepare(stageId, sType, seconds: 0);
        cameraParamId = 0;
        gameDataTime = SnapshotEvery - GameInsideData.FirstSnapshot;
        StartWave();
        var hero = Account.CurHeroId.ToString();
        Analytics.DoStatistics_MainChapterStart(
            stageId,
            hero,
            fightId,
            Account.GetTotalTalentNumber(),
            Bag.GetMaxEquipmentQualityLevel(true).ToString(),
            Bag.GetMaxEquipmentLevel(true).ToString(),
            sType.ToString(),
            Account.GetTryId().ToString(),
            Pets.GetCurFightPetId.ToString()
        );
    }

    void Prepare(int stageId, Enums.StageType sType, float seconds)
    {
        StopRoutines();
        IsOver = false;
        curStage = stageId;
        m_StageType = sType;
        curWave = 1;
        timer = seconds;
        paramsX1 = Account.ReviseParams_X1();
        spawnerState = SpawnerState.None;
        var stage = GameInsideData.StagesOf(sType).GetInfo(stageId)!;
        listWaveEnemyInfo.Clear();
        for (var id = stage.startWaveId; id <= stage.endWaveId; id++)
            listWaveEnemyInfo.Add(
                Config._waveEnemyConfig.GetInfo(id)
                    ?? throw new InvalidOperationException($"stage {stageId} has no wave {id}")
            );
        EnemyTemplates.Instance.Prepare(listWaveEnemyInfo);
        maxWave = listWaveEnemyInfo.Count;
        totalTargetTime = listWaveEnemyInfo[^1].startRunTime;
        Crates.probabilityId = stage.boxProbabilityId;
        bounds_x = stage.bounds_x;
        bounds_z = stage.bounds_z;
        rectangleVec2 = new(
            bounds_x > 0 ? bounds_x : bossWallLimitVec2.X,
            bounds_z > 0 ? bounds_z : bossWallLimitVec2.Y
        );
        isBossTime = false;
        bossNumber = 0;
        killBossNum = 0;
        checkTimer = 0;
        curPullEnemyTime = 0;
        fightId = Guid.NewGuid().ToString("N");
        spawnSize = 1;
        BuildGrid();
    }

    /// <summary>Resumes at the beginning of the wave in which the saved clock stands.</summary>
    public void ParseInsideData(GameInsideData.PlayerInsideData data)
    {
        Prepare(data.chapterId, (Enums.StageType)data.chapterType, data.seconds);
        cameraParamId = data.cameraParamId;
        gameDataTime = data.seconds % SnapshotEvery;
        for (var wave = 1; wave <= maxWave; wave++)
            if (listWaveEnemyInfo[wave - 1].startRunTime <= timer)
                curWave = wave;
        spawnSize = BattleCamera.SetCameraSize(cameraParamId);
        StartWave();
    }

    /// <summary>Writes the run's clock and the camera number into the run's snapshot.</summary>
    public void RecordInsideData(ref GameInsideData.PlayerInsideData data)
    {
        data.seconds = (int)MathF.Round(timer);
        data.cameraParamId = cameraParamId;
    }

    protected override void Frame()
    {
        if (!GameState.IsPlaying || IsOver)
            return;
        KeepCount();
        PullStragglers();
        Space.Instance.Loosen(Layer.Enemy, Clock.Delta);
        if (isBossTime)
            return;
        timer += Clock.Delta;
        gameDataTime += Clock.Delta;
        if (gameDataTime < SnapshotEvery)
            return;
        gameDataTime = 0;
        Run.RecordGameInsideData();
    }

    /// <summary>
    /// Takes an enemy out of the run when its death has been shown. It counts as a kill and may win the run.
    /// </summary>
    public void RemoveEnemyList(Enemy enemy)
    {
        // A late call from an earlier life of a pooled enemy ends nothing.
        if (!m_enemyList.Remove(enemy))
            return;
        var place = enemy.Object.Position;
        var wasBoss = enemy.m_Type == Enums.EnemyType.Boss;
        OnEnemyDieAction.Raise(enemy);
        if (wasBoss)
            CountBoss();
        Pool.RecycleObject(enemy.Object);
        Run.AddKillEnemyNumber();
        if (wasBoss)
        {
            killBossNum++;
            EnemyShots.Clear();
            OnReviveClear();
            if (bossNumber <= 0)
                LeaveChest(place);
        }
        CheckVictory(WonByRemoval);
    }

    void CheckVictory(string logLine)
    {
        if (curWave > maxWave && m_enemyList.Count == 0 && spawnerState == SpawnerState.Rest)
            Win(logLine);
    }

    // If there is a closing story, that ends the run when it has been told.
    void Win(string logLine)
    {
        if (IsOver)
            return;
        if (Run.CheckStroy(Enums.StoryType.LastBoss_Die))
            Hero.MoveToBossAround(bossCenterPos, cb: null, ClosingStoryDistance);
        else
        {
            ResultClick(true);
            World.Log.Info(logLine);
        }
    }

    /// <summary>Ends the run, won or lost, and shows the result a second later. Only the first call counts.</summary>
    public void ResultClick(bool isPass)
    {
        if (End(isPass))
            After(ResultDelay, () => ShowResult(isPass), TimeKind.Real);
    }

    /// <summary>Wins the run as if all of it had been played: the test button.</summary>
    public void FastPass()
    {
        if (!End(true))
            return;
        After(
            ResultDelay,
            () =>
            {
                curWave = maxWave;
                SkipTo(totalTargetTime);
                Run.FastPassGetBox();
                ShowResult(true);
            },
            TimeKind.Real
        );
    }

    bool End(bool isPass)
    {
        if (IsOver)
            return false;
        IsOver = true;
        GameState.GameOver(isPass);
        if (isPass)
            Hero.Triumph();
        StopRoutines();
        return true;
    }

    void ShowResult(bool isPass)
    {
        if (Run.IsChallenge)
            BattleScreens.ShowChallengeResult(isPass);
        else
            BattleScreens.ShowResult(isPass);
    }

    /// <summary>Removes all enemies and walls, without deaths or drops, when the battle is taken down.</summary>
    public void ClearEnemy()
    {
        IsOver = true;
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
            Pool.RecycleObject(m_enemyList[i].Object);
        m_enemyList.Clear();
        wallRoot?.Destroy();
        bossWarning?.Destroy();
        wallRoot = null;
        bossWarning = null;
        isBossTime = false;
        StopRoutines();
    }
}
