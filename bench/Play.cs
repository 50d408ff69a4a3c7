using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using Tables;
using Tests;

namespace Bench;

// Plays whole runs without a window, as a careful beginner would, and tells how they went.
static class Play
{
    public static void Run(int stage, int seed)
    {
        using var run = TestRun.Fight(stage, seed);
        var started = Stopwatch.GetTimestamp();
        Console.WriteLine("| clock | played | hero | HP | enemies | gems | kills | ms a frame | bytes a frame |\n|---|---|---|---|---|---|---|---|---|");
        const int block = 30;
        for (var second = 0; run.Results.Count == 0 && second < 1200; second += block)
        {
            var (from, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            for (var i = 0; i < block * 10 && run.Results.Count == 0; i++)
            {
                Steer(run);
                run.Play(0.1);
            }
            var (hero, data) = (TestRun.Hero, GameInsideData.Instance);
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"| {TestRun.Director.timer:F0} | {second + block} | {hero.curLevel} | {hero.m_Struct.curHp:F0} | {TestRun.Director.m_enemyList.Count} | {EnemyDropSpawner.Instance.ExpList.Count} | {data.killEnemyNumber} | {Stopwatch.GetElapsedTime(from).TotalMilliseconds / block / 60:F3} | {(GC.GetAllocatedBytesForCurrentThread() - bytes) / block / 60} |"));
        }
        Console.WriteLine($"{(run.Results is [true, ..] ? "won" : "lost")} in {Stopwatch.GetElapsedTime(started).TotalSeconds:F1} s; gold {GameInsideData.Instance.gameGold}; {RougeOptionsMgr.Instance.RougeDataString}");
        foreach (var (weapon, damage) in GameInsideData.Instance.damageDic) Console.WriteLine($"{(Enums.WeaponType)weapon}: {damage}");
    }

    // To the nearest gems, away from whoever comes near, and out of the way of shots.
    public static void Steer(TestRun run)
    {
        var hero = TestRun.Hero.Object.Position;
        var (way, least) = (default(Vector3), float.MaxValue);
        foreach (var gem in EnemyDropSpawner.Instance.ExpList.Places)
            if (Vector3.DistanceSquared(gem, hero) is var far && far < least) (way, least) = (gem - hero, far);
        if (way != default) way = Vector3.Normalize(way) * 0.8f;
        foreach (var enemy in TestRun.Director.m_enemyList)
            if (enemy.m_State != Enemy.EnemyState.Die) Flee(enemy.Object.Position, enemy.m_Type == Enums.EnemyType.Boss ? 20 : 11, 0.12f);
        if (TestRun.Director.isBossTime)
        {
            foreach (var shot in EnemyBulletSpawner.Instance.Bullets)
            {
                // Sidewards: a shot is faster than the hero.
                var from = hero - shot.Position;
                if (from.Length() > 12 || Vector3.Dot(from, shot.Forward) < 0) continue;
                var side = shot.Right;
                way += (Vector3.Dot(from, side) < 0 ? -side : side) * 1.5f;
            }
            var (center, half) = (TestRun.Director.GetBossWallCenterPos(), TestRun.Director.rectangleVec2 / 2);
            var place = hero - center;
            if (MathF.Abs(place.X) > half.X - 15) way.X -= 3 * MathF.Sign(place.X);
            if (MathF.Abs(place.Z) > half.Y - 15) way.Z -= 3 * MathF.Sign(place.Z);
        }
        run.Walk(way.X, way.Z);

        void Flee(Vector3 from, float reach, float haste)
        {
            var far = Vector3.Distance(hero, from);
            if (far > 0 && far < reach) way += (hero - from) / far * (reach - far) * haste;
        }
    }
}
