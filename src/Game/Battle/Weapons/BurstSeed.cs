using Engine;
using Tables;

namespace Game;

// Lays a seed where the hero stands; it bursts under the first foot. Red: six small ones fly out of it.
[Weapon(Enums.WeaponType.BurstSeed)]
public sealed class BurstSeedLauncher : SingleLauncher
{
    SceneObject seed,
        seed_red;

    public override void Prepare()
    {
        var small = Shot<SmallSeed>("small_seed", 0, "small_seed", bullet => bullet.hitClip = "seed.hit", 24);
        seed = Shot<BurstSeed>("seed", 3, "seed", bullet => bullet.hitClip = "seed.hit");
        seed_red = Shot<BurstSeed>(
            "seed_red",
            3,
            "seed_red",
            bullet =>
            {
                bullet.hitClip = "seed.hit";
                bullet.smallSeed = small;
            }
        );
    }

    protected override void Release()
    {
        var laid = Take<BurstSeed>(IsRed ? seed_red : seed);
        laid.Object.Rotation = Hero.Rotation;
        laid.InitData(IsRed ? "seed.red" : "seed");
    }
}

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
        if (!isBurst && IsPlaying && IsTarget(other, out _, out _))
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
            colour: Get<Figure>()!.Model.Name == "seed_red" ? Theatre.Instance.Book.Models.Colour("amber") : null
        );
        if (level > 5 && smallSeed != null)
            for (var i = 0; i < boomNum; i++)
            {
                var small = Pool.GetObject(smallSeed);
                small.Position = Object.Position;
                small.Yaw = i * 360f / boomNum;
                small.LocalScale = new(m_Info.size);
                small.Get<SmallSeed>()!.InitData(m_Info);
            }
        Sounds.PlayerSoundEffect(m_clip, 1);
        Recycle();
        PlayClip();
    }
}

// Flies out in an arc and bursts where it lands.
public sealed class SmallSeed : AbstractBullet
{
    static readonly Curve moveCurve = new((0, 0), (0.5f, 1), (1, 0));

    public float m_ExplosionRadius = 10;
    public float lifeTime = 1,
        move_X = 20,
        move_Y = 10,
        powerPercent = 1;

    System.Numerics.Vector3 startPos,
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
        var life = MathF.Min(moveTime / lifeTime, 1);
        Object.Position =
            startPos
            + dir * (life * move_X * m_Info.size)
            + new System.Numerics.Vector3(0, moveCurve.At(life) * move_Y * m_Info.size, 0);
        if (moveTime < lifeTime)
            return;
        isMove = false;
        var radius = m_ExplosionRadius * m_Info.size;
        HitAround(radius, (int)MathF.Round(powerPercent * m_Info.attactPower));
        Theatre.Instance.Play(
            "seed_burst",
            Object.Position,
            radius,
            colour: Theatre.Instance.Book.Models.Colour("amber")
        );
        Recycle();
        PlayClip();
    }
}
