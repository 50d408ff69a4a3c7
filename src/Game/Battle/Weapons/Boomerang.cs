using System.Numerics;
using Engine;
using Tables;

namespace Game;

// A blade that flies out to the nearest enemy and back through the hero. Red: two blades that spiral outwards.
[Weapon(Enums.WeaponType.Boomerang)]
public sealed class BoomerangLauncher : BurstLauncher
{
    SceneObject bullet,
        bullet_red;

    public override void Prepare()
    {
        bullet = Shot<BoomerangBullet>("boomerang", 2, "boomerang", Arm);
        bullet_red = Shot<BoomerangBullet_Red>("boomerang_red", 2, "boomerang_red", Arm, 18);

        static void Arm(AbstractBullet blade)
        {
            blade.hitClip = "boomerang.hit";
            blade.Get<Figure>()!.Spin = 900;
            var colour = blade is BoomerangBullet ? "azure" : "amber";
            blade.Object.Add(
                new Trail
                {
                    Width = 1.1f,
                    Life = 0.25f,
                    Offset = new(0, 1, 0),
                    Colour = Theatre.Instance.Book.Models.Colour(colour),
                }
            );
        }
    }

    protected override bool Shoot()
    {
        if (!IsRed)
            Take<BoomerangBullet>(bullet).InitData(info, "boomerang");
        else
            for (var yaw = -90; yaw <= 90; yaw += 180)
            {
                var blade = Take<BoomerangBullet_Red>(bullet_red);
                blade.Object.Yaw = yaw;
                blade.InitData(info, "boomerang.red");
            }
        return true;
    }
}

public sealed class BoomerangBullet : ContactBullet
{
    public float distance = 5,
        time = 0.2f;
    public int attackQueueId;

    [NonSerialized]
    Action? end;

    public void InitData(WeaponSkillInfo info, string clip)
    {
        m_Info = info;
        var way = Player.Instance.GetCloseInEnemy(attackQueueId) is { } target
            ? (target.Position - Object.Position).Flat()
            : default;
        if (way == default)
            way = Vectors.Direction(BattleDice.Between(-180f, 180f));
        way = Vector3.Normalize(way) * distance;
        var start = Object.Position;
        Tween
            .Sequence()
            .Append(Tween.Position(Object, start + way, time).Ease(Ease.OutQuad))
            .Append(Tween.Position(Object, start - way * 10, time * 10).Ease(Ease.InCubic))
            .Then(end ??= Recycle);
        Sounds.PlayerSoundEffect(clip, 1);
    }
}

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
        Sounds.PlayerSoundEffect(clip, 1);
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
