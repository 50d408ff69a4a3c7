using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// What makes an enemy a boss: it comes in, walks about, chooses a skill, and may split at its death.
/// </summary>
public sealed class BossBehavior : ShownComponent, IFurnished
{
    /// <summary>How a boss spends the time between two skills.</summary>
    public enum BossCDType
    {
        Follow = 0, // after the hero
        Scurry = 1, // about the arena
    }

    /// <summary>One of the boss's skills, with its chance against the others.</summary>
    public record struct BossSkillData(BossSkillComponent skillComponent, float weight);

    /// <summary>A spot of the boss's harmful trail, and the seconds that it still lasts.</summary>
    public record struct TrailPoint(Vector3 pos, float time);

    const float ComingSeconds = 0.75f,
        RecolourSeconds = 0.2f,
        SplitDistance = 10;

    // How far from the arena's edges it stays, in units.
    const float ScurryMargin = 12,
        SplitMargin = 5;

    /// <summary>What the boss is doing.</summary>
    public Enums.BossBehaviorType m_BehaviorType;

    /// <summary>The kind of the skill that was started last.</summary>
    public Enums.BossSkillType m_SkillType;

    [NonSerialized]
    public Enemy m_Enemy = null!;
    public Vector2 m_WaitingTimeVec2 = new(1.5f, 3.5f);
    public BossCDType m_CdType = BossCDType.Follow;

    /// <summary>The middle of the arena.</summary>
    public Vector3 centerPos;

    /// <summary>The arena's width and depth.</summary>
    public Vector2 rectangleVec2;

    /// <summary>The glow that is shown for a second at the start of every skill.</summary>
    public SceneObject? skillAttackEffect;

    /// <summary>All skills of this boss.</summary>
    [NonSerialized]
    public readonly List<BossSkillData> skillDataList = [];

    /// <summary>The skill that was started last.</summary>
    [NonSerialized]
    public BossSkillComponent? runningSkill;

    /// <summary>Its walking speed, in units a second.</summary>
    public float m_runSpeed = 10;

    public bool isDivide;

    /// <summary>How many generations of copies it splits into.</summary>
    public int divideTime = 5;

    /// <summary>How many copies each split makes.</summary>
    public int divideNumber = 2;

    public int curDivideTimes;

    public bool isTrail;

    /// <summary>
    /// The seconds that a spot of its trail lasts, the spot's radius, and the factor on the boss's attack.
    /// </summary>
    public float trailKeepTime = 4,
        trailRadius = 3,
        trailDamageRadio = 1;

    /// <summary>The spots of its trail that still lie.</summary>
    [NonSerialized]
    public readonly List<TrailPoint> trailPoints = new(16);
    float comingTime,
        waitingTime,
        dizzinessTime,
        curTrailTime;
    Vector3 cd_targetPos;

    protected override FrameGroup Group => FrameGroup.Enemies;

    public void Furnish()
    {
        skillAttackEffect = new SceneObject("attack", Object, active: false);
        skillAttackEffect.Add(new Effect { Name = "boss_attack", Size = Get<Collider>()!.Radius });
    }

    protected override void Created()
    {
        m_Enemy = Get<Enemy>()!;
        HearAlways(m_Enemy.OnDieClick, OnDie);
        foreach (var part in Object.Components)
            if (part is BossSkillComponent skill)
                skillDataList.Add(new(skill, skill.weight));
    }

    protected override void Enabled()
    {
        base.Enabled();
        Hear(Account.OnStoryStartOrEndAction, OnStoryEvent);
    }

    /// <summary>Lets it enter the arena. The enemy's own set-up comes first.</summary>
    public void InitData()
    {
        centerPos = Director.GetBossWallCenterPos();
        rectangleVec2 = Director.rectangleVec2;
        ChangeBehavior(Enums.BossBehaviorType.Coming);
        m_Enemy.ChangeOrgMaterialColor(Enemy.CalmColours, time: 0);
        trailPoints.Clear();
        skillAttackEffect?.Hide();
        curTrailTime = 0;
        m_SkillType = Enums.BossSkillType.None;
        foreach (var skill in skillDataList)
            skill.skillComponent.InitData(m_Enemy, this);
    }

    /// <summary>Tells it how often it has split before; each time halves its size.</summary>
    public void SetCurDivideNum(int times)
    {
        curDivideTimes = times;
        m_Enemy.SetSize(1f / (1 << times));
    }

    /// <summary>Starts another phase, with its clip, colours and waiting time. A dead boss ignores it.</summary>
    public void ChangeBehavior(Enums.BossBehaviorType type)
    {
        if (m_Enemy.IsHide)
            return;
        m_BehaviorType = type;
        switch (type)
        {
            case Enums.BossBehaviorType.Idle or Enums.BossBehaviorType.Coming:
                comingTime = ComingSeconds;
                m_Enemy.PlayAnimation("Idle", speed: 1);
                m_Enemy.ChangeOrgMaterialColor(Enemy.CalmColours, RecolourSeconds);
                break;
            case Enums.BossBehaviorType.Waiting:
                waitingTime = BattleDice.Between(m_WaitingTimeVec2.X, m_WaitingTimeVec2.Y);
                m_Enemy.SwellUntil(waitingTime);
                ScurryTarget();
                m_Enemy.PlayAnimation("Walk", speed: 1);
                m_Enemy.ChangeOrgMaterialColor(Enemy.CalmColours, RecolourSeconds);
                break;
            case Enums.BossBehaviorType.Skill:
                m_Enemy.ChangeOrgMaterialColor(Enemy.WildColours, RecolourSeconds);
                SetAttackEffect();
                RandomSkill();
                break;
            case Enums.BossBehaviorType.Dizness:
                m_Enemy.PlayAnimation("Dizzy", speed: 1);
                break;
        }
    }

    /// <summary>Sends the boss back to walking about, after a skill.</summary>
    public void EndSkill() => ChangeBehavior(Enums.BossBehaviorType.Waiting);

    /// <summary>Stuns it for so many seconds.</summary>
    public void ToDizzness(float time)
    {
        dizzinessTime = time;
        ChangeBehavior(Enums.BossBehaviorType.Dizness);
    }

    protected override void Frame()
    {
        var seconds = Clock.Delta;
        if (seconds == 0 || m_Enemy.IsHide || !GameState.IsPlaying)
            return;
        switch (m_BehaviorType)
        {
            case Enums.BossBehaviorType.Waiting:
                if (m_CdType == BossCDType.Follow)
                    GoTo(HeroPlace, m_runSpeed);
                else if (GoTo(cd_targetPos, m_runSpeed))
                    ScurryTarget();
                if ((waitingTime -= seconds) <= 0)
                    ChangeBehavior(Enums.BossBehaviorType.Skill);
                break;
            case Enums.BossBehaviorType.Coming:
                if ((comingTime -= seconds) <= 0)
                    ChangeBehavior(Enums.BossBehaviorType.Waiting);
                break;
            case Enums.BossBehaviorType.Dizness:
                if ((dizzinessTime -= seconds) <= 0)
                    ChangeBehavior(Enums.BossBehaviorType.Waiting);
                break;
        }
        if (isTrail)
            LeaveTrail(seconds);
    }

    /// <summary>Takes this frame's step towards a place, at so many units a second. True once it is there.</summary>
    public bool GoTo(Vector3 place, float speed)
    {
        var way = (place - Object.Position).Flat();
        var step = speed * Clock.Delta;
        Object.LookAt(place);
        if (way.LengthSquared() < step * step)
            return true;
        Object.Position += way * (step / way.Length());
        return false;
    }

    /// <summary>Chooses where to scurry next: far off, roughly in the hero's direction.</summary>
    public void ScurryTarget()
    {
        const int MostDegreesAside = 90,
            LeastWay = 100,
            MostWay = 149;
        var at = Object.Position;
        var aside = BattleDice.Between(-MostDegreesAside, MostDegreesAside - 1);
        var way = Vectors.Direction(Vector3.UnitZ.AngleTo(HeroPlace - at) + aside);
        Space.Instance.Hits(at, at + way * BattleDice.Between(LeastWay, MostWay), Layer.Wall, out cd_targetPos);
        cd_targetPos = Inside(cd_targetPos, ScurryMargin);
    }

    /// <summary>The nearest place that is at least so many units from the arena's edges.</summary>
    public Vector3 Inside(Vector3 place, float margin)
    {
        var x = MathF.Max(rectangleVec2.X / 2 - margin, 0);
        var z = MathF.Max(rectangleVec2.Y / 2 - margin, 0);
        return new(
            Math.Clamp(place.X, centerPos.X - x, centerPos.X + x),
            place.Y,
            Math.Clamp(place.Z, centerPos.Z - z, centerPos.Z + z)
        );
    }

    /// <summary>A random place on the ground, at least so many units from the arena's edges.</summary>
    public Vector3 AnyPlace(float margin)
    {
        var reach = rectangleVec2 / 2 - new Vector2(margin);
        return centerPos.Flat()
            + new Vector3(BattleDice.Between(-reach.X, reach.X), 0, BattleDice.Between(-reach.Y, reach.Y));
    }

    /// <summary>Starts one of its skills, chosen by their weights.</summary>
    public void RandomSkill()
    {
        if (m_Enemy.IsHide)
            return;
        if (skillDataList.Count == 0)
        {
            ChangeBehavior(Enums.BossBehaviorType.Waiting);
            return;
        }
        // It is noted before it starts, because a skill may end within its own start.
        runningSkill = DrawSkill();
        m_SkillType = runningSkill.m_SkillType;
        runningSkill.OnStartSkill();
    }

    BossSkillComponent DrawSkill()
    {
        var sum = 0f;
        foreach (var skill in skillDataList)
            sum += skill.weight;
        var roll = BattleDice.Between(0f, 1f) * sum;
        foreach (var skill in skillDataList)
        {
            roll -= skill.weight;
            if (roll <= 0)
                return skill.skillComponent;
        }
        return skillDataList[^1].skillComponent;
    }

    public void SetAttackEffect()
    {
        if (skillAttackEffect == null)
            return;
        skillAttackEffect.Hide();
        skillAttackEffect.Show();
        Sounds.PlayerSoundEffect("boss.growl", volume: 1);
        After(seconds: 1, skillAttackEffect.Hide);
    }

    void LeaveTrail(float seconds)
    {
        curTrailTime += seconds;
        if (curTrailTime >= trailRadius * 2 / m_runSpeed)
        {
            curTrailTime = 0;
            trailPoints.Add(new(Object.Position, trailKeepTime));
        }
        for (var i = trailPoints.Count - 1; i >= 0; i--)
        {
            trailPoints[i] = trailPoints[i] with { time = trailPoints[i].time - seconds };
            if (trailPoints[i].time <= 0)
                trailPoints.RemoveAt(i);
        }
        foreach (var point in trailPoints)
            if (Vector3.DistanceSquared(point.pos, HeroPlace) <= trailRadius * trailRadius)
            {
                Hero.PoisonHurt((int)MathF.Round(trailDamageRadio * m_Enemy.attackPower), m_Enemy, isFar: false);
                return;
            }
    }

    public override void Show(Stage stage)
    {
        if (m_Enemy.IsHide)
            return;
        foreach (var point in trailPoints)
            Book.Effects.Get("boss_trail")
                .Show(
                    stage,
                    Moment.At(point.pos, trailRadius * MathF.Min(point.time * 2, 1), trailKeepTime - point.time)
                );
    }

    /// <summary>Splits it into smaller copies, if it is of a kind that does.</summary>
    public void OnDie()
    {
        if (!isDivide || curDivideTimes >= divideTime)
            return;
        for (var i = 0; i < divideNumber; i++)
        {
            var place = Object.Position + Vectors.Direction(360f / divideNumber * i + Object.Yaw) * SplitDistance;
            Director.SpawnBoss(m_Enemy.m_EnemyId, Inside(place, SplitMargin), curDivideTimes + 1);
        }
    }

    /// <summary>The last boss stands still while its story is told.</summary>
    public void OnStoryEvent(Enums.StoryType type, bool isEnter)
    {
        if (type == Enums.StoryType.LastBoss_Enter)
            ChangeBehavior(isEnter ? Enums.BossBehaviorType.Idle : Enums.BossBehaviorType.Coming);
    }
}
