using System.Numerics;
using Engine;
using Game;

namespace Tests;

public sealed class LooksTests
{
    [Fact]
    public void A_shower_of_stones_ends_after_five_seconds_and_can_come_again()
    {
        using var run = TestRun.Start();
        for (var shower = 0; shower < 2; shower++)
        {
            TestRun.Hero.Meteorite();
            run.Play(4.5);
            Assert.InRange(LiveBullets.Instance.Count, 1, 5);
            run.Play(1.5);
            Assert.Equal(0, LiveBullets.Instance.Count);
        }
        Assert.Equal(1, run.World.Pools.CountOf("meteorite_shower"));
    }

    [Fact]
    public void The_small_components_do_what_they_say()
    {
        using var run = TestRun.Start();
        var parent = new SceneObject("parent") { Yaw = 70 };
        var locked = new SceneObject("locked", parent).Add(new LockedEulerAngle { targetAngle = new(0, 30, 0) });
        var brief = new SceneObject("brief").Add(new Lifetime { lifetime = 1 });
        var scroll = parent.Add(new MaterialOffsetAnimation { offsetXspeed = 2 });
        var tilted = new SceneObject("tilted") { Position = new(10, 0, -22) }.Add<LookAtCam>();
        var detail = new SceneObject("detail", active: false);
        parent.Add(new VisibleCheck { hideMode = [null, detail] });
        var many = new SceneObject("many").Add(new PropertyBlockTest { count = 7, template = Sheep.Template });
        run.Play(0.5);
        Assert.Equal(30, locked.Object.Yaw, 0.01f);
        Assert.Equal(1, scroll.offset.X, 0.05f);
        Assert.True(tilted.Object.Rotation is { X: > 0.1f, Y: 0, Z: 0 });
        Assert.Equal(7, many.Object.Children.Select(copy => copy.Get<Figure>()!.Tint).Distinct().Count());
        Assert.True(brief.Exists && detail.Shown);

        parent.Position = new Vector3(200, 0, 0);
        run.Play(0.6);
        Assert.False(brief.Exists || detail.Shown);
    }

    [Fact]
    public void An_attack_area_lists_who_stands_in_it()
    {
        using var run = TestRun.Start();
        var zone = new SceneObject("zone", TestRun.Hero.Object) { Layer = Layer.bullet };
        zone.Add<Collider>().Disc(10);
        zone.Add<AttackArea>();
        var enemy = run.Spawn(x: 8);
        run.Spawn(x: 40);
        run.Play(0.1);
        Assert.Equal([enemy.Object], TestRun.Hero.enemys);
        enemy.Object.Position = new(30, 0, 0);
        run.Play(0.1);
        Assert.Empty(TestRun.Hero.enemys);
    }
}
