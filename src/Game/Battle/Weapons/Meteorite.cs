/*
 * Rains stones on an area for a limited time. While the battle plays, the shower's timer takes a
 * pooled stone at each interval, sets it high over a random point of the current quarter and
 * starts it. From then on the stone runs by itself: a tween brings it down, and the tween's end
 * triggers the damage and the return to the pool.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// The shower that a prop calls down: five stones a second around the place, one quarter after the other.
/// </summary>
public sealed class Prop_Meteorite : Component
{
    const float Height = 100;

    /// <summary>
    /// Index 0 covers -180 to -90, index 1 covers 90 to 180; with 90 degrees each, the four close
    /// the circle.
    /// </summary>
    static readonly float[] quadrants = [-180, 90, 0, -90]; // the angle at which each begins

    public float radius = 60,
        intervalTime = 0.2f;
    float cd;
    int quadrantIndex;

    /// <summary>The shower, which hides itself after five seconds.</summary>
    public static SceneObject Template =>
        BattleTemplates.Instance.Get(
            "meteorite_shower",
            static shower =>
            {
                shower.Add(new DieTimer { isHide = true, dieTime = 5 });
                shower.Add<Prop_Meteorite>();
            }
        );

    protected override void Frame()
    {
        // The state is tested first, so the timer stands still while the battle is not playing.
        if (!GameState.IsPlaying || (cd += Clock.Delta) < intervalTime)
            return;
        cd = 0;
        var angleRange = new Vector2(quadrants[quadrantIndex], quadrants[quadrantIndex] + 90);
        quadrantIndex = (quadrantIndex + 1) % quadrants.Length;
        var way = Vectors.Direction(BattleDice.Between(angleRange.X, angleRange.Y));
        var randomPosition = Object.Position + way * BattleDice.Between(0, radius);
        var meteoriteGo = Pool.GetObject(MeteoriteBullet.Template);
        meteoriteGo.Position = randomPosition with { Y = Height };
        // Must follow the placing, since the stone derives its landing point from its current
        // position.
        meteoriteGo.Get<MeteoriteBullet>()!.InitData();
    }
}

/// <summary>Falls, and bursts where it lands.</summary>
public sealed class MeteoriteBullet : AbstractBullet
{
    const float FallTime = 0.5f;

    public string boomEffect = "explosion";
    public int attactPower = 200;
    public float repelCoefficent = 20,
        m_ExplosionRadius = 5;

    [NonSerialized]
    Action? land;

    /// <summary>One falling stone.</summary>
    public static SceneObject Template =>
        AbstractLauncher.Shot<MeteoriteBullet>(
            "meteorite",
            radius: 0,
            "meteor",
            static stone =>
            {
                stone.hitClip = "rocket";
                stone.Object.LocalScale = new(1.6f);
                stone.Object.Add(Trails.Behind(width: 2, life: 0.2f, "amber"));
            }
        );

    /// <summary>
    /// Empty because a stone gets no weapon record: the base method would read m_Info.type, which
    /// nothing here sets.
    /// </summary>
    public override void OnRefreshInfo(Enums.AttributeType type) { }

    /// <summary>Marks the ground below the stone and lets it fall.</summary>
    public void InitData()
    {
        var ground = Object.Position.Flat();
        Theatre.Instance.Play("falling", ground, m_ExplosionRadius);
        // The delegate is kept, so a reused stone does not allocate another.
        Tween.Position(Object, ground, FallTime).Ease(Ease.InSine).Then(land ??= Land);
    }

    void Land()
    {
        // With radius 0 the stone has no collider, so this search is what finds its targets.
        var area = Area.Disc(Object.Position, m_ExplosionRadius);
        // EnemyHit is called directly because the inherited Hit reads m_Info.
        foreach (var enemy in EnemiesIn(area))
            enemy.EnemyHit(
                attactPower,
                enemy.Object.Position,
                hitEffect,
                repelCoefficent,
                WeaponLevel.Red,
                Enemy.NoWeapon
            );
        BreakCrates(area);
        Theatre.Instance.Play(boomEffect, Object.Position, m_ExplosionRadius);
        PlayClip();
        Recycle();
    }
}
