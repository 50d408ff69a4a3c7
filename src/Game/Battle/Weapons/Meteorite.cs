using Engine;
using Tables;

namespace Game;

// The shower that a prop calls down: five stones a second around the place, one quarter after the other.
public sealed class Prop_Meteorite : Component
{
    const float Height = 100;

    static readonly float[] quadrants = [-180, 90, 0, -90]; // where each begins

    public float radius = 60,
        intervalTime = 0.2f;
    float cd;
    int quadrantIndex;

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
        if (!GameState.IsPlaying || (cd += Clock.Delta) < intervalTime)
            return;
        cd = 0;
        var dice = BattleDice;
        var from = quadrants[quadrantIndex];
        quadrantIndex = (quadrantIndex + 1) % quadrants.Length;
        var stone = Pool.GetObject(MeteoriteBullet.Template);
        stone.Position = (
            Object.Position + Vectors.Direction(dice.Between(from, from + 90)) * dice.Between(0, radius)
        ) with
        {
            Y = Height,
        };
        stone.Get<MeteoriteBullet>()!.InitData();
    }
}

// Falls, and bursts where it lands.
public sealed class MeteoriteBullet : AbstractBullet
{
    const float FallTime = 0.5f;

    public int attactPower = 200;
    public float repelCoefficent = 20,
        m_ExplosionRadius = 5;

    [NonSerialized]
    Action? land;

    public static SceneObject Template =>
        AbstractLauncher.Shot<MeteoriteBullet>(
            "meteorite",
            0,
            "meteor",
            static stone =>
            {
                stone.hitClip = "rocket";
                stone.Object.LocalScale = new(1.6f);
                stone.Object.Add(
                    new Trail
                    {
                        Width = 2,
                        Life = 0.2f,
                        Offset = new(0, 1, 0),
                        Colour = Theatre.Instance.Book.Models.Colour("amber"),
                    }
                );
            }
        );

    public override void OnRefreshInfo(Enums.AttributeType type) { }

    public void InitData()
    {
        var ground = Object.Position.Flat();
        Theatre.Instance.Play("falling", ground, m_ExplosionRadius);
        Tween.Position(Object, ground, FallTime).Ease(Ease.InSine).Then(land ??= Land);
    }

    void Land()
    {
        var area = Area.Disc(Object.Position, m_ExplosionRadius);
        foreach (var enemy in EnemiesIn(area))
            enemy.EnemyHit(attactPower, enemy.Object.Position, hitEffect, repelCoefficent, 6, 0);
        BreakCrates(area);
        Theatre.Instance.Play("explosion", Object.Position, m_ExplosionRadius);
        PlayClip();
        Recycle();
    }
}
