using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// Lays a seed where the hero stands; it bursts under the first foot. Red: six small ones fly out of it.
/// </summary>
[Weapon(Enums.WeaponType.BurstSeed)]
public sealed class BurstSeedLauncher : SingleLauncher
{
    const string m_explClip = "seed",
        m_redExplClip = "seed.red";

    SceneObject seed = null!,
        seed_red = null!;

    public override void Prepare()
    {
        var small = Shot<SmallSeed>(
            "small_seed",
            radius: 0,
            "small_seed",
            bullet => bullet.hitClip = "seed.hit",
            ready: 24
        );
        seed = Shot<BurstSeed>("seed", radius: 3, "seed", bullet => bullet.hitClip = "seed.hit");
        seed_red = Shot<BurstSeed>(
            "seed_red",
            radius: 3,
            "seed_red",
            bullet =>
            {
                bullet.hitClip = "seed.hit";
                bullet.smallSeed = small;
            },
            ready: 16
        );
    }

    protected override void Release()
    {
        var laid = Take<BurstSeed>(IsRed ? seed_red : seed);
        laid.Object.Rotation = Hero.Object.Rotation;
        laid.InitData(IsRed ? m_redExplClip : m_explClip);
    }
}

/// <summary>A seed on the ground. It bursts when a target touches it or its time is over.</summary>
public sealed class BurstSeed : AbstractBullet
{
    public float m_ExplosionRadius = 10;
    public int boomNum = 6;
    public SceneObject? smallSeed;
    public bool isBurst;
    public float lifeTime;
    public int level;
    public string m_clip = "";

    public void InitData(string clip)
    {
        lifeTime = m_Info.duration;
        isBurst = false;
        level = m_Info.level;
        m_clip = clip;
    }

    protected override void Live(float seconds)
    {
        if (isBurst)
            return;
        lifeTime -= seconds;
        if (lifeTime <= 0)
            Burst();
    }

    protected override void Stay(Collider other)
    {
        if (!isBurst && GameState.IsPlaying && IsTarget(other, out _, out _))
            Burst();
    }

    void Burst()
    {
        isBurst = true;
        var radius = m_ExplosionRadius * m_Info.size;
        HitAround(radius, m_Info.attactPower);
        Theatre.Instance.Play(
            "seed_burst",
            Object.Position,
            radius,
            colour: smallSeed != null ? ModelColour("amber") : null
        );
        if (level >= WeaponLevel.Red && smallSeed != null)
            for (var i = 0; i < boomNum; i++)
            {
                var small = Pool.GetObject(smallSeed);
                small.Position = Object.Position;
                small.Yaw = i * 360f / boomNum;
                small.LocalScale = new(m_Info.size);
                small.Get<SmallSeed>()!.InitData(m_Info);
            }
        Sounds.PlayerSoundEffect(m_clip, volume: 1);
        Recycle();
        PlayClip();
    }
}

/// <summary>Flies out in an arc and bursts where it lands.</summary>
public sealed class SmallSeed : AbstractBullet
{
    static readonly Curve moveCurve = new((0, 0), (0.5f, 1), (1, 0));

    public float m_ExplosionRadius = 10;
    public float lifeTime = 1,
        move_X = 20,
        move_Y = 10,
        powerPercent = 1;

    Vector3 startPos,
        dir;
    float moveTime;
    bool isMove;

    public void InitData(WeaponSkillInfo info)
    {
        m_Info = info;
        startPos = Object.Position;
        dir = Object.Forward;
        moveTime = 0;
        isMove = true;
    }

    protected override void Live(float seconds)
    {
        if (!isMove)
            return;
        moveTime += seconds;
        var lifePercent = MathF.Min(moveTime / lifeTime, 1);
        var stepDir = dir * (lifePercent * move_X) + Vector3.UnitY * (moveCurve.At(lifePercent) * move_Y);
        Object.Position = startPos + stepDir * m_Info.size;
        if (moveTime < lifeTime)
            return;
        isMove = false;
        var radius = m_ExplosionRadius * m_Info.size;
        HitAround(radius, (int)MathF.Round(powerPercent * m_Info.attactPower));
        Theatre.Instance.Play("seed_burst", Object.Position, radius, colour: ModelColour("amber"));
        Recycle();
        PlayClip();
    }
}
