using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// A blade that flies out to the nearest enemy and back through the hero. Red: two blades that spiral outwards.
/// </summary>
[Weapon(Enums.WeaponType.Boomerang)]
public sealed class BoomerangLauncher : BurstLauncher
{
    const string m_tiglip = "boomerang",
        m_redTigClip = "boomerang.red";

    SceneObject bullet = null!,
        bullet_red = null!;

    public override void Prepare()
    {
        bullet = Shot<BoomerangBullet>("boomerang", radius: 2, "boomerang", Arm);
        bullet_red = Shot<BoomerangBullet_Red>("boomerang_red", radius: 2, "boomerang_red", Arm, ready: 18);

        static void Arm(AbstractBullet blade)
        {
            blade.hitClip = "boomerang.hit";
            blade.Get<Figure>()!.Spin = 900;
            var colour = blade is BoomerangBullet ? "azure" : "amber";
            blade.Object.Add(Trails.Behind(width: 1.1f, life: 0.25f, colour));
        }
    }

    protected override bool Shoot()
    {
        if (!IsRed)
            Take<BoomerangBullet>(bullet).InitData(info, m_tiglip);
        else
            for (var yaw = -90; yaw <= 90; yaw += 180)
            {
                var blade = Take<BoomerangBullet_Red>(bullet_red);
                blade.Object.Yaw = yaw;
                blade.InitData(info, m_redTigClip);
            }
        return true;
    }
}

/// <summary>The plain blade: a short way out, then a long way back through the hero.</summary>
public sealed class BoomerangBullet : ContactBullet
{
    const float WayBack = 10; // times as far and as long as the way out

    public float distance = 5,
        time = 0.2f;
    public int attackQueueId;

    [NonSerialized]
    Action? end;

    public void InitData(WeaponSkillInfo info, string clip)
    {
        m_Info = info;
        var way = Hero.GetCloseInEnemy(attackQueueId) is { } target
            ? (target.Position - Object.Position).Flat()
            : default;
        if (way == default)
            way = Vectors.Direction(BattleDice.Between(-180f, 180f));
        way = Vector3.Normalize(way) * distance;
        var start = Object.Position;
        Tween
            .Sequence()
            .Append(Tween.Position(Object, start + way, time).Ease(Ease.OutQuad))
            .Append(Tween.Position(Object, start - way * WayBack, time * WayBack).Ease(Ease.InCubic))
            .Then(end ??= Recycle);
        Sounds.PlayerSoundEffect(clip, volume: 1);
    }
}

/// <summary>The red blade: it flies ever faster and turns ever less, which makes a spiral.</summary>
public sealed class BoomerangBullet_Red : ContactBullet
{
    public float angleSpeed = 90,
        speedAcceleration = 20,
        anglespeedAcceleration = 20;
    public float m_Speed = 5,
        m_AngleSpeed;
    public float keepTime;

    public void InitData(WeaponSkillInfo info, string clip)
    {
        m_Info = info;
        m_Speed = info.speed;
        m_AngleSpeed = angleSpeed;
        keepTime = info.duration;
        Sounds.PlayerSoundEffect(clip, volume: 1);
    }

    protected override void Live(float seconds)
    {
        Object.Move(Object.Forward * (m_Speed * seconds));
        Object.Yaw += m_AngleSpeed * seconds;
        m_Speed += speedAcceleration * seconds;
        m_AngleSpeed -= anglespeedAcceleration * seconds;
        keepTime -= seconds;
        if (keepTime <= 0)
            Recycle();
    }
}
