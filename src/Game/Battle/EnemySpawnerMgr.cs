using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Sends the waves of a run, keeps the list of living enemies and ends the run.
public sealed partial class EnemySpawnerMgr : SceneSingle<EnemySpawnerMgr>
{
    public enum SpawnerState { None = 0, Keeping = 1, Rest = 2 }

    // How an enemy came: with its wave, or in a formation or as a boss.
    public enum SpawnerType { Normal = 0, Special = 1 }

    public readonly List<Enemy> m_enemyList = [];            // dying ones included
    public int curWave = 1, maxWave = 1, curStage = 1;
    public Enums.StageType m_StageType;
    public float TestEnemyMul;
    public float timer, totalTargetTime;                     // seconds of the run clock
    public string fightId = "";
    public int killBossNum, bossNumber;
    public bool isBossTime;
    public Vector2 rectangleVec2 = new(100, 140);            // the arena
    public Vector3 bossCenterPos;
    public Action<Enemy>? OnEnemyDieAction;                  // each that leaves the run

    protected override FrameGroup Group => FrameGroup.Director;

    public string GetFightId => fightId;
    public int GetKillBossNum => killBossNum;
    public float GetPlayTime() => timer;
    public float GetPlayTargetTime() => totalTargetTime;
    public int GetWaveId() => 0;

    public void InitData(int stageId, Enums.StageType sType) { }
    public void ParseInsideData(GameInsideData.PlayerInsideData data) { }
    public void RecordInsideData(ref GameInsideData.PlayerInsideData data) { }
    public void ResultClick(bool isPass) { }
    public void FastPass() { }

    public void RemoveEnemyList(Enemy enemy) { }
    public void SpawnEnemyOutSide(int enemyId, Vector3 spawnPos) { }
    public void SpawnBoss(int enemyId, Vector3 spawnPos, int divideNum) { }
    public Vector3 GetBossWallCenterPos() => default;
    public void BossTimePositionLimit(out float leftX, out float rightX, out float upZ, out float downZ) => leftX = rightX = upZ = downZ = 0;
    public void CreateStoryProp(int id) { }

    // Their lists are the director's own: the next question refills them.
    public List<Enemy> GetRadiusEnemyList(Vector3 center, float radius) => [];
    public List<Enemy> GetScreenEnemy(float percent) => [];
    public float CaulateMinDistanceEnemy(Vector3 center) => 0;
    public float GetBossHpFillAmount() => 0;

    // Effects go by their names. Damage is in percent of the hero's attack.
    public void OnBombClear(int hurtNum) { }
    public void OnIceBlock(string effect) { }
    public void OnIceBlock(string effect, int hurtNum, float time, float radius, Vector3 centerPos) { }
    public void OnReviveClear() { }
    public void OnBossClear() { }
    public void ClearEnemy() { }
}
