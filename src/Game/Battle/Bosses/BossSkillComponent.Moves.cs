using System.Numerics;
using Engine;

namespace Game;

// Skills that hurt by touch or by a blow: chase, dashes, a leap with a strike.
public sealed partial class BossSkillComponent
{
    public float chaseCd = 5,
        chaseSpeed = 12,
        beforeSkillTime = 2;
    float chaseTime;
    bool isChaseSkill;

    [NonSerialized]
    Action chase = null!;

    void StartChase()
    {
        m_Enemy.PlayAnimation(clipName_Charge, speed: 1);
        After(beforeSkillTime, chase);
    }

    void Chase()
    {
        isChaseSkill = true;
        chaseTime = chaseCd;
        m_Enemy.PlayAnimation("Walk", speed: 1.6f);
        Sound("boss.dash");
    }

    void KeepChasing()
    {
        if (!isChaseSkill)
            return;
        chaseTime -= Clock.Delta;
        if (chaseTime > 0)
            m_Boss!.GoTo(HeroPlace, chaseSpeed);
        else
        {
            isChaseSkill = false;
            OnEndSkill();
        }
    }

    /// <summary>How many dashes the skill makes, and the units of each.</summary>
    public int sprintTotalNum = 3,
        sprintLength = 50;

    /// <summary>The clip of a dash.</summary>
    public string clipName_02 = "Skill_Dash";

    /// <summary>The factor on the speed of the dash's clip.</summary>
    public float clipSpeed_02 = 1;

    /// <summary>The seconds of aiming before the first dash.</summary>
    public float followTime_Start = 0.6f;

    /// <summary>The seconds of aiming before each further dash.</summary>
    public float followTime_Other = 0.6f;

    /// <summary>The seconds between aiming and dashing, and the dash's speed in units a second.</summary>
    public float sprintWaitingTime = 0.2f,
        pullSpeed = 15;
    SceneObject? warningGo,
        sprintEffecGo;
    bool isSprintWarning,
        isSprintOtherState; // it is aiming; it has aimed and pauses before the dash
    float curFollowTime,
        curSprintWaitingTime;
    int sprintNumber;
    Vector3 targetPos;

    void StartSprint()
    {
        sprintNumber = 0;
        sprintEffecGo?.Hide();
        Aim();
    }

    void Aim()
    {
        curFollowTime = 0;
        isSprintWarning = true;
        isSprintOtherState = false;
        warningGo!.Show();
        m_Enemy.PlayAnimation(clipName_Charge, speed: 1);
    }

    void KeepSprinting()
    {
        if (isSprintWarning)
        {
            FaceHero();
            targetPos = SprintTarget();
            warningGo!.Get<WarningZone>()!.Length = Vector3.Distance(Object.Position, targetPos) + m_Enemy.Radius;
            curFollowTime += Clock.Delta;
            if (curFollowTime >= (sprintNumber == 0 ? followTime_Start : followTime_Other))
            {
                isSprintWarning = false;
                isSprintOtherState = true;
                curSprintWaitingTime = 0;
            }
            return;
        }
        if (isSprintOtherState)
        {
            Object.LookAt(targetPos);
            curSprintWaitingTime += Clock.Delta;
            if (curSprintWaitingTime < sprintWaitingTime)
                return;
            isSprintOtherState = false;
            warningGo!.Hide();
            sprintEffecGo?.Show();
            m_Enemy.PlayAnimation(clipName_02, clipSpeed_02);
            Sound("boss.dash");
            return;
        }
        if (!m_Boss!.GoTo(targetPos, pullSpeed))
            return;
        sprintNumber++;
        sprintEffecGo?.Hide();
        if (sprintNumber < sprintTotalNum)
            Aim();
        else
            OnEndSkill();
    }

    // A dash goes straight ahead, as far as the walls allow.
    Vector3 SprintTarget()
    {
        var at = Object.Position;
        Space.Instance.Hits(at, at + Object.Forward.Flat() * sprintLength, Layer.Wall, out var place);
        return m_Boss!.Inside(place, Margin);
    }

    public float shortSpeed = 60;

    /// <summary>The leap stops so many units from the hero.</summary>
    public float blueRadius = 10;

    /// <summary>The strike reaches so many units.</summary>
    public float redRadius = 30;

    /// <summary>The seconds between the end of the leap and the strike.</summary>
    public float shortWarningTime = 1;
    public string clipName_07 = "Skill_Strike",
        shortAttackEffect = "strike";
    public float clipSpeed_07 = 0.68f,
        damageMul_07 = 1;
    SceneObject? shortWarningGo;
    bool isShortWarning;
    float curShorWarningTime;

    /// <summary>Starts the leap at the hero, which ends in a strike.</summary>
    public void Action_Short_Start()
    {
        isShortWarning = false;
        curShorWarningTime = 0;
    }

    void KeepStriking()
    {
        if (!isShortWarning)
        {
            m_Boss!.GoTo(HeroPlace, shortSpeed);
            if (Vector3.Distance(Object.Position, HeroPlace) >= blueRadius)
                return;
            isShortWarning = true;
            shortWarningGo!.Show();
            m_Enemy.PlayAnimation(clipName_07, clipSpeed_07);
            return;
        }
        curShorWarningTime += Clock.Delta;
        if (curShorWarningTime < shortWarningTime)
            return;
        if (Vector3.Distance(Object.Position, HeroPlace) <= redRadius)
            Hero.CutHp(Power(damageMul_07), m_Enemy, isFar: false);
        Theatre.Instance.Play(shortAttackEffect, Object.Position, redRadius, important: true);
        Sound("boss.strike");
        shortWarningGo!.Hide();
        OnEndSkill();
    }
}
