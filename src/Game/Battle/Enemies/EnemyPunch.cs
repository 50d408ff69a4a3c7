using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A charger: it runs straight on along the heading with which it came, and nothing slows it. It is too fast to dodge
/// by sight, so its way is marked on the ground.
/// </summary>
public sealed class EnemyPunch : ShownComponent
{
    const float Ahead = 26,
        Near = 6; // how far its way is marked, and how near it must pass the hero

    [NonSerialized]
    Enemy enemy = null!;

    protected override FrameGroup Group => FrameGroup.Enemies;

    protected override void Created() => enemy = Get<Enemy>()!;

    protected override void Frame()
    {
        if (GameState.IsPlaying && !enemy.IsHide)
            Object.Position += Object.Forward * (enemy.m_runSpeed * Clock.Delta);
    }

    public override void Show(Stage stage)
    {
        if (enemy.IsHide || !Player.IsThere)
            return;
        var at = Object.Position;
        var way = Object.Forward;
        var hero = HeroPlace - at;
        var far = Vector3.Dot(hero, way);
        var aside = Vector3.Distance(hero, way * far);
        if (far < 0 || aside > Near)
            return;
        var half = MathF.Min(Ahead, far + Near) / 2;
        stage.Add(
            new Zone
            {
                Shape = ZoneShape.Lane,
                Place = at + way * half,
                Width = enemy.Radius * 0.7f,
                Length = half,
                Yaw = Object.Yaw,
                Time = Clock.SwingTime * 2,
                Colour = WarningZone.Red,
                Harms = true,
                Alpha = MathF.Min(1 - aside / Near, 0.5f),
            }
        );
    }
}
