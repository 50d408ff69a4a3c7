using Protocol;
using Tables;

namespace Server;

/// <summary>What the player has done in a stage.</summary>
public sealed class Chapter
{
    public int stageId,
        maxWave,
        maxFightSecond,
        killCount;
    public SortedSet<int> pickWaveRewardList = [];

    /// <summary>The highest difficulty of its challenge that is passed.</summary>
    public int maxChallenge;

    public SortedSet<int> challengeReward = []; // difficulties whose reward is taken
    public bool isBuyStageGift;

    /// <summary>Keeps whichever of a run's figures are new records.</summary>
    public void Best(RunInfo run)
    {
        maxWave = Math.Max(maxWave, run.maxWave);
        maxFightSecond = Math.Max(maxFightSecond, run.fightSecond);
        killCount = Math.Max(killCount, run.killCount);
    }
}

/// <summary>The progress in the campaign.</summary>
public sealed class StagesState
{
    /// <summary>The highest open stage.</summary>
    public int MaxStage = 1;

    /// <summary>The highest passed stage; 0 for none.</summary>
    public int Passed;

    /// <summary>The last story that was told.</summary>
    public int StoryId;

    public SortedDictionary<int, Chapter> Records = [];

    /// <summary>The record of a stage. A missing one is made.</summary>
    public Chapter Of(int stage) =>
        Records.TryGetValue(stage, out var record) ? record : Records[stage] = new Chapter { stageId = stage };
}

/// <summary>Today's challenge and what the player has done in it.</summary>
public sealed class DailyChallenge
{
    /// <summary>Its stage, curse and blessing, the runs used, and the best one in seconds.</summary>
    public int Stage,
        Debuff,
        Buff,
        Fights,
        BestTime;

    /// <summary>Whether a run has won it.</summary>
    public bool IsPassed;

    public SortedSet<int> Taken = [];
}

/// <summary>The stages of the campaign, their rewards, and the challenge of the day.</summary>
public sealed class Stages(Player player) : Feature(player), ISells
{
    StagesState State => player.Get<StagesState>();

    /// <summary>The stages, for the sign-in.</summary>
    internal SignInStages SignInData() => new(State.MaxStage, stageId: 1, Records());

    public RoleChapterDataReply RoleChapterData() => new(State.MaxStage, Records());

    List<StageRecord> Records() =>
        [
            .. State.Records.Values.Select(record => new StageRecord(
                record.stageId,
                record.maxWave,
                record.maxFightSecond,
                record.killCount,
                [.. record.pickWaveRewardList],
                record.maxChallenge,
                [.. record.challengeReward],
                record.isBuyStageGift
            )),
        ];

    public ItemsReply GetChapterReward(int index)
    {
        var reward = Known(Tables._stageRewardConfig.GetInfo(index));
        var record = State.Of(reward.chapterId);
        Require(
            reward.IsDone(record.maxFightSecond, isPassed: State.Passed >= reward.chapterId),
            ServerError.WrongState
        );
        Require(record.pickWaveRewardList.Add(index), ServerError.NothingToDo);
        return new(Bag.Gain(reward.passAward));
    }

    public ItemsReply GetChapterChallengeAward(int stageId, int challenge)
    {
        var stage = Known(Tables._stageConfig.Rows.Find(row => row.stageId == stageId));
        var record = State.Of(stageId);
        Require(challenge >= 1 && challenge <= record.maxChallenge, ServerError.WrongState);
        Require(record.challengeReward.Add(challenge), ServerError.NothingToDo);
        return new(Bag.Gain(stage.ChallengeAward(challenge)));
    }

    public void SubmitStoryRecord(int id)
    {
        Known(Tables._storyConfig.GetInfo(id));
        State.StoryId = Math.Max(State.StoryId, id);
        if (Tables._skillCollectConfig.GetSkillId(id) is > 0 and var skill)
            new Collection(player).Meet(skill, level: 1);
    }

    /// <summary>Today's challenge. Its stage, curse and blessing are drawn when it is first asked for.</summary>
    internal DailyChallenge Daily
    {
        get
        {
            var daily = player.Daily<DailyChallenge>();
            if (daily.Stage == 0)
            {
                daily.Stage = Random.Pick(Tables._dailyStageConfig.Rows).stageId;
                daily.Debuff = Item.FirstDebuff + Random.Next(Item.BuffKinds);
                daily.Buff = Item.FirstBuff + Random.Next(Item.BuffKinds);
            }
            return daily;
        }
    }

    public GetDailyChallengeDataReply GetDailyChallengeData()
    {
        var daily = Daily;
        return new(
            daily.Fights,
            new(daily.Stage, daily.BestTime, daily.IsPassed),
            player.Seconds(player.Events.Day.End),
            daily.Debuff,
            daily.Buff,
            Tables
                ._dailyStageRewardConfig.GetInfoList(daily.Stage)
                .ConvertAll(row => new DailyStageReward(row.indexId, StateOf(row)))
        );
    }

    int StateOf(StageRewardInfo row)
    {
        if (Daily.Taken.Contains(row.indexId))
            return DailyRewardState.Taken;
        return IsReached(row) ? DailyRewardState.Ready : DailyRewardState.Open;
    }

    bool IsReached(StageRewardInfo row) => Daily.IsPassed || row.IsDone(Daily.BestTime, isPassed: false);

    public ItemsReply GetDailyChallengeAward(int id)
    {
        var reward = Known(Tables._dailyStageRewardConfig.GetInfo(id));
        Require(reward.chapterId == Daily.Stage && IsReached(reward), ServerError.WrongState);
        Require(Daily.Taken.Add(id), ServerError.NothingToDo);
        return new(Bag.Gain(reward.passAward));
    }

    // A pack belongs to its stage and is sold once.
    Offer? ISells.Offer(int payId)
    {
        if (Tables._stageGiftConfig.Rows.Find(row => row.id == payId) is not { } gift)
            return null;
        var record = State.Of(gift.chapterLimit);
        return new Offer(
            gift.awardList.ToItems(),
            SoldOutIf(record.isBuyStageGift),
            Paid: () => record.isBuyStageGift = true
        );
    }
}
