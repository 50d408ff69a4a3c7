using System.Numerics;
using Engine;

namespace Game;

// Skills that shoot: fans, rings, bombs on marked ground.
public sealed partial class BossSkillComponent
{
    /// <summary>How the shots of a round travel.</summary>
    public enum RoundShootType
    {
        Barrage = 0, // flies straight from the boss
        Parabola = 1, // is thrown to a place
    }

    /// <summary>Where a round is aimed: at the hero, or anywhere in the arena.</summary>
    public enum RoundDirectionType
    {
        LookPlayer = 0,
        Random = 1,
    }

    [NonSerialized]
    Action fire = null!;

    [NonSerialized]
    Action<BossSkillComponent> volley = null!;
    int volleysLeft;
    float volleyInterval;

    // The first volley leaves at once. The skill ends one interval after the last.
    void Repeat(int times, float interval, Action<BossSkillComponent> volley)
    {
        volleysLeft = times;
        volleyInterval = interval;
        this.volley = volley;
        Fire();
    }

    void Fire()
    {
        if (volleysLeft-- <= 0)
        {
            OnEndSkill();
            return;
        }
        volley(this);
        Sound("boss.shoot");
        if (volleysLeft > 0)
            m_Enemy.SwellUntil(volleyInterval);
        After(volleyInterval, fire);
    }

    public int shootTimes = 3,
        shootNumber = 3;

    /// <summary>The fans: the seconds between two, the speed of their clip, and the factor on their damage.</summary>
    public float shootInterval = 0.5f,
        clipSpeed_03 = 1,
        damageMul_03 = 1;

    /// <summary>The clip of the fans.</summary>
    public string clipName_03 = "Skill_Volley";

    /// <summary>Shoots fans over a quarter of the circle, all towards where the hero stood at the start.</summary>
    public void Action_Shoot_Start()
    {
        FaceHero();
        Repeat(shootTimes, shootInterval, static skill => skill.ShootFan());
    }

    void ShootFan()
    {
        const float Spread = 90;
        var step = Spread / Math.Max(shootNumber - 1, 1);
        for (var i = 0; i < shootNumber; i++)
            Launch(Object.Position, Object.Yaw - Spread / 2 + step * i, damageMul_03);
    }

    public int shootTimes_360 = 3,
        shootNumber_360 = 4;

    /// <summary>The rings: the seconds between two, the speed of their clip, and the factor on their damage.</summary>
    public float shootInterval_360 = 0.5f,
        clipSpeed_04 = 1,
        damageMul_04 = 1;

    /// <summary>The clip of the rings.</summary>
    public string clipName_04 = "Skill_Volley";

    /// <summary>Shoots rings to all sides.</summary>
    public void Action_Shoot_Start_360()
    {
        FaceHero();
        Repeat(shootTimes_360, shootInterval_360, static skill => skill.ShootRing());
    }

    void ShootRing()
    {
        for (var i = 0; i < shootNumber_360; i++)
            Launch(Object.Position, Object.Yaw + 360f / shootNumber_360 * i, damageMul_04);
    }

    public int shootTimes_Point = 3;

    /// <summary>
    /// The aimed bombs: the seconds between two, the speed of their clip, and the factor on their damage.
    /// </summary>
    public float shootInterial_Point = 1,
        clipSpeed_05 = 1,
        damageMul_05 = 1;

    /// <summary>The clip of the aimed bombs.</summary>
    public string clipName_05 = "Skill_Volley";

    /// <summary>Throws one bomb after another at the place where the hero stands.</summary>
    public void ShootPoint_Start() =>
        Repeat(shootTimes_Point, shootInterial_Point, static skill => skill.Lob(HeroPlace, skill.damageMul_05));

    public int shootTimes_MorePoint = 3,
        shootNum_MorePoint = 5;

    /// <summary>
    /// The scattered bombs: the seconds between two volleys, the speed of their clip, and the factor on their damage.
    /// </summary>
    public float shootInterial_MorePoint = 1,
        clipSpeed_06 = 1,
        damageMul_06 = 1;

    /// <summary>The clip of the scattered bombs.</summary>
    public string clipName_06 = "Skill_Volley";

    /// <summary>Throws bombs all over the arena.</summary>
    public void ShootMorePoint_Start() =>
        Repeat(shootTimes_MorePoint, shootInterial_MorePoint, static skill => skill.ScatterBombs());

    void ScatterBombs()
    {
        const float ShareOfArena = 0.8f;
        var reach = rectangleVec2 * (ShareOfArena / 2);
        for (var i = 0; i < shootNum_MorePoint; i++)
        {
            var aside = new Vector3(BattleDice.Between(-reach.X, reach.X), 0, BattleDice.Between(-reach.Y, reach.Y));
            Lob(centerPos + aside, damageMul_06);
        }
    }

    public float round_shootBrfore = 0.5f,
        round_shootInterval = 0.5f,
        round_waitingAfter = 0.05f;
    public int round_shootTimes = 3,
        round_T_shootNumber = 3;

    /// <summary>The seconds between two shots of a round.</summary>
    public float round_T_shootTimes = 0.1f;
    public RoundDirectionType round_directionType = RoundDirectionType.Random;
    public RoundShootType round_shootType = RoundShootType.Barrage;
    public float round_TotalAngle = 120;
    public Vector2 round_offsetAngleVec2 = new(-3, 3),
        round_offsetLenthVec2;
    public string round_clipName = "Skill_Shoot";
    public float round_ClipSpeed = 0.84f,
        round_damageMul = 1;
    public string? round_shootEffect;

    [NonSerialized]
    Action aim = null!,
        shoot = null!;
    int rounds,
        shots;
    Vector3 direction;
    float length;

    /// <summary>Shoots rounds, each aimed anew and fanned out shot by shot.</summary>
    public void Action_Round_Shoot_Start()
    {
        rounds = round_shootTimes;
        AimRound();
    }

    void AimRound()
    {
        if (rounds-- <= 0)
        {
            After(round_waitingAfter, OnEndSkill);
            return;
        }
        var at = Object.Position;
        var target = round_directionType == RoundDirectionType.LookPlayer ? HeroPlace : m_Boss!.AnyPlace(Margin);
        if (round_directionType == RoundDirectionType.LookPlayer)
            FaceHero();
        PlayOnce(round_clipName, round_ClipSpeed);
        if (round_shootEffect != null)
            Theatre.Instance.Play(round_shootEffect, at, m_Enemy.Radius);
        direction = Vectors.Direction(Vector3.UnitZ.AngleTo(target - at));
        length = Vector3.Distance(at, target);
        shots = 0;
        After(round_shootBrfore, shoot);
    }

    void ShootRound()
    {
        if (shots >= round_T_shootNumber)
        {
            After(round_shootInterval, aim);
            return;
        }
        length += BattleDice.Between(round_offsetLenthVec2.X, round_offsetLenthVec2.Y);
        var way = direction;
        if (round_T_shootNumber > 1)
            way = way.Turned(
                round_TotalAngle / (round_T_shootNumber - 1) * shots
                    - round_TotalAngle / 2
                    + BattleDice.Between(round_offsetAngleVec2.X, round_offsetAngleVec2.Y)
            );
        if (round_shootType == RoundShootType.Parabola)
            Lob(Object.Position + way * length, round_damageMul);
        else
            Launch(Object.Position, Vector3.UnitZ.AngleTo(way), round_damageMul);
        Sound("boss.shoot");
        shots++;
        After(round_T_shootTimes, shoot);
    }
}
