using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>An enemy or a boss. What sets one kind apart from another stands in content/enemies.txt.</summary>
public sealed partial class Enemy : ShownComponent, IObjectState
{
    /// <summary>What an enemy is doing.</summary>
    public enum EnemyState
    {
        Idle = 0,
        Run = 1,
        Sprint = 2,
        Attack = 3,
        Die = 4,
    }

    [Amount(Perk.DoubleEnemyHp)]
    const int CursedHpFactor = 2;

    /// <summary>Its id in EnemyConfig.tsv.</summary>
    public int m_EnemyId;

    /// <summary>Its rank: common, charger, elite (Special) or boss.</summary>
    public Enums.EnemyType m_Type;

    /// <summary>Its row of EnemyConfig.tsv.</summary>
    [NonSerialized]
    public EnemyInfo m_EnemyInfo = null!;

    /// <summary>Whether it came with its wave, or in a formation or as a boss.</summary>
    public EnemySpawnerMgr.SpawnerType spawnerType;

    /// <summary>What it is doing. It counts as dead until <see cref="InitData"/> has run.</summary>
    public EnemyState m_State = EnemyState.Die;

    /// <summary>Its speed before slows, in units a second.</summary>
    public float m_runSpeed;

    /// <summary>The HP that its touch takes from the hero, the HP that it has left, and its full HP.</summary>
    public int attackPower,
        realHp,
        totalHp;

    /// <summary>Its scale: 1, or less for what a boss has split into.</summary>
    public float normalSize = 1;

    /// <summary>The square of the distance within which it touches the hero.</summary>
    public float damageColliderRadius;

    /// <summary>The seconds between two touches that hurt the hero.</summary>
    public float collisionInterival = 0.3f;

    /// <summary>Raised at the moment of its death.</summary>
    [NonSerialized]
    public readonly Signal OnDieClick = new();

    [NonSerialized]
    SceneObject m_player = null!;

    [NonSerialized]
    Collider m_CapsuleCollider = null!;
    float collisionCd;
    bool isAttackCd;

    protected override FrameGroup Group => FrameGroup.Enemies;

    /// <summary>True from its death on, while it still dissolves.</summary>
    public bool IsHide => m_State == EnemyState.Die;

    /// <summary>The radius of its body, in units.</summary>
    public float Radius => m_CapsuleCollider.Radius * normalSize;

    protected override void Created()
    {
        m_CapsuleCollider = Get<Collider>()!;
        anim = Get<Figure>()!;
        thaw = Thaw;
        coolFlames = () => isParticleTrigger = false;
    }

    /// <summary>
    /// Brings it to life. The three factors are those of its wave and stage, on HP, attack and speed.
    /// </summary>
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
        var (speed, hpMul, powerMul) = Challenge(stageType);
        var strong = Hero.DailyEntry_EnemyStrong();
        realHp = (int)MathF.Round(strong * hpMul * m_EnemyInfo.hp * _hphost);
        if (Hero.GetIsDoubleEnemyHp)
            realHp *= CursedHpFactor;
        totalHp = realHp;
        attackPower = (int)MathF.Round(strong * powerMul * m_EnemyInfo.power * _powHost);
        m_runSpeed = strong * _speedHost * speed;
        if (Get<BossBehavior>() is { } boss)
            boss.m_runSpeed = m_runSpeed;

        m_player = Hero.Object;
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
        SetBossShieldRecovery(isShield: false, cb: null, mul: 1, effect: null);
    }

    // Challenges have faster and stronger enemies; only a boss keeps its pace.
    (float Speed, float Hp, float Power) Challenge(Enums.StageType stageType)
    {
        const int SpeedRule = 0,
            StrengthRule = 2;
        var speed = m_EnemyInfo.speed;
        if (stageType is < Enums.StageType.Challenge_One or > Enums.StageType.Challenge_Three)
            return (speed, 1, 1);
        var rules = Config._stageConfig.GetInfo(Run.GetCurChapterId)!.challengeInfoList;
        if (m_Type != Enums.EnemyType.Boss && rules.Count > SpeedRule)
        {
            var least = rules[SpeedRule].param_x;
            var percent = rules[SpeedRule].param_y;
            speed = speed < least ? least : speed * percent * 0.01f;
        }
        if (stageType == Enums.StageType.Challenge_One || rules.Count <= StrengthRule)
            return (speed, 1, 1);
        return (speed, Hp: rules[StrengthRule].param_y * 0.01f, Power: rules[StrengthRule].param_x * 0.01f);
    }

    /// <summary>Scales its body and the reach of its touch; 1 is its full size.</summary>
    public void SetSize(float size)
    {
        normalSize = size;
        Object.LocalScale = new(size);
        const float TouchGap = 0.2f; // units between the two bodies
        var touch = Radius + Hero.colliderRadius + TouchGap;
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
            Hero.CutHp(attackPower, this, isFar: false);
            isAttackCd = true;
        }
    }
}
