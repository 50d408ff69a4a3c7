using System.Numerics;
using Engine;

namespace Game;

/// <summary>Flies straight and comes back from the arena's edges; some fall apart at the end.</summary>
public sealed class BossBulllet : EnemyBulletBase
{
    public bool isDivision;
    public int divisionNum = 4;
    public SceneObject? division;

    float curMoveTime;

    public override void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        base.InitData(attPower, center, bound, enemy);
        curMoveTime = 0;
    }

    protected override void UpdateBase()
    {
        var at = Object.Position - m_Center;
        var way = Object.Forward;
        var half = m_Bound / 2;
        if (MathF.Abs(at.X) >= half.X)
            way.X = -MathF.CopySign(way.X, at.X);
        if (MathF.Abs(at.Z) >= half.Y)
            way.Z = -MathF.CopySign(way.Z, at.Z);
        Object.LookAt(Object.Position + way);
        Object.Move(way * (speed * Clock.Delta));
        curMoveTime += Clock.Delta;
        if (curMoveTime < liftTime)
            return;
        if (isDivision)
            Split();
        BulletDie();
    }

    void Split()
    {
        for (var i = 0; i < divisionNum; i++)
        {
            var piece = EnemyShots.CreateBullet(division!);
            piece.Position = Object.Position with { Y = BossSkillComponent.ShotHeight };
            piece.Yaw = 360f / divisionNum * i;
            piece.Get<EnemyBulletBase>()!.InitData(attackPower, m_Center, m_Bound, m_Enemy);
        }
    }

    protected override void Enter(Collider other)
    {
        if (!CanTouch)
            return;
        HurtHero();
        Theatre.Instance.Play("shot_burst", Object.Position, size: 1.4f);
        BulletDie();
    }
}

/// <summary>Turns after the hero, but not as fast as he can run round it.</summary>
public sealed class BossTrackingBullet : EnemyBulletBase
{
    /// <summary>The seconds that it flies.</summary>
    public float keepTime = 5;

    /// <summary>How fast it can turn, in degrees a second.</summary>
    public float angleSpeed = 60;

    float curMoveTime;
    bool isMove;

    public override void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        base.InitData(attPower, center, bound, enemy);
        curMoveTime = 0;
        isMove = true;
    }

    protected override void UpdateBase()
    {
        if (!isMove)
            return;
        Object.Move(Object.Forward * (speed * Clock.Delta));
        var side = Object.Forward.AngleTo(HeroPlace - Object.Position);
        Object.Yaw += MathF.Sign(side) * MathF.Min(angleSpeed * Clock.Delta, MathF.Abs(side));
        curMoveTime += Clock.Delta;
        if (curMoveTime >= keepTime)
            BulletDie();
    }

    protected override void Enter(Collider other)
    {
        if (!CanTouch)
            return;
        isMove = false;
        HurtHero();
        Theatre.Instance.Play("shot_burst", Object.Position, size: 1.4f);
        BulletDie();
    }
}

/// <summary>Rises from the ground, waits for the hero, and bursts at his touch or after its time.</summary>
public sealed class BossBoomSeedBullet : EnemyBulletBase
{
    const float Depth = 6,
        RiseTime = 1;

    enum Stage
    {
        Warning,
        Rising,
        Waiting,
        Glowing,
    }

    public float warningTime = 1,
        lightingBrforeTime = 2,
        boomRadius = 5;
    public string effect = "blast",
        body = "spitter";

    SceneObject warningGo = null!,
        boomWarningGo = null!,
        movePos = null!;
    Figure modeGo = null!;
    Stage stage;
    float time;
    bool isCanBoom;

    public override void Furnish()
    {
        warningGo = WarningZone.Below(Object, ZoneShape.Disc, width: 1.6f, length: 0, warningTime);
        boomWarningGo = WarningZone.Below(Object, ZoneShape.Disc, boomRadius, length: 0, lightingBrforeTime);
        movePos = new SceneObject("body", Object, active: false);
        modeGo = movePos.Add<Figure>();
        modeGo.Name = body;
    }

    public override void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        base.InitData(attPower, center, bound, enemy);
        stage = Stage.Warning;
        time = 0;
        isCanBoom = false;
        warningGo.Show();
        movePos.Hide();
        boomWarningGo.Hide();
    }

    protected override void UpdateBase()
    {
        time += Clock.Delta;
        switch (stage)
        {
            case Stage.Warning when time >= warningTime:
                warningGo.Hide();
                movePos.Show();
                modeGo.Glow = default;
                Next(Stage.Rising);
                break;
            case Stage.Rising:
                var t = MathF.Min(time / RiseTime, 1);
                movePos.Position = Object.Position with { Y = -Depth * (1 - t) * (1 - t) };
                if (t < 1)
                    break;
                isCanBoom = true;
                Next(Stage.Waiting);
                break;
            case Stage.Waiting when time >= liftTime - lightingBrforeTime - RiseTime:
                modeGo.Glow = new(0.8f, 0.15f, 0.1f);
                boomWarningGo.Show();
                Next(Stage.Glowing);
                break;
            case Stage.Glowing when time >= lightingBrforeTime:
                Explode();
                break;
        }
    }

    void Next(Stage next)
    {
        stage = next;
        time = 0;
    }

    protected override void Stay(Collider other)
    {
        if (CanTouch && isCanBoom)
            Explode();
    }

    void Explode()
    {
        Theatre.Instance.Play(effect, Object.Position.Flat(), boomRadius, important: true);
        Sounds.PlayerSoundEffect("boss.burst", volume: 1);
        if (IsHeroWithin(boomRadius))
            HurtHero(isFar: false);
        BulletDie();
    }
}

/// <summary>A beam that sweeps round like the hand of a clock.</summary>
public sealed class BossLightCyliderBullet : EnemyBulletBase
{
    /// <summary>
    /// The seconds of its warning, the seconds that it sweeps, and the degrees that it turns in a second.
    /// </summary>
    public float warningTime = 1,
        keepTime = 5,
        rotateSpeed = 30;

    /// <summary>The beam's length, in units.</summary>
    public float length = 40;

    /// <summary>The units from its middle line to one edge.</summary>
    public float width = 1.5f;

    SceneObject lightGo = null!,
        warningGo = null!;
    bool isRotate,
        isAttack;
    float rotateTime,
        timeCD;

    public override void Furnish()
    {
        warningGo = WarningZone.Below(Object, ZoneShape.Lane, width, length, warningTime);
        lightGo = Beam.Below(Object, width, length);
        Object.Add<Collider>().Box(width, length / 2).Center = new(0, 0, length / 2);
    }

    public override void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        base.InitData(attPower, center, bound, enemy);
        isRotate = false;
        isAttack = false;
        rotateTime = 0;
        lightGo.Hide();
        warningGo.Show();
    }

    protected override void UpdateBase()
    {
        rotateTime += Clock.Delta;
        if (!isRotate)
        {
            if (rotateTime < warningTime)
                return;
            warningGo.Hide();
            lightGo.Show();
            Sounds.PlayerSoundEffect("boss.beam", volume: 1);
            isRotate = true;
            rotateTime = 0;
            return;
        }
        Object.Yaw -= rotateSpeed * Clock.Delta;
        if (isAttack && (timeCD += Clock.Delta) >= m_Enemy.collisionInterival)
            isAttack = false;
        if (rotateTime >= keepTime)
            BulletDie();
    }

    protected override void Stay(Collider other)
    {
        if (!CanTouch || !isRotate || isAttack)
            return;
        HurtHero(isFar: false);
        isAttack = true;
        timeCD = 0;
    }
}

/// <summary>A beam as long as its object is scaled. It hurts once.</summary>
public sealed class BossLightWaveBullet : EnemyBulletBase
{
    /// <summary>The units from its middle line to one edge.</summary>
    public float width = 2;

    bool isTrigger;
    float time;

    public override void Furnish()
    {
        Beam.Below(Object, width, length: 1).Show();
        Object.Add<Collider>().Box(width, halfZ: 0.5f).Center = new(0, 0, 0.5f);
    }

    public override void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        base.InitData(attPower, center, bound, enemy);
        isTrigger = false;
        time = 0;
    }

    protected override void UpdateBase()
    {
        time += Clock.Delta;
        if (time >= liftTime)
            BulletDie();
    }

    protected override void Stay(Collider other)
    {
        if (!CanTouch || isTrigger)
            return;
        isTrigger = true;
        HurtHero();
    }
}
