using System.Text.Json;
using Protocol;
using Tables;

namespace Server;

/// <summary>What is known of the running run, and the last reports, by which a repeated one is recognised.</summary>
public sealed class RunState
{
    public bool IsOpen,
        IsRevived,
        HadResult;
    public int DailyStage; // of the daily run that was counted and may still be paid, also after midnight
    public Dictionary<int, string> Accepted = []; // last report of each event
    public DateTimeOffset AcceptedAt;
}

/// <summary>Today's videos for more attack in a run.</summary>
public sealed class PowerUps
{
    /// <summary>How many were watched.</summary>
    public int Times;
}

/// <summary>
/// Starts and results of runs. The game has fought alone: what it reports is booked once, within what a run can bring.
/// </summary>
public sealed class Runs(Player player) : Feature(player)
{
    const int LongestRun = 24 * 3600;
    const int Overtime = 4; // a run counts up to so many times the time at which its last boss comes
    static readonly TimeSpan resending = TimeSpan.FromMinutes(30);
    static readonly int[] bags = [Item.LootBag, Item.HeavyLootBag];

    RunState State => player.Get<RunState>();
    StagesState Stages => player.Get<StagesState>();

    public void Result(int @event, RunInfo info)
    {
        switch (@event)
        {
            case RunEvent.Result when info.stageId == 0:
                Begin(info.fightType);
                break;
            case RunEvent.Result:
                Once(@event, info, End);
                break;
            case RunEvent.Revive:
                Revive(info.type);
                break;
            case RunEvent.BoxStageResult:
                Once(@event, info, EndBoxStage);
                break;
            default:
                throw new Refusal(ServerError.Unreadable);
        }
    }

    // The run has begun on the device already, so its stamina is taken as far as it is there.
    void Begin(int fightType)
    {
        Require(fightType is FightType.Normal or FightType.Daily, ServerError.Unreadable);
        Forget();
        State.IsOpen = true;
        Charge(fightType);
    }

    void Charge(int fightType)
    {
        new Stamina(player).Take(fightType == FightType.Daily ? Common.dailyFirePowNum : Common.playGamePowPay);
        if (fightType == FightType.Daily)
            CountDailyRun();
    }

    // A run beyond the day's number leaves nothing to be paid.
    void CountDailyRun()
    {
        var daily = new Stages(player).Daily;
        State.DailyStage = daily.Fights < Common.dailyFireTimes ? daily.Stage : 0;
        daily.Fights = Math.Min(daily.Fights + 1, Common.dailyFireTimes);
    }

    /// <summary>Marks the start of a run: no report from now on repeats an earlier one.</summary>
    internal void Forget()
    {
        State.IsRevived = false;
        State.Accepted.Clear();
    }

    // The game sends a report again when the answer was lost, however late. Nothing tells when a challenge begins, so
    // there a like report may be that of a new one after a while.
    void Once(int @event, RunInfo info, Action<RunInfo> book)
    {
        var report = JsonSerializer.Serialize(info);
        if (
            State.Accepted.GetValueOrDefault(@event) == report
            && (info.fightType != FightType.Challenge || Steady - State.AcceptedAt < resending)
        )
            return;
        Require(
            info is { fightSecond: >= 0 and <= LongestRun, killCount: >= 0, killBossCount: >= 0, maxWave: >= 0 },
            ServerError.Impossible
        );
        // The seconds are capped first, because the limits for kills, gold and loot are worked out from them.
        info = info with
        {
            fightSecond = Math.Min(info.fightSecond, LongestOf(@event, info)),
        };
        Require(
            info.killCount <= 1000 + 100 * info.fightSecond && info.killBossCount <= 100 + info.fightSecond,
            ServerError.Impossible
        );
        book(info);
        State.Accepted[@event] = report;
        State.AcceptedAt = Steady;
        State.HadResult = true;
        State.IsRevived = false; // nothing tells when a challenge begins
        new Equipment(player).UseTrial();
        Progress.Count(TaskKind.Runs);
        Progress.Count(TaskKind.Kills, info.killCount);
        Progress.Count(TaskKind.Bosses, info.killBossCount);
    }

    int LongestOf(int @event, RunInfo info)
    {
        var stages = (@event, info.fightType) switch
        {
            (RunEvent.BoxStageResult, _) => Tables._boxStageConfig,
            (_, FightType.Daily) => Tables._dailyStageConfig,
            _ => Tables._stageConfig,
        };
        var lastWave = Known(Tables._waveEnemyConfig.GetInfo(Known(stages.GetInfo(info.stageId)).endWaveId));
        return (int)lastWave.startRunTime * Overtime;
    }

    void End(RunInfo info)
    {
        var passed = info.isPass == 1;
        if (info.fightType == FightType.Challenge)
        {
            Require(
                info.stageId >= 1
                    && info.stageId <= Stages.Passed
                    && info.maxChallenge is >= 1 and <= ChallengeRules.Hardest,
                ServerError.Impossible
            );
            var record = Stages.Of(info.stageId);
            if (passed)
                record.maxChallenge = Math.Max(
                    record.maxChallenge,
                    Math.Min(info.maxChallenge, record.maxChallenge + 1)
                );
            return;
        }

        Require(info.fightType is FightType.Normal or FightType.Daily, ServerError.Unreadable);
        if (!State.IsOpen && State.HadResult)
            Charge(info.fightType); // the report of its start was lost
        State.IsOpen = false;

        if (info.fightType == FightType.Daily)
            EndDaily(info, passed);
        else
            EndNormal(info, passed);
        Meet(info);
    }

    void EndNormal(RunInfo info, bool passed)
    {
        Require(info.stageId >= 1 && info.stageId <= Stages.MaxStage, ServerError.Impossible);
        Grant(info, Known(Tables._stageConfig.GetInfo(info.stageId)), 1);
        Stages.Of(info.stageId).Best(info);
        if (!passed)
            return;
        Stages.Passed = Math.Max(Stages.Passed, info.stageId);
        Stages.MaxStage = Math.Min(Stages.Passed + 1, Tables._stageConfig.MaxStageNum());
        new Profile(player).OwnFor(AvatarLock.Stage, Stages.MaxStage);
    }

    void EndDaily(RunInfo info, bool passed)
    {
        var daily = new Stages(player).Daily;
        if (State.DailyStage == 0)
            CountDailyRun();
        Require(State.DailyStage != 0, ServerError.Limit);
        Require(info.stageId == State.DailyStage || info.stageId == daily.Stage, ServerError.Impossible);
        State.DailyStage = 0;
        Grant(info, Known(Tables._dailyStageConfig.GetInfo(info.stageId)), Common.dailyFireRewardMul);
        if (info.stageId != daily.Stage)
            return;
        daily.BestTime = Math.Max(daily.BestTime, info.fightSecond);
        daily.IsPassed |= passed;
    }

    // Refuses more than the run can bring. The stage's award is known exactly; gold, experience and loot only roughly.
    void Grant(RunInfo info, StageInfo stage, int factor)
    {
        var fair = stage.passAward.ToDictionary(
            award => award.itemId,
            award => factor * (award.number / (info.isPass == 1 ? 1 : 2))
        );
        var found = bags.SelectMany(bag => Tables._probabilityConfig.GetInfo(bag)?.content.itemList ?? [])
            .GroupBy(item => item.itemId)
            .ToDictionary(item => item.Key, item => item.Max(one => one.number));

        var items = info.items ?? [];
        Require(items.All(item => item.num >= 0), ServerError.Impossible);
        foreach (var item in items.GroupBy(item => item.id))
        {
            long most =
                fair.GetValueOrDefault(item.Key)
                + (long)found.GetValueOrDefault(item.Key) * (20 + info.fightSecond / 10);
            if (item.Key == Item.Gold)
                most = most * 4 + MostGold(info);
            else if (item.Key == Item.Experience)
                most = most * 4 + info.killCount;
            Require(item.Sum(one => (long)one.num) <= most, ServerError.Impossible);
        }
        Bag.Gain(items);
    }

    // That can be picked up. The luckiest runs of an automatic player bring less than half of it.
    static long MostGold(RunInfo info) => 1000 + 40L * info.fightSecond + info.killCount;

    // Weapons held in a run become known to the collection.
    void Meet(RunInfo info)
    {
        var collection = new Collection(player);
        foreach (var (option, level) in info.useSkill ?? [])
            if (int.TryParse(option, out var skill))
                collection.Meet(skill, level);
    }

    void EndBoxStage(RunInfo info)
    {
        Require(info.goldNum >= 0 && info.goldNum <= MostGold(info), ServerError.Impossible);
        new BoxStages(player).End(info);
        Bag.Gain(Item.Gold, info.goldNum);
        Meet(info);
    }

    // The hero stands again already, so the price is taken as far as it is there. It is taken each time, as the device
    // has paid each time: nothing tells the server that a challenge was given up and another begun.
    void Revive(int type)
    {
        Require(type is PaidBy.Video or PaidBy.Diamonds, ServerError.Unreadable);
        if (type == PaidBy.Diamonds)
            Bag.Take(Item.Diamonds, Common.resurrectionPay);
        else if (!State.IsRevived)
            Progress.Count(TaskKind.Videos);
        State.IsRevived = true;
    }

    /// <summary>Today's videos for more attack, for the sign-in.</summary>
    internal InsidePowerUpReply PowerUpVideos() => new(player.Daily<PowerUps>().Times);

    public InsidePowerUpReply InsidePowerUp()
    {
        Progress.Count(TaskKind.Videos);
        player.Daily<PowerUps>().Times++;
        return PowerUpVideos();
    }

    public InsideGradeUpReply InsideGradeUp() => new(Bag.Pay(Item.Diamonds, Common.ExtraSkillCost));
}
