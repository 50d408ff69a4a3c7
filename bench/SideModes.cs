using Tables;
using Tests;
using static Tables.Enums;

namespace Bench;

/// <summary>
/// Plays challenges, the daily challenge and box stages with the accounts that the campaign has when they come up.
/// </summary>
static class SideModes
{
    const int StagesInChapter = 3,
        FirstStageWithBoxes = 10, // and with the daily challenge
        StagesForEachBox = 2;

    static ConfigTables Config => Shipped.Tables;
    static int LastStage => Config._stageConfig.MaxStageNum();

    public static void Run(int count, int firstSeed = 0)
    {
        var outfits = Campaign.Outfits();
        Console.WriteLine("| mode | stage | account's stage | won | minutes | a boss, s |\n|---|---|---|---|---|---|");
        foreach (var (mode, stages, reached) in Challenges().Concat(Dailies()).Concat(Boxes()))
        {
            var runs = Play.All(
                from turn in Enumerable.Range(firstSeed, count)
                let stage = stages[turn % stages.Length]
                select new Sortie(Play.InTurn(outfits[reached], turn), mode, stage, 1000 * reached + turn)
            );
            var won = runs.FindAll(run => run.IsWon);
            Console.WriteLine(
                $"| {mode} | {(stages is [var only] ? only : "all")} | {reached} | {100.0 * won.Count / count:F0} % "
                    + $"| {Play.Spread(won.Select(run => run.Seconds / 60))} | {Play.Spread(won.SelectMany(run => run.Bosses))} |"
            );
        }
    }

    // The first difficulty is tried as soon as its stage is passed, each further one a chapter later.
    static IEnumerable<(StageType, int[], int)> Challenges() =>
        from stage in Config._stageConfig.lists
        where stage.isHaveChallenge
        from step in Enumerable.Range(0, 3)
        let reached = Math.Min(stage.stageId + 1 + step * StagesInChapter, LastStage)
        select (StageType.Challenge_One + step, new[] { stage.stageId }, reached);

    static IEnumerable<(StageType, int[], int)> Dailies() =>
        from reached in Enumerable.Range(FirstStageWithBoxes, LastStage - FirstStageWithBoxes + 1)
        where reached % StagesInChapter == 1 || reached == LastStage
        select (StageType.DailyChallenge, Config._dailyStageConfig.lists.Select(row => row.stageId).ToArray(), reached);

    static IEnumerable<(StageType, int[], int)> Boxes() =>
        from stage in Config._boxStageConfig.lists
        let reached = Math.Min(FirstStageWithBoxes + (stage.stageId - 1) * StagesForEachBox, LastStage)
        select (StageType.BoxStage, new[] { stage.stageId }, reached);
}
