using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// A dark well that drifts along and drags enemies in. Red: it opens under the hero and clears his back.
/// </summary>
[Weapon(Enums.WeaponType.BlackHole)]
public sealed class BlackHoleLauncher : BurstLauncher
{
    const float Radius = 6; // of a well, before the weapon's size

    /// <summary>The least and the greatest distance from the hero at which a well opens, in units.</summary>
    public Vector2 spawnerVec = new(8, 18);
    SceneObject hole = null!,
        hole_red = null!;

    public override void Prepare()
    {
        comboInterval = 0.15f;
        hole = Hole("blackhole");
        hole_red = Hole("blackhole_red");

        static SceneObject Hole(string effect) =>
            Shot<BlackHole>(
                effect,
                Radius,
                model: null,
                hole =>
                {
                    hole.hitClip = "well.hit";
                    hole.Object.Add(new Effect { Name = effect, Size = Radius });
                }
            );
    }

    protected override void StartBurst()
    {
        base.StartBurst();
        DelayBurst(comboInterval);
    }

    protected override bool Shoot()
    {
        var hole = Take<BlackHole>(IsRed ? hole_red : this.hole);
        if (!IsRed)
            hole.Object.Position = PlaceForHole();
        hole.Object.Yaw = Hero.Object.Yaw - 180;
        hole.InitData();
        Play("well");
        return true;
    }

    // Under a target at the right distance, or else anywhere at that distance.
    Vector3 PlaceForHole()
    {
        if (Hero.GetDistanceEnemy(spawnerVec, attackQueueId) is { } target)
            return target.Position with { Y = Object.Position.Y };
        return Object.Position + BattleDice.Aside(spawnerVec.X, spawnerVec.Y);
    }
}

/// <summary>One well: it grows, drifts, pulls and hurts the enemies in it, and shrinks away.</summary>
public sealed class BlackHole : HoldBullet
{
    const float GrowTime = 0.5f;

    public float adsorbSpeed = 10;
    bool isBurn;
    float m_KeepTime;

    [NonSerialized]
    Action? end;

    public void InitData()
    {
        isBurn = true;
        m_KeepTime = m_Info.duration;
        Object.LocalScale = new(0.5f);
        Tween.Scale(Object, m_Info.size, GrowTime);
    }

    protected override void Seize(Enemy enemy)
    {
        if (!isBurn)
            return;
        enemy.StartAdsorb(Object, adsorbSpeed);
        base.Seize(enemy);
    }

    protected override void Release(Enemy enemy)
    {
        enemy.EndAdsorb(Object);
        base.Release(enemy);
    }

    protected override void Live(float seconds)
    {
        base.Live(seconds);
        Object.Move(Object.Forward * (m_Info.speed * seconds));
        if (!isBurn)
            return;
        m_KeepTime -= seconds;
        if (m_KeepTime > 0)
            return;
        isBurn = false;
        ReleaseAll();
        Tween.Scale(Object, 0, GrowTime).Then(end ??= Recycle);
    }
}
