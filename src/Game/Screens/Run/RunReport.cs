using Tables;

namespace Game;

// The figures of a run, kept from its end until the server has accepted them. Only then is booked what the run won, and only once.
public sealed class RunReport
{
    public const int UnderWay = 0,
        Accepted = 1,
        Failed = 2;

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

    int result,
        boxes = Accepted; // the chests of a box stage have a report of their own

    public readonly int Seconds = (int)MathF.Round(Director.GetPlayTime()),
        Kills = Run.KillEnemyNumber,
        Stage = Run.GetCurChapterId;
    public readonly string FightId = Director.GetFightId;

    static int Level(Enums.RougeOptionsType type) => Options.GetSkillNumByType(type);

    public RunReport(bool isPass, List<PropItem> rewards)
    {
        this.isPass = isPass;
        this.rewards = rewards;
        if (type == Enums.StageType.BoxStage)
            boxes = Failed;
    }

    // The difficulty, 0 where there is none.
    int Challenge => type is >= Enums.StageType.Challenge_One and <= Enums.StageType.Challenge_Three ? (int)type : 0;
    int FightType =>
        Challenge > 0 ? 2
        : type == Enums.StageType.DailyChallenge ? 3
        : 1;

    public int State =>
        result == Failed || boxes == Failed ? Failed
        : result == Accepted && boxes == Accepted ? Accepted
        : UnderWay;

    // Sends what has not arrived yet.
    public void Send()
    {
        if (boxes == Failed)
            SendChests();
        if (result == Accepted)
            return;
        result = UnderWay;
        if (type == Enums.StageType.BoxStage)
            ServerSystem.Instance.BoxResult(
                Host,
                null,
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
            ServerSystem.Instance.Result(
                Host,
                null,
                Seconds,
                Kills,
                wave,
                Stage,
                rewards,
                isPass,
                FightType,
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
        // A refusal looks like a success but for its number.
        if (answer.Code == ServerResult.Failed || !answer.IsAccepted && answer.Code == ServerResult.Done)
            result = Failed;
        else if (answer.Code == ServerResult.Done)
        {
            result = Accepted;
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
        boxes = UnderWay;
        ServerSystem.Instance.ResultBoxStageFight(
            Host,
            reply =>
            {
                var won = new List<(string type, string id)>();
                foreach (var box in reply["boxList"])
                {
                    won.Add((Boxes.OnStartCountDown() ? "2" : "1", box["boxId"].Text));
                    Boxes.AddTimeBox(box["boxId"].Int, box["boxInsId"].Text);
                }
                Analytics.DoStatistics_BoxStageGetBox(won);
            },
            chests,
            isPass,
            Stage,
            answer => boxes = answer.IsAccepted ? Accepted : Failed
        );
    }
}
