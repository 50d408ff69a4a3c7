using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>One skill of a boss; <c>m_SkillType</c> says which of the twelve.</summary>
public sealed partial class BossSkillComponent : Component, IFurnished
{
    /// <summary>How many units above the ground a boss's shots fly.</summary>
    public const float ShotHeight = 1.5f;
    const float Margin = 7; // dashes, doors and aims keep so far from the arena's edges

    /// <summary>Which skill this is; only the fields of that one count.</summary>
    public Enums.BossSkillType m_SkillType;

    /// <summary>Its chance against the boss's other skills.</summary>
    public float weight = 1;

    /// <summary>The template of what it throws, or of the door that it opens.</summary>
    public SceneObject? bullet;

    /// <summary>The clip that plays while the boss gathers strength.</summary>
    public string clipName_Charge = "Skill_Charge";

    /// <summary>The boss as an enemy: its HP, attack and model.</summary>
    [NonSerialized]
    public Enemy m_Enemy = null!;

    /// <summary>The boss that owns the skill; null until <see cref="InitData"/>.</summary>
    [NonSerialized]
    public BossBehavior? m_Boss;

    /// <summary>The middle of the arena.</summary>
    public Vector3 centerPos;

    /// <summary>The arena's width and depth.</summary>
    public Vector2 rectangleVec2;

    protected override FrameGroup Group => FrameGroup.Enemies;

    public void Furnish()
    {
        var size = Get<Collider>()!.Radius;
        switch (m_SkillType)
        {
            case Enums.BossSkillType.Sprint:
                warningGo = WarningZone.Below(
                    Object,
                    ZoneShape.Lane,
                    size,
                    sprintLength,
                    followTime_Start + sprintWaitingTime
                );
                sprintEffecGo = Glow("sprint", size);
                break;
            case Enums.BossSkillType.ShortAttack:
                shortWarningGo = WarningZone.Below(Object, ZoneShape.Disc, redRadius, length: 0, shortWarningTime);
                break;
            case Enums.BossSkillType.LightWave:
                lightWarningGo = Glow("brace", size: 1);
                break;
            case Enums.BossSkillType.ShieldRecovery:
                shieldRecGo = Glow("boss_shield", size * 0.5f);
                break;
            case Enums.BossSkillType.Vortex:
                vortextEffectGo_before = Glow("boss_gather", size * 3);
                vortextEffectGo_after = Glow("vortex", size: 22);
                break;
        }
    }

    SceneObject Glow(string effect, float size)
    {
        var glow = new SceneObject(effect, Object, active: false);
        glow.Add(new Effect { Name = effect, Size = size });
        return glow;
    }

    protected override void Created()
    {
        fire = Fire;
        aim = AimRound;
        shoot = ShootRound;
        suck = Suck;
        endSuck = EndSuck;
        chase = Chase;
        HearAlways(Get<Enemy>()!.OnDieClick, Calm);
    }

    /// <summary>Ties the skill to its boss and arena, and ends whatever was left of its last use.</summary>
    public void InitData(Enemy enemy, BossBehavior boss)
    {
        m_Enemy = enemy;
        m_Boss = boss;
        centerPos = boss.centerPos;
        rectangleVec2 = boss.rectangleVec2;
        Calm();
    }

    // Ends the skill and takes its warnings and effects off the field.
    void Calm()
    {
        sprintEffecGo?.Hide();
        warningGo?.Hide();
        lightWarningGo?.Hide();
        shortWarningGo?.Hide();
        shieldRecGo?.Hide();
        vortextEffectGo_after?.Hide();
        vortextEffectGo_before?.Hide();
        isChaseSkill = false;
        if (isSucking)
            Hero.EndBeVortex(Object);
        isSucking = false;
        StopRoutines();
    }

    /// <summary>Starts the skill. It tells the boss when it is over.</summary>
    public void OnStartSkill()
    {
        switch (m_SkillType)
        {
            case Enums.BossSkillType.Chase:
                StartChase();
                break;
            case Enums.BossSkillType.Sprint:
                StartSprint();
                break;
            case Enums.BossSkillType.Shoot_Locking:
                PlayOnce(clipName_03, clipSpeed_03);
                Action_Shoot_Start();
                break;
            case Enums.BossSkillType.Shoot_360:
                PlayOnce(clipName_04, clipSpeed_04);
                Action_Shoot_Start_360();
                break;
            case Enums.BossSkillType.Shoot_Point:
                PlayOnce(clipName_05, clipSpeed_05);
                ShootPoint_Start();
                break;
            case Enums.BossSkillType.Shoot_MorePoint:
                PlayOnce(clipName_06, clipSpeed_06);
                ShootMorePoint_Start();
                break;
            case Enums.BossSkillType.ShortAttack:
                m_Enemy.PlayAnimation(clipName_02, clipSpeed_02);
                Action_Short_Start();
                break;
            case Enums.BossSkillType.LightWave:
                StartLightWave();
                break;
            case Enums.BossSkillType.CallEnemy:
                PlayOnce(clipName_09, clipSpeed_09);
                Action_CallEnemy();
                break;
            case Enums.BossSkillType.Shoot_AllRound:
                Action_Round_Shoot_Start();
                break;
            case Enums.BossSkillType.ShieldRecovery:
                StartShield();
                break;
            case Enums.BossSkillType.Vortex:
                Acton_Vortex_Start();
                break;
            default:
                OnEndSkill();
                break;
        }
    }

    /// <summary>Tells the boss that the skill is over.</summary>
    public void OnEndSkill() => m_Boss!.EndSkill();

    protected override void Frame()
    {
        if (m_Boss?.m_BehaviorType != Enums.BossBehaviorType.Skill || m_Boss.runningSkill != this)
            return;
        if (Clock.Delta == 0 || m_Enemy.IsHide || !GameState.IsPlaying)
            return;
        switch (m_SkillType)
        {
            case Enums.BossSkillType.Chase:
                KeepChasing();
                break;
            case Enums.BossSkillType.Sprint:
                KeepSprinting();
                break;
            case Enums.BossSkillType.ShortAttack:
                KeepStriking();
                break;
            case Enums.BossSkillType.LightWave:
                KeepWaving();
                break;
            case Enums.BossSkillType.ShieldRecovery:
                KeepShield();
                break;
        }
    }

    static void Sound(string clip) => Sounds.PlayerSoundEffect(clip, volume: 1);

    void PlayOnce(string clip, float speed)
    {
        m_Enemy.PlayAnimation(clip, speed);
        m_Enemy.CrossAnimationQueue("Idle");
    }

    void FaceHero() => Object.LookAt(HeroPlace);

    int Power(float factor) => (int)MathF.Round(factor * m_Enemy.attackPower);

    SceneObject Launch(Vector3 place, float yaw, float factor)
    {
        var shot = EnemyShots.CreateBullet(bullet!);
        shot.Position = place with { Y = ShotHeight };
        shot.Yaw = yaw;
        shot.Get<EnemyBulletBase>()!.InitData(Power(factor), centerPos, rectangleVec2, m_Enemy);
        return shot;
    }

    // Throws a shot in a high curve to a place on the ground.
    void Lob(Vector3 place, float factor) => Launch(place, yaw: 0, factor).Get<BossLobbedBullet>()?.InitData(Object);
}
