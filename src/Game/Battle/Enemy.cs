using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Every enemy and boss of a run.
public sealed partial class Enemy : Component, IObjectState
{
    public enum EnemyState { Idle = 0, Run = 1, Sprint = 2, Attack = 3, Die = 4 }

    public int m_EnemyId;
    public Enums.EnemyType m_Type;
    public EnemyInfo m_EnemyInfo = null!;
    public EnemySpawnerMgr.SpawnerType spawnerType;
    public EnemyState m_State = EnemyState.Die;              // from its pool until the set-up it counts as dead
    public float m_runSpeed;
    public int attackPower, realHp, totalHp;
    public Action? OnDieClick;                               // at every death

    protected override FrameGroup Group => FrameGroup.Enemies;

    // From its death on.
    public bool IsHide => m_State == EnemyState.Die;

    // The factors are those of its wave and stage.
    public void InitData(float _hphost, float _powHost, float _speedHost, int _enemyId, EnemySpawnerMgr.SpawnerType type, Enums.StageType stageType) { }
}
