using System.Diagnostics;
using System.Globalization;
using Engine;
using Game;
using Tables;
using Tests;

namespace Bench;

/// <summary>
/// The real battle, fuller than any late wave: all weapons at their best in a crowd that does not fall.
/// </summary>
static class Battle
{
    const int Enemies = 500,
        Gems = 5000,
        Twins = 3,
        Warm = 7200, // until pools and lists have met their peak
        Frames = 1800;

    public static void Run()
    {
        // Crosses that burn the ground, and a pet. The first two stages would report to analytics on the way.
        using var run = TestRun.Start(stage: 4, account: TestRun.Wear(Perk.CrossFireTrail) + TestRun.Pet(form: 5));
        RougeOptionsMgr.Instance.AddTobbleSkillLevel([10]);
        Theatre.Instance.IsClosed = false;
        var dice = new Dice(2026);
        for (var i = 0; i < Enemies; i++)
        {
            var way = Vectors.Direction(dice.Between(0f, 360f)) * dice.Between(6f, 40f);
            Toughen(run.Spawn(way.X, way.Z, 1 + i % 4));
        }
        for (var i = 0; i < Gems; i++)
            EnemyDropSpawner.Instance.SpawnerDrop_Item(
                200,
                Vectors.Direction(dice.Between(0f, 360f)) * dice.Between(15f, 60f)
            );
        foreach (var weapon in Enum.GetValues<Enums.WeaponType>())
            if (WeaponSys.HasLauncher(weapon))
                run.Gain(weapon, 6);
        for (var i = 0; i < Twins; i++)
            foreach (var launcher in WeaponSys.Instance.listLauncher)
                Repeat(launcher);

        var ms = new double[Frames];
        var drawn = new double[Frames];
        var started = 0L;
        var frame = -Warm;
        run.World.On(Phase.Inbox, () => started = Stopwatch.GetTimestamp());
        run.World.On(
            Phase.Layout,
            () =>
            {
                if (frame >= 0)
                    ms[frame] = Stopwatch.GetElapsedTime(started).TotalMilliseconds;
                started = Stopwatch.GetTimestamp();
            }
        );
        run.World.On(
            Phase.Save,
            () =>
            {
                if (frame >= 0)
                    drawn[frame] = Stopwatch.GetElapsedTime(started).TotalMilliseconds;
            }
        );
        var bytes = 0L;
        var snapshotBytes = 0L;
        for (; frame < Frames; frame++)
        {
            TestRun.Hero.m_Struct.curHp = 1000;
            var snapshot = AppData.Instance.gameInsideData;
            var before = GC.GetAllocatedBytesForCurrentThread();
            run.World.Step(1f / 60);
            var made = GC.GetAllocatedBytesForCurrentThread() - before;
            if (AppData.Instance.gameInsideData != snapshot)
                snapshotBytes = made;
            else if (frame >= 0)
                bytes += made;
        }
        foreach (var error in run.World.Log.Errors.Distinct().Take(5))
            Console.WriteLine(error);
        Array.Sort(ms);
        Array.Sort(drawn);
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"""
                {TestRun.Director.m_enemyList.Count} enemies, {EnemyDropSpawner.Instance.ExpList.Count} gems, {LiveBullets.Instance.Count} damage objects, {BattleMarks.Instance.Count} numbers, {Theatre.Instance.View.Figures} figures seen
                | a frame of the battle | ms, median | 99th percentile |
                |---|---|---|
                | rules and motion | {ms[Frames / 2]:F3} | {ms[Frames * 99 / 100]:F3} |
                | lists for the painter | {drawn[Frames / 2]:F3} | {drawn[Frames * 99 / 100]:F3} |
                {bytes
                    / (double)Frames:F1} bytes a frame; {snapshotBytes} in the frame that saves the run, once a minute
                """
            )
        );
    }

    // No hero holds as many weapons as the damage objects that a frame must bear.
    static void Repeat(AbstractLauncher launcher)
    {
        var twin = (AbstractLauncher)Activator.CreateInstance(launcher.GetType())!;
        twin.type = launcher.type;
        new SceneObject("twin", WeaponSys.Instance.Object).Add(twin);
        twin.Prepare();
        twin.InitData();
    }

    static void Toughen(Enemy enemy)
    {
        enemy.realHp = int.MaxValue / 2;
        enemy.totalHp = int.MaxValue / 2;
        enemy.attackPower = 0;
    }
}
