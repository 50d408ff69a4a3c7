namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.RoleChapterData"/>.</summary>
/// <param name="maxStage">The highest open stage.</param>
public sealed record RoleChapterDataReply(int maxStage, List<StageRecord> stageList);

/// <summary>The stages in the reply to a sign-in.</summary>
/// <param name="maxStage">The highest open stage.</param>
/// <param name="stageId">Always 1.</param>
public sealed record SignInStages(int maxStage, int stageId, List<StageRecord> stageList);

/// <summary>What the player has done in a stage.</summary>
/// <param name="pickWaveRewardList">The rows of its boxes that are taken.</param>
/// <param name="maxChallenge">The highest difficulty of its challenge that is passed.</param>
/// <param name="challengeReward">The difficulties whose reward is taken.</param>
public sealed record StageRecord(
    int stageId,
    int maxWave,
    int maxFightSecond,
    int killCount,
    List<int> pickWaveRewardList,
    int maxChallenge,
    List<int> challengeReward,
    bool isBuyStageGift
);

/// <summary>Answers <see cref="ServerCommand.GetDailyChallengeData"/>.</summary>
/// <param name="fightCnt">The runs that were used today.</param>
/// <param name="continueSeconds">The seconds to the next day's challenge.</param>
/// <param name="deBuffer">Today's curse as an item id.</param>
/// <param name="buffer">Today's blessing as an item id.</param>
public sealed record GetDailyChallengeDataReply(
    int fightCnt,
    DailyStageResult stage,
    int continueSeconds,
    int deBuffer,
    int buffer,
    List<DailyStageReward> rewards
);

/// <summary>Today's stage and what the player has done in it.</summary>
/// <param name="useTime">The seconds of the longest run.</param>
public sealed record DailyStageResult(int id, int useTime, bool isPass);

/// <summary>A reward of today's challenge.</summary>
/// <param name="state">A <see cref="DailyRewardState"/>.</param>
public sealed record DailyStageReward(int id, int state);
