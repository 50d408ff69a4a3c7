/*
 * Plays single weapons against hand-placed enemies and compares shot times, damage and ranges with
 * fixed numbers. The tests share one pattern: start a run, place giants that outlive the hits,
 * gain a weapon, then advance the clock. Times() steps the run frame by frame and turns a rising
 * counter into a list of moments, which AssertTimes() compares within a tolerance. The clock moves
 * only when a test plays the run, so the order of gains, spawns and plays decides what is
 * measured.
 */
using System.Numerics;
using Engine;
using Game;
using Tables;
using Weapon = Tables.Enums.WeaponType;

namespace Tests;

public sealed class WeaponTests
{
    // When something was counted up, seconds after the start.
    static double[] Times(TestRun run, double seconds, Func<int> count)
    {
        // The times count from this call and not from the start of the run.
        var start = run.World.Clock.GameTime;
        var last = count();
        var times = new List<double>();
        while (run.World.Clock.GameTime - start < seconds)
        {
            run.Play(1 / 60.0);
            // A counter that jumps by three in one frame adds the same time three times.
            for (; last < count(); last++)
                times.Add(run.World.Clock.GameTime - start);
            // After a fall the mark goes down too, so a later rise is noted again: 3, 2, 3 adds
            // one more time.
            last = count();
        }
        return [.. times];
    }

    static void AssertTimes(double[] expected, double[] times)
    {
        // Zip would silently drop the surplus of the longer list, so the lengths are compared
        // first. The tolerance of 0.07 seconds is about four frames.
        Assert.Equal(expected.Length, times.Length);
        Assert.All(expected.Zip(times), pair => Assert.Equal(pair.First, pair.Second, 0.07));
    }

    static Enemy Giant(TestRun run, float x, float z = 0)
    {
        var enemy = run.Spawn(x, z);
        // With 268,435,456 health, no speed and no attack the enemy stays where it was put,
        // survives the hits and leaves the hero unharmed.
        enemy.realHp = 1 << 28;
        enemy.totalHp = 1 << 28;
        enemy.m_runSpeed = 0;
        enemy.attackPower = 0;
        return enemy;
    }

    [Fact]
    public void Boomerangs_come_in_threes_and_fly_back_through_the_hero()
    {
        using var run = TestRun.Start();
        var target = Giant(run, x: 20);
        run.Gain(Weapon.Boomerang, levels: 4);
        AssertTimes([0, 0.3, 0.6], Times(run, seconds: 1.5, () => LiveBullets.Instance.Count));
        // The first call used up 1.5 seconds, so a throw 2.8 seconds after the first one shows up
        // here at 1.3.
        AssertTimes([2.8 - 1.5], Times(run, seconds: 1.4, () => LiveBullets.Instance.Count));
        Assert.False(target.IsHurt); // they turned before it

        run.Gain(Weapon.Boomerang, levels: 2);
        Assert.Equal(225, WeaponSkillManager.Instance.GetCurWeaponInfo(Weapon.Boomerang).attactPower);
    }

    [Fact]
    public void A_gun_fires_its_burst_after_each_wait_and_holds_it_in_a_pause()
    {
        using var run = TestRun.Start();
        TestRun.Hero.m_WeaponStruct.isGunFiveMul = true; // it counts its shots
        run.Gain(Weapon.GunOrigin, levels: 5);
        var gun = (GunLauncher)WeaponSys.Instance.listLauncher.Find(launcher => launcher.type == Weapon.GunOrigin)!;
        run.Play(3);
        Assert.Equal(1, gun.totalShootNum); // nobody is near
        Giant(run, x: 20);
        // A full cycle is the burst, whose last shot comes 0.25 seconds after its first, and then
        // the weapon's cd.
        var pause = 0.25 + WeaponSkillManager.Instance.GetCurWeaponInfo(Weapon.GunOrigin).cd;
        AssertTimes([0, 0.125, 0.25, pause], Times(run, pause + 0.05, () => gun.totalShootNum));

        GameManager.Instance.SetTimeScale_Force(0);
        run.Play(10);
        // The counter stood at 1. Three shots of the first burst and one of the second make 5, and
        // ten seconds at time scale 0 add none.
        Assert.Equal(5, gun.totalShootNum);
        GameManager.Instance.SetTimeScale_Recover();
        // The second burst goes on with its other two shots. About 0.05 seconds of it had passed
        // before the stop, which the tolerance covers.
        AssertTimes([0.125, 0.25, pause], Times(run, pause + 0.1, () => gun.totalShootNum));
    }

    [Fact]
    public void A_rocket_without_penetration_bursts_on_its_first_enemy()
    {
        using var run = TestRun.Start();
        var near = Giant(run, x: 12);
        var beside = Giant(run, x: 14, z: 1);
        var far = Giant(run, x: 30);
        run.Gain(Weapon.Rocket);
        run.Play(2);
        // The second enemy stands about 2.2 from the first and is caught by the burst, while the
        // third is 18 behind it and out of reach.
        Assert.Equal((true, true, false), (near.IsHurt, beside.IsHurt, far.IsHurt));
        Assert.Equal(192, near.totalHp - near.realHp); // by the burst alone
    }

    [Fact]
    public void Guards_catch_plain_shots_and_appear_anew_with_each_level()
    {
        using var run = TestRun.Start();
        run.Gain(Weapon.SurroundGuard, levels: 6);
        run.Play(0.6);
        var shots = EnemyBulletSpawner.Instance;
        var shot = EnemyTemplates.Instance.Get("Shot_Ball")!;
        // The same ring of shots is laid twice: without the flag all 40 must remain, with it none.
        foreach (var (catches, left) in new[] { (false, 40), (true, 0) })
        {
            shots.Clear();
            for (var i = 0; i < 40; i++)
            {
                var one = shots.CreateBullet(shot);
                // Forty shots, 9 degrees apart, close a full circle of radius 13 around the hero.
                // Their speed of 0 keeps them there, so the guards have to come to them.
                one.Position = TestRun.Hero.Object.Position + Vectors.Direction(i * 9) * 13;
                var bullet = one.Get<EnemyBulletBase>()!;
                bullet.InitData(attPower: 1, center: default, bound: default, null!);
                bullet.speed = 0;
                bullet.isDestroyed = catches;
            }
            run.Play(1); // most of a turn
            Assert.Equal(left, shots.Bullets.Count());
        }

        // In their rest they are gone; an upgrade brings them back at once.
        run.Play(4.2);
        // A resting guard is still active and only scaled to 0, which is why it can be found by
        // IsActive.
        var guard = run.World.Roots.SelectMany(root => root.GetInChildren<SurroundGuard>()).First(one => one.IsActive);
        Assert.Equal(0, guard.Object.Scale.X, 0.01);
        run.Gain(Enums.AttributeType.AddDistance);
        Assert.Equal(1.3f * 1.08f, guard.Object.Scale.X, 0.01);
    }

    [Fact]
    public void Whoever_leaves_the_circle_walks_freely_again()
    {
        using var run = TestRun.Start();
        var enemy = Giant(run, x: 6);
        run.Gain(Weapon.Region);
        run.Play(1.1);
        Assert.Equal(3 * 40, enemy.totalHp - enemy.realHp);
        // The circle has hit three times for 40 by now. Out at x 30 another second must add
        // nothing to the 120.
        enemy.Object.Position = new Vector3(30, 0, 0);
        run.Play(1);
        Assert.Equal(3 * 40, enemy.totalHp - enemy.realHp);
    }
}
