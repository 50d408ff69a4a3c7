using System.Numerics;
using Engine;
using Game;
using Tables;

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
    public void After_a_week_everything_still_moves_in_every_frame()
    {
        const float week = 7 * 24 * 3600;
        using var run = TestRun.Start();
        var theatre = Theatre.Instance;
        var boss = new Motion(theatre.Book.Models.Get("great_ramhorn"));
        run.World.Clock.Advance(week, week);
        boss.Advance(week);
        theatre.IsClosed = false;
        EnemyDropSpawner.Instance.SpawnerDrop_Item(Item.SmallGem, new(8, 0, 8));
        run.Spawn(z: 15).StartDizzy(percent: 0, times: 100, dizzyDamageMul: 1);

        HashSet<object> gem = [],
            stars = [],
            breath = [];
        for (var frame = 0; frame < 10; frame++)
        {
            run.Play(1 / 60.0);
            boss.Advance(1 / 60f);
            gem.Add(theatre.View.Batches[theatre.Book.Models.Get("gem").Index].Whole.Items[0]);
            stars.Add(theatre.View.Own.Standing.Items[0]);
            breath.Add(boss.Time);
        }
        Assert.Equal((10, 10, 10), (gem.Count, stars.Count, breath.Count));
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
