using Engine;
using Protocol;
using Tables;

namespace Game;

// Normal stages: how far, how well, and what was taken for it.
public partial class PlayerDataMgr
{
    /// <summary>What the player has done in one stage. Given names call a stage a chapter.</summary>
    public sealed class ChapterRecord
    {
        public int chapterId;
        public int maxWave,
            maxFightSecond,
            maxKillCount; // the best figures of all runs
        public List<int> rewardList = []; // the stage boxes that are taken

        /// <summary>The highest difficulty of its challenge that is passed; 0 for none.</summary>
        public int progressIndex;

        /// <summary>The difficulties whose reward was taken.</summary>
        public List<int> rewardList_challenge = [];

        public bool isBuyGift;
    }

    /// <summary>The states of a stage box. They do not count like <see cref="ClaimState"/>.</summary>
    public const int BoxTaken = 0,
        BoxReady = 1,
        BoxOutOfReach = 2;

    int curChapterId = Save.curChapterId; // the highest one open

    /// <summary>
    /// The highest open stage, counted from 1 through all chapters. <see cref="OpenFrom"/> says what it unlocks.
    /// </summary>
    public int CurChapterId => curChapterId;

    int selectChapterId = Save.curSelectChapterId;

    /// <summary>The stage that is selected on the level page.</summary>
    public int SelectChapterId => selectChapterId;

    public OrderedDictionary<int, ChapterRecord> chapterDic { get; private set; } = [];

    /// <summary>Whether the last run passed the highest open stage. The pop-up queue reads and clears it.</summary>
    public bool IsFirstPassChapter;

    /// <summary>Replaces the stages' records with the server's.</summary>
    public void LoadingChapterData(Json reply)
    {
        var stages = reply.As<RoleChapterDataReply>();
        LoadingChapters(stages.stageList, stages.maxStage);
    }

    void LoadingChapters(List<StageRecord> stages, int highest)
    {
        chapterDic = stages
            .Select(stage => new ChapterRecord
            {
                chapterId = stage.stageId,
                maxWave = stage.maxWave,
                maxFightSecond = stage.maxFightSecond,
                maxKillCount = stage.killCount,
                rewardList = stage.pickWaveRewardList,
                progressIndex = stage.maxChallenge,
                rewardList_challenge = stage.challengeReward,
                isBuyGift = stage.isBuyStageGift,
            })
            .ById(record => record.chapterId);
        curChapterId = highest;
    }

    /// <summary>The stage's whole record, not only its challenges. A missing one is made.</summary>
    public ChapterRecord GetChallengRecord(int chapterId)
    {
        if (!chapterDic.TryGetValue(chapterId, out var record))
            chapterDic.Add(chapterId, record = new() { chapterId = chapterId });
        return record;
    }

    /// <summary>Whether the stage is open, despite the name.</summary>
    public bool IsLockedChapter(int chapterId) => chapterId <= curChapterId;

    /// <summary>Remembers the stage that is selected on the level page.</summary>
    public void SelectChapter(int chapterId) => selectChapterId = chapterId;

    /// <summary>The most seconds survived in that stage.</summary>
    public int GetMaxChapterLifeTime(int chapterId) => GetChallengRecord(chapterId).maxFightSecond;

    /// <summary>Whether the account has come far enough for the events.</summary>
    public bool CheckNormalActivity() => curChapterId >= OpenFrom.Events;

    /// <summary>Whether the account has come far enough for the sign-in calendar.</summary>
    public bool IsSignInOpen => curChapterId >= OpenFrom.SignIn;

    /// <summary>Books a normal run that the server has accepted.</summary>
    public void ChapterResult(int chapterId, int waveId, int seconds, int killNum, bool isPass)
    {
        var record = GetChallengRecord(chapterId);
        IsFirstPassChapter = isPass && chapterId == curChapterId;
        if (IsFirstPassChapter)
        {
            if (chapterId < stageConfig.MaxStageNum())
                curChapterId++;
            NewAvatarIdCheckIn(AvatarLock.Stage, curChapterId);
            ChangeDifficult_Pass();
        }
        if (isPass)
        {
            Report("max_chapter_id", curChapterId);
            selectChapterId = curChapterId;
        }
        record.maxWave = Math.Max(record.maxWave, waveId);
        record.maxFightSecond = Math.Max(record.maxFightSecond, seconds);
        record.maxKillCount = Math.Max(record.maxKillCount, killNum);
        SaveChapterData();
        Analytics.SetSuperProperties();
    }

    public void SaveChapterData()
    {
        Save.curChapterId = curChapterId;
        Save.curSelectChapterId = selectChapterId;
        Save.SaveData();
    }

    /// <summary>
    /// A stage box's state: <see cref="BoxTaken"/>, <see cref="BoxReady"/> or <see cref="BoxOutOfReach"/>.
    /// </summary>
    public int JudgeStageAwardStatue(int id)
    {
        if (stageRewardConfig.GetInfo(id) is not { } reward)
            return BoxOutOfReach;
        var record = GetChallengRecord(reward.chapterId);
        if (record.rewardList.Contains(id))
            return BoxTaken;
        return reward.IsDone(record.maxFightSecond, isPassed: reward.chapterId < curChapterId)
            ? BoxReady
            : BoxOutOfReach;
    }

    /// <summary>How many stage boxes, from the first on, are ready or taken.</summary>
    public int GetMaxReachIndex()
    {
        var reached = 0;
        while (reached < stageRewardConfig.GetMaxNumber() && JudgeStageAwardStatue(reached + 1) != BoxOutOfReach)
            reached++;
        return reached;
    }

    /// <summary>Marks a stage box as taken.</summary>
    public void GetStageReward(int id)
    {
        if (stageRewardConfig.GetInfo(id) is { } reward && JudgeStageAwardStatue(id) != BoxTaken)
        {
            GetChallengRecord(reward.chapterId).rewardList.Add(id);
            SaveChapterData();
        }
        RefreshRedPoints();
    }

    /// <summary>Books a passed difficulty of a stage's challenge.</summary>
    public void SetChallengeRecord(int chapterId, int progressId)
    {
        if (chapterDic.TryGetValue(chapterId, out var record))
            record.progressIndex = Math.Max(record.progressIndex, progressId);
        Report("total_challenge_num", chapterDic.Values.Sum(chapter => chapter.progressIndex));
    }

    /// <summary>Marks a difficulty's reward as taken.</summary>
    public void GetChallengeChapterAward(int chapterId, int difficultId)
    {
        if (chapterDic.TryGetValue(chapterId, out var record) && !record.rewardList_challenge.Contains(difficultId))
            record.rewardList_challenge.Add(difficultId);
    }

    /// <summary>Whether a passed stage has a challenge left to play or a reward to take.</summary>
    public bool IsCheckChallengeRedPoint()
    {
        for (var chapter = 1; chapter < curChapterId; chapter++)
        {
            if (stageConfig.GetInfo(chapter) is { isHaveChallenge: false })
                continue;
            if (
                !chapterDic.TryGetValue(chapter, out var record)
                || record.progressIndex < ChallengeRules.Hardest
                || record.rewardList_challenge.Append(0).Max() < record.progressIndex
            )
                return true;
        }
        return false;
    }

    /// <summary>Whether that stage's pack is bought.</summary>
    public bool CheckBuyChapterGift(int chapterId) => GetChallengRecord(chapterId).isBuyGift;

    /// <summary>Marks that stage's pack as bought.</summary>
    public void BuyChapterGiftRecord(int chapterId) => GetChallengRecord(chapterId).isBuyGift = true;

    /// <summary>Whether some passed stage still has its pack on offer.</summary>
    public bool IsHaveChapterGift() =>
        chapterDic.Values.Any(record =>
            !record.isBuyGift
            && record.chapterId < curChapterId
            && Config._stageGiftConfig.IsCkeckGift(record.chapterId)
        );
}
