using System.Numerics;
using Engine;

namespace Game;

// What it throws: volleys while it lives, and what some leave at their death.
public sealed partial class Enemy
{
    public bool isFire;
    public SceneObject? bullet;
    public Vector3 firePos = new(0, 1.5f, 1); // the muzzle, in its own coordinates
    public float m_attackRadius = 10; // a volley starts when the hero is this near
    public float fireInterval = 8,
        shootInterval = 0.1f;
    public int shootNumber = 3;
    public Vector2 deviationAngle = new(-20, 20); // each shot's own turn, degrees

    public bool isOpenDiePoison,
        isDieExplsion;
    public SceneObject? diePoison,
        dieExplsion;

    float attactCd,
        shootCd;
    int comobNum;

    void Volley(float seconds)
    {
        if (!isFire)
            return;
        if (m_State == EnemyState.Run)
        {
            attactCd += seconds;
            var hero = m_player.Position;
            var tooFar = Vector3.Distance(Object.Position, hero) - m_attackRadius;
            if (attactCd < fireInterval || tooFar > 0)
            {
                var walk = tooFar / MathF.Max(m_runSpeed, 1);
                SwellUntil(MathF.Max(fireInterval - attactCd, walk) + shootInterval);
                return;
            }
            SwellUntil(shootInterval);
            m_State = EnemyState.Attack;
            attactCd = 0;
            shootCd = 0;
            comobNum = shootNumber;
            Object.LookAt(hero);
            Sounds.PlayerSoundEffect("spit", 1);
        }
        if (m_State != EnemyState.Attack)
            return;
        shootCd += seconds;
        if (shootCd >= shootInterval)
        {
            shootCd = 0;
            comobNum--;
            Shoot();
        }
        if (comobNum <= 0)
            m_State = EnemyState.Run;
    }

    void Shoot()
    {
        var way = Way(Object.Position, m_player.Position)
            .Turned(BattleDice.Between(deviationAngle.X, deviationAngle.Y));
        var place = Object.ToWorld(firePos);
        Launch(bullet, place, place + way);
    }

    public void CreateDiePoison()
    {
        if (isOpenDiePoison)
            Launch(diePoison, Object.Position, Object.Position + Vector3.UnitZ);
    }

    public void CreateDieExplsion()
    {
        if (isDieExplsion)
            Launch(dieExplsion, Object.Position, Object.Position + Object.Forward);
    }

    void Launch(SceneObject? template, Vector3 place, Vector3 ahead)
    {
        if (template == null || EnemyShots.CreateBullet(template) is not { } shot)
            return;
        shot.Position = place;
        shot.LookAt(ahead);
        shot.Get<EnemyBulletBase>()!.InitData(attackPower, default, default, this);
    }
}
