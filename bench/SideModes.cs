using Tables;
using static Tables.Enums;

namespace Bench;

/// <summary>
/// Plays challenges, the daily challenge and box stages with the accounts that the campaign has when they come up.
/// </summary>
static class SideModes
{
    const int StagesInChapter = 3,
        Difficulties = 3,
        StagesForEachBox = 2;

    // A line of the table. Its runs go through its stages in turn, with the accounts that have reached a stage.
    sealed record Line(StageType Mode, int[] Stages, int Reached);

    static ConfigTables Config => Shipped.Tables;
    static int LastStage => Config._stageConfig.MaxStageNum();

    /// <summary>Plays so many runs for each line of the table, and prints it.</summary>
    public static void Run(int count, int firstSeed = 0)
    {
        var outfits = Campaign.Outfits();
        List<Line> lines = [.. Challenges(), .. Dailies(), .. Boxes()];
        var all = Play.All(
            from line in lines
            from turn in Enumerable.Range(firstSeed, count)
            let stage = line.Stages[turn % line.Stages.Length]
            select new Sortie(Play.InTurn(outfits[line.Reached], turn), line.Mode, stage, 1000 * line.Reached + turn)
        );
        Console.WriteLine("| mode | stage | account's stage | won | minutes | a boss, s |\n|---|---|---|---|---|---|");
        foreach (var (mode, stages, reached) in lines)
        {
            var won = all.FindAll(run =>
                run.IsWon && run.Sortie.Mode == mode && stages.Contains(run.Stage) && run.Sortie.Outfit.Stage == reached
            );
            Console.WriteLine(
                $"| {mode} | {(stages is [var only] ? only : "all")} | {reached} | {100.0 * won.Count / count:F0} % "
                    + $"| {Play.Spread(won.Select(run => run.Seconds / 60))} "
                    + $"| {Play.Spread(won.SelectMany(run => run.Bosses))} |"
            );
        }
    }

    // The first difficulty is tried as soon as its stage is passed and challenges are open, each further one a chapter
    // later.
    static IEnumerable<Line> Challenges() =>
        from stage in Config._stageConfig.lists
        where stage.isHaveChallenge
        let first = Math.Max(stage.stageId + 1, OpenFrom.Challenges)
        from step in Enumerable.Range(0, Difficulties)
        let reached = Math.Min(first + step * StagesInChapter, LastStage)
        select new Line(StageType.Challenge_One + step, [stage.stageId], reached);

    // At the start of each chapter, and at the end of the last.
    static IEnumerable<Line> Dailies() =>
        from reached in Enumerable.Range(OpenFrom.DailyChallenge, LastStage - OpenFrom.DailyChallenge + 1)
        where reached % StagesInChapter == 1 || reached == LastStage
        select new Line(
            StageType.DailyChallenge,
            [.. Config._dailyStageConfig.lists.Select(row => row.stageId)],
            reached
        );

    static IEnumerable<Line> Boxes() =>
        from stage in Config._boxStageConfig.lists
        let reached = Math.Min(OpenFrom.BoxStages + (stage.stageId - 1) * StagesForEachBox, LastStage)
        select new Line(StageType.BoxStage, [stage.stageId], reached);
}
