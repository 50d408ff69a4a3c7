using System.Diagnostics;
using System.Globalization;
using Engine;
using Game;
using Tables;
using Tests;

namespace Bench;

// Plays whole runs without a window and tells how they went: one in detail, or many on all cores.
static class Play
{
    const int StageOneRuns = 50,
        OtherRuns = 16;

    // What a hero usually has when he first comes to a stage; between two lines in proportion.
    static readonly (int Stage, int Attack, int Hp)[] heroes =
    [
        (1, 100, 1000),
        (2, 138, 1380),
        (3, 166, 1640),
        (4, 190, 1870),
        (5, 213, 2090),
        (6, 230, 2240),
        (7, 285, 2605),
        (10, 389, 3713),
        (13, 481, 4610),
        (16, 611, 5635),
        (19, 736, 6818),
        (22, 865, 8218),
        (24, 957, 9350),
    ];

    sealed record Outcome(
        bool IsWon,
        double Minutes,
        int LevelUps,
        double FirstBoss,
        double LastBoss,
        int Kills,
        string Held,
        Dictionary<int, int> Damage
    );

    public static TestRun Begin(int stage, int seed)
    {
        var run = TestRun.Fight(
            stage,
            seed,
            account: () =>
            {
                PlayerDataMgr.Instance.curChapterId = stage;
                PlayerDataMgr.Instance.LoadingStoryData(int.MaxValue); // nobody is there to read them
                PlayerDataMgr.Instance.LoadingPositionData(
                    Json.Parse(File.ReadAllText(Path.Combine(Shipped.Content, "server", "PopupConfig.json")))
                );
            }
        );
        var next = Math.Max(1, Array.FindIndex(heroes, hero => hero.Stage >= stage));
        var (a, b) = (heroes[next - 1], heroes[next]);
        var share = (stage - a.Stage) / (float)(b.Stage - a.Stage);
        var own = TestRun.Hero.m_Struct;
        own.attackPower = (int)(a.Attack + share * (b.Attack - a.Attack));
        own.totalHp = (int)(a.Hp + share * (b.Hp - a.Hp));
        own.curHp = own.GetTotalHp();
        return run;
    }

    // So many runs of each stage; 0: 50 of the first, 16 of the others.
    public static void Run(int from, int to, int count = 0)
    {
        Console.WriteLine(
            "| stage | won | minutes | level-ups | half-way boss, s | last boss, s | kills | damage, % |\n|---|---|---|---|---|---|---|---|"
        );
        for (var stage = from; stage <= to; stage++)
        {
            var runs = new Outcome[
                count > 0 ? count
                : stage == 1 ? StageOneRuns
                : OtherRuns
            ];
            var at = stage;
            Parallel.For(0, runs.Length, i => runs[i] = PlayOne(at, i + 1));
            var won = runs.Where(run => run.IsWon).ToArray();
            var of = won.Length > 0 ? won : runs;
            // Of a run's damage, where the weapon was held. Bombs strike a hundred times too hard to count.
            var weapons = runs.SelectMany(run =>
                    run.Damage.Where(pair => pair.Key > 0)
                        .Select(pair =>
                            (
                                pair.Key,
                                Share: 100.0 * pair.Value / run.Damage.Sum(one => one.Key > 0 ? (double)one.Value : 0)
                            )
                        )
                )
                .GroupBy(pair => pair.Key, pair => pair.Share)
                .OrderByDescending(weapon => weapon.Average())
                .Select(weapon => $"{(Enums.WeaponType)weapon.Key} {weapon.Average():F0}");
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"| {stage} | {100.0 * won.Length / runs.Length:F0} % | {Spread(run => run.Minutes)} | {Spread(run => run.LevelUps)} | {Spread(run => run.FirstBoss)} | {Spread(run => run.LastBoss)} | {Spread(run => run.Kills)} | {string.Join(", ", weapons)} |"
                )
            );

            string Spread(Func<Outcome, double> value)
            {
                var sorted = of.Select(value).Order().ToArray();
                return string.Create(
                    CultureInfo.InvariantCulture,
                    $"{sorted[sorted.Length / 2]:0.#} ({sorted[sorted.Length / 10]:0.#} to {sorted[sorted.Length * 9 / 10]:0.#})"
                );
            }
        }
    }

    static Outcome PlayOne(int stage, int seed)
    {
        using var run = Begin(stage, seed);
        var player = new AutoPlayer(run);
        var bosses = new List<double>();
        double seconds = 0;
        var wasBoss = false;
        for (; run.Results.Count == 0 && seconds < 1500; seconds += 0.5)
        {
            player.Play(0.5);
            var isBoss = TestRun.Director.isBossTime;
            if (isBoss && !wasBoss)
                bosses.Add(0);
            if (isBoss)
                bosses[^1] += 0.5;
            wasBoss = isBoss;
        }
        var data = GameInsideData.Instance;
        return new(
            run.Results is [true, ..],
            seconds / 60,
            TestRun.Hero.curLevel - 1,
            bosses.ElementAtOrDefault(0),
            bosses.ElementAtOrDefault(1),
            data.KillEnemyNumber,
            RougeOptionsMgr.Instance.RougeDataString,
            new(data.damageDic)
        );
    }

    public static void Tell(int stage, int seed)
    {
        using var run = Begin(stage, seed);
        var player = new AutoPlayer(run);
        var started = Stopwatch.GetTimestamp();
        Console.WriteLine(
            "| clock | played | hero | HP | enemies | gems | kills | ms a frame | bytes a frame |\n|---|---|---|---|---|---|---|---|---|"
        );
        const int block = 30;
        for (var second = 0; run.Results.Count == 0 && second < 1500; second += block)
        {
            var from = Stopwatch.GetTimestamp();
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            player.Play(block);
            var (hero, data) = (TestRun.Hero, GameInsideData.Instance);
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"| {TestRun.Director.GetPlayTime():F0} | {second + block} | {hero.curLevel} | {hero.m_Struct.curHp:F0} | {TestRun.Director.m_enemyList.Count} | {EnemyDropSpawner.Instance.ExpList.Count} | {data.KillEnemyNumber} | {Stopwatch.GetElapsedTime(from).TotalMilliseconds / block / 60:F3} | {(GC.GetAllocatedBytesForCurrentThread() - bytes) / block / 60} |"
                )
            );
        }
        Console.WriteLine(
            $"{(run.Results is [true, ..] ? "won" : "lost")} in {Stopwatch.GetElapsedTime(started).TotalSeconds:F1} s; gold {GameInsideData.Instance.GameGold}; {RougeOptionsMgr.Instance.RougeDataString}"
        );
        foreach (var (weapon, damage) in GameInsideData.Instance.damageDic)
            Console.WriteLine($"{(Enums.WeaponType)weapon}: {damage}");
    }
}
