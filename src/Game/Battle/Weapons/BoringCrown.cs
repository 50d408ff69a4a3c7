/*
 * Sends out crowns that roam or hunt: Prepare builds one shot for each form, and Shoot takes a
 * crown of the current form, starts it through InitData and plays its clip. A plain crown runs its
 * own clock and recycles itself, while a red one has no such clock and is counted by the launcher.
 * In Live a red crown either hunts, in legs that LockingTarget plans, or stays with the hero
 * through Wait, which calls LockingTarget again once there is a target. StartCrizy sets its look
 * and pace, and both states read that pace through Speed.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// Crowns that roam the picture and bounce off its edges. Red: one last volley, which hunts for the rest of the run.
/// </summary>
[Weapon(Enums.WeaponType.BoringCrown)]
public sealed class BoringCrownLauncher : BurstLauncher
{
    const string m_clip = "crown",
        m_suprClip = "crown.red";

    SceneObject crown = null!,
        crown_red = null!;
    /// <summary>
    /// Only InitData lowers this count. With info.num at 3, the fourth red Shoot returns false and
    /// takes no crown; if info.num then grows to 4, one more is let out.
    /// </summary>
    int redCrowns;

    protected override bool IsRestingAfterLast => true;

    public override void Prepare()
    {
        comboInterval = 0.5f;
        crown = Shot<BoringCrown>(
            "crown",
            radius: 1.6f,
            "crown",
            crown =>
            {
                crown.hitClip = "crown.hit";
                crown.Get<Figure>()!.Spin = 500;
                crown.Object.Add(Trails.Behind(width: 0.9f, life: 0.2f, "sun"));
            }
        );
        crown_red = Shot<BoringCrown_Red>(
            "crown_red",
            radius: 1.6f,
            model: null,
            crown =>
            {
                crown.hitClip = "crown.hit";
                // Each mode brings its own figure and trail, so the shot itself needs no model.
                // StartCrizy shows one and hides the other.
                crown.mode_normal = Mode("mode_normal", spin: 500, "amber", life: 0.3f);
                crown.mode_crizy = Mode("mode_crizy", spin: 1100, "ember", life: 0.45f);

                SceneObject Mode(string name, float spin, string colour, float life)
                {
                    var mode = new SceneObject(name, crown.Object);
                    mode.Add(new Figure { Name = "crown_red", Spin = spin });
                    mode.Add(Trails.Behind(width: 1.2f, life: life, colour));
                    return mode;
                }
            },
            ready: 5
        );
    }

    public override void InitData()
    {
        redCrowns = 0;
        base.InitData();
    }

    // Red crowns stay, so there are never more than one volley of them.
    protected override bool Shoot()
    {
        if (!IsRed)
            Take<BoringCrown>(crown).InitData();
        else if (redCrowns >= info.num)
            return false;
        else
        {
            redCrowns++;
            Take<BoringCrown_Red>(crown_red).InitData();
        }
        Play(IsRed ? m_suprClip : m_clip);
        return true;
    }
}

/// <summary>A plain crown, which bounces between the edges of the picture until its time is over.</summary>
public sealed class BoringCrown : ContactBullet
{
    float curTime;

    public void InitData()
    {
        // Crowns are used again after Recycle, so the time of the previous flight must be cleared.
        curTime = 0;
        Object.Yaw = BattleDice.Between(-180, 179);
    }

    protected override void Live(float seconds)
    {
        curTime += seconds;
        if (curTime >= m_Info.duration)
        {
            Recycle();
            return;
        }
        // The picture spans 0 to 1 on both axes. The sign is forced inwards, not flipped: at X
        // 1.02 a direction of 0.6 becomes -0.6, and it stays so if the crown is still outside in
        // the next frame, where a flip would send it out again. The axes are tested apart, so a
        // corner turns both.
        var viewPoint = Theatre.Instance.View.Camera.ToView(Object.Position);
        var direction = Object.Forward;
        if (viewPoint.X <= 0)
            direction.X = MathF.Abs(direction.X);
        else if (viewPoint.X >= 1)
            direction.X = -MathF.Abs(direction.X);
        if (viewPoint.Y <= 0)
            direction.Z = MathF.Abs(direction.Z);
        else if (viewPoint.Y >= 1)
            direction.Z = -MathF.Abs(direction.Z);
        Object.LookAt(Object.Position + direction);
        Object.Move(Object.Forward * (m_Info.speed * seconds));
    }
}

/// <summary>
/// Flies at the nearest target, overshoots and turns again, now calm, now in a frenzy. With nothing to hunt it rides
/// beside the hero.
/// </summary>
public sealed class BoringCrown_Red : ContactBullet
{
    const float Lookout = 50,
        Arrived = 3;
    static readonly Vector3 beside = new(10, 0, 0);

    public float crizyParam = 2,
        crizyTime = 10,
        normalTime = 10;
    public SceneObject? mode_crizy,
        mode_normal;
    public int attackQueueId = Player.MiddleQueue;

    Vector3 targetPos;
    /// <summary>
    /// isSurroundPlayer means that the last lock found no target. Only then does isLookForward
    /// count: the place beside the hero has been reached.
    /// </summary>
    bool isSurroundPlayer,
        isLookForward,
        isCrizy;
    float curTime,
        moveToPosTime,
        curSpeedRunTime;
    float speedPercent = 1;

    public void InitData()
    {
        // This comes before LockingTarget, which divides by Speed; a reused crown might otherwise
        // plan its first leg at the pace of its last flight.
        StartCrizy(false);
        LockingTarget();
        // The first leg goes anywhere.
        Object.Yaw = BattleDice.Between(-180, 179);
    }

    void StartCrizy(bool isFlag)
    {
        isCrizy = isFlag;
        curSpeedRunTime = 0;
        speedPercent = isFlag ? crizyParam : 1;
        if (mode_crizy != null)
            mode_crizy.Shown = isFlag;
        if (mode_normal != null)
            mode_normal.Shown = !isFlag;
    }

    float Speed => m_Info.speed * speedPercent;

    void LockingTarget()
    {
        curTime = 0;
        var enemy = Hero.GetCloseInEnemy(attackQueueId);
        isSurroundPlayer = enemy == null;
        isLookForward = false;
        targetPos = (enemy?.Position ?? HeroPlace + Vector3.UnitZ * Lookout) with { Y = Object.Position.Y };
        Object.LookAt(targetPos);
        // A leg lasts for the flight to where the target stood, plus the overshoot that Live adds.
        // For 20 units at speed 10 with cd 1, that is 2 + 1 seconds when calm, and 1 + 0.5 in a
        // frenzy with crizyParam 2.
        moveToPosTime = Vector3.Distance(Object.Position, targetPos) / Speed;
    }

    protected override void Live(float seconds)
    {
        if (isSurroundPlayer)
        {
            Wait(seconds);
            return;
        }
        curTime += seconds;
        if (curTime >= m_Info.cd / speedPercent + moveToPosTime)
            LockingTarget();
        // The lock just made may have found nothing, and then Wait steers from the next frame on.
        if (isSurroundPlayer)
            return;
        Object.Move(Object.Forward * (Speed * seconds));
        // This clock runs only while hunting, so waiting beside the hero leaves the mode and its
        // remaining time as they were.
        curSpeedRunTime += seconds;
        if (curSpeedRunTime >= (isCrizy ? crizyTime : normalTime))
            StartCrizy(!isCrizy);
    }

    void Wait(float seconds)
    {
        var place = (HeroPlace + beside) with { Y = Object.Position.Y };
        if (isLookForward)
            Object.Position = place;
        else
        {
            Object.LookAt(place);
            Object.Move(Object.Forward * (Speed * seconds));
            // The tolerance spares the crown from having to hit the exact point. From the next
            // frame it is pinned to the place until LockingTarget clears the flag.
            if (Vector3.Distance(Object.Position, place) < Arrived)
            {
                isLookForward = true;
                Object.Yaw = 0;
            }
        }
        if (Hero.GetEnyoneEnemy(attackQueueId) != null)
            LockingTarget();
    }

    public override void OnRefreshInfo(Enums.AttributeType type)
    {
        base.OnRefreshInfo(type);
        // A red crown stays out, so a new size has to reach it in flight.
        Object.LocalScale = new(m_Info.size);
    }
}
