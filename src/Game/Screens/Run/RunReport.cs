using Protocol;
using Tables;

namespace Game;

/// <summary>How far a run's report has come. Analytics is told the numbers.</summary>
public enum ReportState
{
    UnderWay = 0,
    Accepted = 1,
    Failed = 2,
}

/// <summary>
/// Keeps the figures of a run until the server has accepted them; only then books what it won, and only once.
/// </summary>
public sealed class RunReport
{
    readonly Enums.StageType type = Run.GetCurStageType;
    readonly bool isPass;
    readonly List<PropItem> rewards;
    readonly int wave = Director.GetWaveId(),
        gold = Run.GameGold,
        bosses = Director.GetKillBossNum,
        chests = Run.CurBoxStageChestNum;
    readonly int region = Level(Enums.RougeOptionsType.Region),
        guard = Level(Enums.RougeOptionsType.SurroundGuard),
        crown = Level(Enums.RougeOptionsType.BoringCrown);
    readonly Dictionary<string, int> skills = Options.GameInsideSkillList();

    // A report that has not been sent yet counts as failed. The chests of a box stage have one of their own.
    ReportState result = ReportState.Failed,
        boxes = ReportState.Accepted;

    /// <summary>The run's length in seconds, its kills and its stage.</summary>
    public readonly int Seconds = (int)MathF.Round(Director.GetPlayTime()),
        Kills = Run.KillEnemyNumber,
        Stage = Run.GetCurChapterId;

    /// <summary>The name under which analytics knows this run.</summary>
    public readonly string FightId = Director.GetFightId;

    static int Level(Enums.RougeOptionsType type) => Options.GetSkillNumByType(type);

    public RunReport(bool isPass, List<PropItem> rewards)
    {
        this.isPass = isPass;
        this.rewards = rewards;
        if (type == Enums.StageType.BoxStage)
            boxes = ReportState.Failed;
    }

    // The challenge's difficulty; 0 for any other run.
    int Challenge => type is >= Enums.StageType.Challenge_One and <= Enums.StageType.Challenge_Three ? (int)type : 0;
    int Kind =>
        type switch
        {
            Enums.StageType.Normal => FightType.Normal,
            Enums.StageType.DailyChallenge => FightType.Daily,
            _ => FightType.Challenge,
        };

    /// <summary>How far the run's reports are: failed as soon as one has failed, accepted only when all are.</summary>
    public ReportState State
    {
        get
        {
            if (result == ReportState.Failed || boxes == ReportState.Failed)
                return ReportState.Failed;
            return result == boxes ? result : ReportState.UnderWay;
        }
    }

    /// <summary>Sends the reports that have failed. One that is still under way would be booked twice.</summary>
    public void Submit()
    {
        if (boxes == ReportState.Failed)
            SendChests();
        if (result != ReportState.Failed)
            return;
        result = ReportState.UnderWay;
        if (type == Enums.StageType.BoxStage)
            Send.BoxResult(
                Host,
                cb: null,
                Seconds,
                Kills,
                wave,
                Stage,
                gold,
                bosses,
                region,
                guard,
                crown,
                skills,
                isPass,
                Answer
            );
        else
            Send.Result(
                Host,
                cb: null,
                Seconds,
                Kills,
                wave,
                Stage,
                rewards,
                isPass,
                Kind,
                Challenge,
                bosses,
                region,
                guard,
                crown,
                skills,
                Answer
            );
    }

    void Answer(ServerResult answer)
    {
        // A refusal has the same code as a success; only its number tells them apart.
        if (answer.Code == ServerResult.Failed || !answer.IsAccepted && answer.Code == ServerResult.Done)
            result = ReportState.Failed;
        else if (answer.Code == ServerResult.Done)
        {
            result = ReportState.Accepted;
            Book();
        }
        Screens.HideTip(UITipId.Waiting);
    }

    void Book()
    {
        if (Challenge > 0)
        {
            if (isPass)
                Account.SetChallengeRecord(Stage, Challenge);
            return;
        }
        var source = $"Result_{type}";
        if (type == Enums.StageType.BoxStage)
        {
            Items.ItemObtain(new() { itemId = Item.Gold, number = gold }, source);
            Boxes.BoxStageResult(Stage, wave, Seconds, Kills, isPass);
        }
        else
        {
            foreach (var item in rewards)
                Items.ItemObtain(item, source);
            if (type == Enums.StageType.Normal)
                Account.ChapterResult(Stage, wave, Seconds, Kills, isPass);
            else
                Account.DailyResultRecord(Seconds, isPass);
        }
        Options.UnlockedSkillList();
    }

    void SendChests()
    {
        boxes = ReportState.UnderWay;
        Send.ResultBoxStageFight(
            Host,
            reply =>
            {
                var won = Boxes.AddWonBoxes(reply);
                Analytics.DoStatistics_BoxStageGetBox(
                    won.ConvertAll(box => (box.MayCount ? "2" : "1", box.BoxId.ToString()))
                );
            },
            chests,
            isPass,
            Stage,
            answer =>
            {
                boxes = answer.IsAccepted ? ReportState.Accepted : ReportState.Failed;
                Screens.HideTip(UITipId.Waiting);
            }
        );
    }
}
