using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Every enemy and boss of a run. What is its kind's own stands in content/enemies.txt.
public sealed partial class Enemy : ShownComponent, IObjectState
{
    public enum EnemyState
    {
        Idle = 0,
        Run = 1,
        Sprint = 2,
        Attack = 3,
        Die = 4,
    }

    public int m_EnemyId;
    public Enums.EnemyType m_Type;

    [NonSerialized]
    public EnemyInfo m_EnemyInfo;
    public EnemySpawnerMgr.SpawnerType spawnerType;
    public EnemyState m_State = EnemyState.Die; // from its pool until the set-up it counts as dead
    public float m_runSpeed;
    public int attackPower,
        realHp,
        totalHp;
    public float normalSize = 1; // smaller for what a boss has split into
    public float damageColliderRadius; // squared distance of a touch
    public float collisionInterival = 0.3f; // seconds between two touches

    [NonSerialized]
    public Action? OnDieClick; // at every death

    [NonSerialized]
    SceneObject m_player;

    [NonSerialized]
    Collider m_CapsuleCollider;
    float collisionCd;
    bool isAttackCd;

    protected override FrameGroup Group => FrameGroup.Enemies;

    // From its death on.
    public bool IsHide => m_State == EnemyState.Die;

    public float Radius => m_CapsuleCollider.Radius * normalSize;

    protected override void Created()
    {
        m_CapsuleCollider = Get<Collider>()!;
        anim = Get<Figure>()!;
        thaw = Thaw;
        coolFlames = () => isParticleTrigger = false;
    }

    // The factors are those of its wave and stage.
    public void InitData(
        float _hphost,
        float _powHost,
        float _speedHost,
        int _enemyId,
        EnemySpawnerMgr.SpawnerType type,
        Enums.StageType stageType
    )
    {
        m_EnemyId = _enemyId;
        spawnerType = type;
        m_EnemyInfo = Config._enemyConfig.GetInfo(_enemyId)!;
        m_Type = m_EnemyInfo.type;
        var hero = Hero;
        var (speed, hpMul, powerMul) = Challenge(stageType);
        var strong = hero.DailyEntry_EnemyStrong();
        realHp = (int)MathF.Round(strong * hpMul * m_EnemyInfo.hp * _hphost);
        if (hero.GetIsDoubleEnemyHp)
            realHp *= 2;
        totalHp = realHp;
        attackPower = (int)MathF.Round(strong * powerMul * m_EnemyInfo.power * _powHost);
        m_runSpeed = strong * _speedHost * speed;
        if (Get<BossBehavior>() is { } boss)
            boss.m_runSpeed = m_runSpeed;

        m_player = hero.Object;
        moveId = 0;
        curBehaviourKeepTime = moveList[0].interival;
        m_State = EnemyState.Run;
        Object.LookAt(m_player.Position);
        ResetEffects();
        SetSize(1);
        attactCd = fireInterval;
        collisionCd = 0;
        isAttackCd = false;
        m_CapsuleCollider.On = true;
        Dress();
        SetBossShieldRecovery(false, null, 1, null);
    }

    // Challenges have faster and stronger enemies; only a boss keeps its pace.
    (float Speed, float Hp, float Power) Challenge(Enums.StageType stageType)
    {
        var speed = m_EnemyInfo.speed;
        if (
            stageType
            is not (Enums.StageType.Challenge_One or Enums.StageType.Challenge_Two or Enums.StageType.Challenge_Three)
        )
            return (speed, 1, 1);
        var rules = ConfigAssetsMgr.Instance._stageConfig.GetInfo(Run.GetCurChapterId)!.challengeInfoList;
        if (m_Type != Enums.EnemyType.Boss && rules.Count > 0)
            speed = speed < rules[0].param_x ? rules[0].param_x : speed * rules[0].param_y * 0.01f;
        return stageType == Enums.StageType.Challenge_One || rules.Count < 3
            ? (speed, 1, 1)
            : (speed, rules[2].param_y * 0.01f, rules[2].param_x * 0.01f);
    }

    public void SetSize(float size)
    {
        normalSize = size;
        Object.LocalScale = new(size);
        var touch = Radius + Hero.colliderRadius + 0.2f;
        damageColliderRadius = touch * touch;
    }

    protected override void Frame()
    {
        var seconds = Clock.Delta;
        if (seconds == 0)
            return;
        Look(seconds);
        if (IsHide || !GameState.IsPlaying)
            return;
        Move(seconds);
        Volley(seconds);
        Bleed(seconds);
        Touch(seconds);
        Burn();
        if (!IsHide)
            Recover(seconds);
    }

    void Touch(float seconds)
    {
        if (isAttackCd)
        {
            collisionCd += seconds;
            if (collisionCd >= collisionInterival)
            {
                collisionCd = 0;
                isAttackCd = false;
            }
        }
        else if (!IsHide && Vector3.DistanceSquared(Object.Position, m_player.Position) <= damageColliderRadius)
        {
            Hero.CutHp(attackPower, this, false);
            isAttackCd = true;
        }
    }
}
