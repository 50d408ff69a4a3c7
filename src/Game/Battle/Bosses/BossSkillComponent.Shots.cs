using System.Numerics;
using Engine;

namespace Game;

// Skills that shoot: fans, rings, bombs on marked ground.
public sealed partial class BossSkillComponent
{
    public enum RoundShootType
    {
        Barrage = 0,
        Parabola = 1,
    } // fly from the boss, or are thrown to a place

    public enum RoundDirectionType
    {
        LookPlayer = 0,
        Random = 1,
    }

    public float windUp; // from the beginning of a volley's clip to its shots

    // One volley after another: each winds up, fires, and waits for the next.
    [NonSerialized]
    Action wind,
        fire;

    [NonSerialized]
    Action<BossSkillComponent> volley;
    int volleys;
    float interval,
        clipSpeed;
    string clip = "";

    void Repeat(int times, float interval, string clip, float clipSpeed, Action<BossSkillComponent> volley)
    {
        volleys = times;
        this.interval = interval;
        this.clip = clip;
        this.clipSpeed = clipSpeed;
        this.volley = volley;
        FaceHero();
        Wind();
    }

    void Wind()
    {
        if (volleys-- <= 0)
        {
            OnEndSkill();
            return;
        }
        m_Enemy.PlayAnimation(clip, clipSpeed);
        if (windUp > 0)
            After(windUp, fire);
        else
            Fire();
    }

    void Fire()
    {
        volley(this);
        Sound("boss.shoot");
        After(MathF.Max(interval - windUp, 0), wind);
    }

    public int shootTimes = 3,
        shootNumber = 3;
    public float shootInterval = 0.5f,
        clipSpeed_03 = 1,
        damageMul_03 = 1;
    public string clipName_03 = "Skill_Shoot";

    // A fan over a quarter of the circle, where the boss faced at the start.
    public void Action_Shoot_Start() =>
        Repeat(
            shootTimes,
            shootInterval,
            clipName_03,
            clipSpeed_03,
            static boss =>
            {
                for (var j = 0; j < boss.shootNumber; j++)
                    boss.Launch(
                        boss.Object.Position,
                        boss.Object.Yaw - 45 + 90f / Math.Max(boss.shootNumber - 1, 1) * j,
                        boss.damageMul_03
                    );
            }
        );

    public int shootTimes_360 = 3,
        shootNumber_360 = 4;
    public float shootInterval_360 = 0.5f,
        clipSpeed_04 = 1,
        damageMul_04 = 1;
    public string clipName_04 = "Skill_Shoot";

    public void Action_Shoot_Start_360() =>
        Repeat(
            shootTimes_360,
            shootInterval_360,
            clipName_04,
            clipSpeed_04,
            static boss =>
            {
                for (var j = 0; j < boss.shootNumber_360; j++)
                    boss.Launch(
                        boss.Object.Position,
                        360f / boss.shootNumber_360 * j + boss.Object.Yaw,
                        boss.damageMul_04
                    );
            }
        );

    public int shootTimes_Point = 3;
    public float shootInterial_Point = 1,
        clipSpeed_05 = 1,
        damageMul_05 = 1;
    public string clipName_05 = "Skill_Shoot";

    public void ShootPoint_Start() =>
        Repeat(
            shootTimes_Point,
            shootInterial_Point,
            clipName_05,
            clipSpeed_05,
            static boss => boss.Lob(Hero, boss.damageMul_05)
        );

    public int shootTimes_MorePoint = 3,
        shootNum_MorePoint = 5;
    public float shootInterial_MorePoint = 1,
        clipSpeed_06 = 1,
        damageMul_06 = 1;
    public string clipName_06 = "Skill_Shoot";

    public void ShootMorePoint_Start() =>
        Repeat(
            shootTimes_MorePoint,
            shootInterial_MorePoint,
            clipName_06,
            clipSpeed_06,
            static boss =>
            {
                for (var i = 0; i < boss.shootNum_MorePoint; i++)
                {
                    var x = 0.4f * boss.rectangleVec2.X;
                    var z = 0.4f * boss.rectangleVec2.Y;
                    boss.Lob(
                        boss.centerPos + new Vector3(BattleDice.Between(-x, x), 0, BattleDice.Between(-z, z)),
                        boss.damageMul_06
                    );
                }
            }
        );

    public float round_shootBrfore = 0.5f,
        round_shootInterval = 0.5f,
        round_waitingAfter = 0.05f;
    public int round_shootTimes = 3,
        round_T_shootNumber = 3;
    public float round_T_shootTimes = 0.1f; // seconds between the shots of a round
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
    Action aim,
        shoot;
    int rounds,
        shots;
    Vector3 direction;
    float length;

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
        var target = round_directionType == RoundDirectionType.LookPlayer ? Hero : m_Boss!.AnyPlace(7);
        Object.LookAt(target);
        m_Enemy.PlayAnimation(round_clipName, round_ClipSpeed);
        m_Enemy.CrossAnimationQueue("Idle");
        if (round_shootEffect != null)
            Theatre.Instance.Play(round_shootEffect, at, m_Enemy.Radius);
        direction = Object.Forward;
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
