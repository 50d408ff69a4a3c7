/*
 * Plants stalks around the hero that attack by themselves until their time is up. The launcher
 * picks a free quarter of the circle for each stalk and takes it from the normal or the red
 * template, each of which carries its own kind of shot. A Tentacle counts down its life in Live,
 * looks for the nearest enemy or crate and releases either one homing shot or a series of ground
 * lines. Both kinds of bullet need their InitData right after Release, as they may have been used
 * before, and both recycle themselves.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// Stalks that grow around the hero and shoot by themselves. Red: they burn three lines into the ground.
/// </summary>
[Weapon(Enums.WeaponType.Tentacle)]
public sealed class TentacleLauncher : BurstLauncher
{
    const float callInterival = 0.1f; // seconds between two stalks

    /// <summary>The least and the greatest distance from the hero at which a stalk grows, in units.</summary>
    public Vector2 callVec2 = new(7, 14);
    readonly List<int> quadrantIdList = []; // quarters of the circle that are still free
    SceneObject stalk = null!,
        stalk_red = null!;

    public override void Prepare()
    {
        comboInterval = callInterival;
        var shot = Shot<TentacleBullet_Normal>(
            "stalk_shot",
            radius: 0.7f,
            "wisp",
            shot => shot.hitClip = "stalk.hit",
            ready: 10
        );
        var line = Shot<TentacleBullet_Red>(
            "stalk_line",
            radius: 1,
            model: null,
            line =>
            {
                line.hitClip = "stalk.hit";
                line.Object.Add(new Effect { Name = "burnline" });
            },
            ready: 9
        );
        stalk = Stalk("stalk", shot);
        stalk_red = Stalk("stalk_red", line);

        static SceneObject Stalk(string model, SceneObject shot) =>
            Shot<Tentacle>(model, radius: 0, model, stalk => stalk.shot = shot, ready: 4);
    }

    protected override void StartBurst()
    {
        base.StartBurst();
        // Each burst starts with all four quarters free, whatever the last one left over.
        quadrantIdList.Clear();
    }

    protected override bool Shoot()
    {
        // Refilled when empty, so the first four stalks of a burst grow in four different quarters
        // and a fifth begins a new set.
        if (quadrantIdList.Count == 0)
            for (var i = 0; i < 4; i++)
                quadrantIdList.Add(i);
        var place = BattleDice.Between(0, quadrantIdList.Count - 1);
        var quadrantId = quadrantIdList[place];
        quadrantIdList.RemoveAt(place);
        // Quarter 0 begins at -180 degrees and quarter 2 at 0, where the angle is then drawn from
        // 0 to 89.
        var from = -180 + 90 * quadrantId;
        var randomAngle = BattleDice.Between(from, from + 89);
        var stalk = Take<Tentacle>(IsRed ? stalk_red : this.stalk);
        // The size widens the distance too: 7 to 14 units become 8.4 to 16.8 at size 1.2.
        stalk.Object.Position +=
            Vectors.Direction(randomAngle) * (BattleDice.Between(callVec2.X, callVec2.Y) * info.size);
        stalk.Object.Yaw = 0;
        stalk.InitData();
        Play("stalk");
        return true;
    }
}

/// <summary>One stalk: it rises, attacks the nearest target again and again, and sinks.</summary>
public sealed class Tentacle : AbstractBullet
{
    /// <summary>
    /// Also leaves room for an attack begun just before: its last line follows after 0.2 seconds,
    /// well before the stalk sinks.
    /// </summary>
    const float CalmSeconds = 1; // without attacks, before it sinks
    const string Grow = "DevilEye_Show",
        Sink = "DevilEye_Out";
    static readonly Vector3 shootPos = new(0, 1.6f, 0.6f);

    public SceneObject shot = null!;
    public float attackInterival = 0.5f,
        patrolLength = 20;
    public int shootNum = 3;
    public float shootInterival = 0.1f;
    /// <summary>
    /// Kept from the rise, because the stalk's shot template was chosen then. Release asks that
    /// template for the bullet class that fits this level, and would find none if the level turned
    /// red halfway.
    /// </summary>
    int level; // the weapon's, when the stalk rose
    float lifeTime,
        attackCd;
    bool isDie;
    Vector3 lineWay;
    int lines; // of this attack so far

    /// <summary>
    /// Kept after their first use, so that scheduling them again creates no new delegate.
    /// </summary>
    [NonSerialized]
    Action? end,
        line;

    [NonSerialized]
    Figure m_Ani = null!;

    protected override void Created() => m_Ani = Get<Figure>()!;

    public void InitData()
    {
        level = m_Info.level;
        lifeTime = m_Info.duration;
        // The wait counts as already over, so the first attack comes as soon as the stalk has
        // risen and finds a target.
        attackCd = attackInterival;
        isDie = false;
        StopRoutines();
        m_Ani.Play(Grow, fade: 0.1f);
        m_Ani.Queue("Idle");
        Theatre.Instance.Play("dust", Object.Position, size: 1.6f);
    }

    protected override void Live(float seconds)
    {
        if (isDie)
            return;
        lifeTime -= seconds;
        if (lifeTime <= 0)
        {
            // Stops the countdown and all new attacks while the sinking animation plays; the stalk
            // is recycled when that ends.
            isDie = true;
            m_Ani.Play(Sink, fade: 0.1f);
            Theatre.Instance.Play("dust", Object.Position, size: 1.6f);
            After(m_Ani.Length(Sink), end ??= Recycle);
        }
        // It attacks from when it has risen until shortly before it sinks.
        else if (lifeTime > CalmSeconds && lifeTime <= m_Info.duration - m_Ani.Length(Grow))
            Attack(seconds);
    }

    /// <summary>
    /// Without a target attackCd keeps rising, so the stalk attacks at once when one comes into
    /// range.
    /// </summary>
    void Attack(float seconds)
    {
        attackCd += seconds;
        if (attackCd < attackInterival || FindTarget() is not { } target)
            return;
        // Must come before Release, which places the bullet at shootPos as seen from the stalk's
        // present facing.
        Object.LookAt(target.Position);
        if (level < WeaponLevel.Red)
        {
            attackCd = 0;
            Release<TentacleBullet_Normal>().InitData(m_Info, target);
            Sounds.PlayerSoundEffect("stalk.shot", volume: 1);
        }
        else
        {
            // Starts below zero to make up for the time the lines take: -0.3 with three lines, so
            // the next attack comes 0.8 seconds after this one began.
            attackCd = -shootInterival * shootNum;
            lineWay = Vector3.Normalize(target.Position - Object.Position).Flat();
            lines = 0;
            Line();
            Sounds.PlayerSoundEffect("stalk.beam", volume: 1);
        }
    }

    // The next line of an attack; their ways are fixed at its start.
    void Line()
    {
        // Three lines leave at 0, 120 and 240 degrees from the way to the target.
        Release<TentacleBullet_Red>().InitData(m_Info, lineWay.Turned(360 / shootNum * lines));
        if (++lines < shootNum)
            After(shootInterival, line ??= Line);
    }

    /// <summary>
    /// T must be the bullet class on this stalk's shot template. The caller still has to call
    /// InitData.
    /// </summary>
    T Release<T>()
        where T : AbstractBullet
    {
        var bullet = Pool.GetObject(shot);
        bullet.Position = Object.ToWorld(shootPos);
        bullet.Yaw = 0;
        bullet.LocalScale = new(m_Info.size);
        return bullet.Get<T>()!;
    }

    /// <summary>
    /// Returns the nearest enemy or crate within patrolLength of the stalk, not of the hero, or
    /// null if there is none.
    /// </summary>
    SceneObject? FindTarget()
    {
        var nearest = new Nearest(Object.Position);
        foreach (var enemy in Director.GetRadiusEnemyList(Object.Position, patrolLength))
            nearest.Consider(enemy.Object);
        foreach (var box in Crates.GetRadiusBoxList(Object.Position, patrolLength))
            nearest.Consider(box.Object);
        return nearest.Found;
    }
}

/// <summary>Homes on its target and hits the first that it touches.</summary>
public sealed class TentacleBullet_Normal : AbstractBullet
{
    const float FreeTime = 0.3f;

    SceneObject targetT = null!;
    IObjectState? targetState;
    bool isFreeDom,
        isDie;
    float timeHide;

    public void InitData(WeaponSkillInfo info, SceneObject target)
    {
        m_Info = info;
        targetT = target;
        // May be null; Live then treats the target as hidden, and the shot keeps its first
        // heading.
        targetState = target.Get<IObjectState>();
        isFreeDom = false;
        isDie = false;
        timeHide = FreeTime;
        Object.LookAt(target.Position);
    }

    protected override void Live(float seconds)
    {
        if (isDie)
            return;
        Object.Move(Object.Forward * (m_Info.speed * seconds));
        // A target that no longer exists ends the shot at once; one that is merely hidden leaves
        // it 0.3 seconds more. isFreeDom is not taken back during the flight, so the shot does not
        // turn again if the target reappears.
        if (!targetT.Exists)
            Die();
        else if (!isFreeDom && targetState is { IsHide: false })
            Object.LookAt(targetT.Position);
        else
        {
            // Its target is gone. It flies on for a moment, as somebody else may stand there.
            isFreeDom = true;
            timeHide -= seconds;
            if (timeHide <= 0)
                Die();
        }
    }

    protected override void Enter(Collider other)
    {
        // isDie keeps a second touch from hitting or recycling the shot again.
        if (isDie || !HitOnce(other, m_Info.attactPower))
            return;
        Die();
        PlayClip();
    }

    void Die()
    {
        isDie = true;
        Recycle();
    }
}

/// <summary>A burning line that grows over the ground.</summary>
public sealed class TentacleBullet_Red : HoldBullet
{
    public float lineLifeTime = 1,
        lineMoveLength = 40,
        lineWidth = 2.4f;
    float moveTime;

    [NonSerialized]
    Collider lineTrans = null!;

    [NonSerialized]
    Effect flames = null!;

    protected override void Created()
    {
        lineTrans = Get<Collider>()!;
        flames = Get<Effect>()!;
    }

    public void InitData(WeaponSkillInfo info, Vector3 direction)
    {
        m_Info = info;
        moveTime = 0;
        // Release put it at the height of the stalk's mouth; the line has to lie on the ground.
        Object.Position = Object.Position.Flat();
        Object.LookAt(Object.Position + direction);
        // Clears the length left from an earlier use. m_Info must be set by now, as Stretch
        // divides by its size.
        Stretch(0);
    }

    // Only its width grows with the weapon's size.
    void Stretch(float length)
    {
        // Release has scaled the object by the same size, so this cancels it along the line: 20
        // units at size 1.25 become 16, drawn as 20 again, while the width of 2.4 becomes 3.
        length /= m_Info.size;
        lineTrans.Box(lineWidth / 2, length / 2);
        // Moves the middle forward by half the length, so that the near end stays at the stalk.
        lineTrans.Center = new(0, 0, length / 2);
        flames.Size = length;
    }

    protected override void Live(float seconds)
    {
        base.Live(seconds);
        // The length follows the time: after half of a one-second life it is 20 of 40 units. When
        // the time is up the line is recycled.
        moveTime += seconds;
        if (moveTime < lineLifeTime)
            Stretch(lineMoveLength * moveTime / lineLifeTime);
        else
            Recycle();
    }
}
