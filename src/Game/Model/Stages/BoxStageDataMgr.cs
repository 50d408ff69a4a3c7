using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The box stages: how far and how well, their star tasks, and the sweeps of the day.</summary>
public sealed partial class BoxStageDataMgr : Model<BoxStageDataMgr>
{
    /// <summary>The best figures of all runs of one stage.</summary>
    public sealed class BoxStageRecord
    {
        /// <summary>The stage, the furthest wave, the most seconds and the most kills.</summary>
        public int stageId,
            maxWave,
            maxFightSecond,
            maxKillCount;
    }

    /// <summary>How far one star of a box stage is.</summary>
    public sealed class BoxStageStarRecord
    {
        public int id;

        /// <summary>Its <see cref="ClaimState"/>.</summary>
        public int state;

        /// <summary>How much of its task is done.</summary>
        public int value;
    }

    /// <summary>The sweeps that were used today, by how they were paid for.</summary>
    public sealed class MopUpRecord
    {
        /// <summary>How many were free, for a video and for diamonds.</summary>
        public int freeNum,
            videoNum,
            diamondNum;
    }

    int curStageId = 1; // the next one to play

    /// <summary>The next box stage to pass. After the last one it is the number behind it.</summary>
    public int GetCurStageId => curStageId;

    public Dictionary<int, BoxStageRecord> stageDic { get; private set; } = [];
    public OrderedDictionary<int, BoxStageStarRecord> starDic { get; private set; } = [];
    MopUpRecord muRecord = new();

    /// <summary>Today's sweeps.</summary>
    public MopUpRecord GetMopUpRecord() => muRecord;

    /// <summary>Raised when the stars were loaded or one was claimed.</summary>
    public readonly Signal OnStarDataRefreshAction = new();

    /// <summary>Raised when today's sweeps have changed.</summary>
    public readonly Signal OnMopUpRefreshAction = new();

    StageConfig stageConfig = null!;
    BoxStageRewardConfig rewardConfig = null!;
    PetBoxConfig boxConfig = null!;

    public BoxStageDataMgr() => LoadingConfigData();

    /// <summary>Takes the tables from their holder: at creation, and again whenever they have been replaced.</summary>
    public void LoadingConfigData()
    {
        stageConfig = Config._boxStageConfig;
        rewardConfig = Config._boxStageRewardConfig;
        boxConfig = Config._petBoxConfig;
    }

    /// <summary>Replaces the stages' records and today's sweeps with the server's.</summary>
    public void LoadingStageData(Json reply)
    {
        var stages = reply.As<GetBoxStageListDataReply>();
        curStageId = stages.maxStage;
        stageDic = stages
            .stageList.Select(best => new BoxStageRecord
            {
                stageId = best.stageId,
                maxWave = best.maxWave,
                maxFightSecond = best.maxFightSecond,
                maxKillCount = best.killCount,
            })
            .ById(record => record.stageId)
            .ToDictionary();
        muRecord = new()
        {
            freeNum = stages.freeMopUpCnt,
            videoNum = stages.adsMopUpCnt,
            diamondNum = stages.mopUpCnt,
        };
        OnMopUpRefreshAction.Raise();
    }

    /// <summary>Replaces the stars with the server's.</summary>
    public void LoadingStarData(Json reply)
    {
        starDic = reply
            .As<GetBoxStageStarDataReply>()
            .tasks.Select(star => new BoxStageStarRecord
            {
                id = star.id,
                state = star.state,
                value = star.value,
            })
            .ById(star => star.id);
        OnStarDataRefreshAction.Raise();
    }

    /// <summary>The stage's record. A missing one is made.</summary>
    public BoxStageRecord GetStageRecord(int stageId)
    {
        if (!stageDic.TryGetValue(stageId, out var record))
            stageDic.Add(stageId, record = new() { stageId = stageId });
        return record;
    }

    /// <summary>The record of a star's row. A missing one is made.</summary>
    public BoxStageStarRecord GetBoxStageStarRecord(int index)
    {
        if (!starDic.TryGetValue(index, out var star))
            starDic.Add(index, star = new() { id = index });
        return star;
    }

    /// <summary>Books a run that the server has accepted.</summary>
    public void BoxStageResult(int stageId, int waveId, int seconds, int killNum, bool isPass)
    {
        var record = GetStageRecord(stageId);
        if (isPass)
        {
            if (stageId == curStageId && stageId <= stageConfig.MaxStageNum())
                curStageId++;
            Analytics.SetSuperProperties();
        }
        record.maxWave = Math.Max(record.maxWave, waveId);
        record.maxFightSecond = Math.Max(record.maxFightSecond, seconds);
        record.maxKillCount = Math.Max(record.maxKillCount, killNum);

        foreach (var star in starDic.Values)
        {
            if (rewardConfig.GetInfo(star.id) is not { } task || task.chapterId != stageId)
                continue;
            star.value = task.IsForKills ? star.value + killNum : 1;
            if (star.state == ClaimState.Open && task.IsDone(star.value, isPass))
                star.state = ClaimState.Done;
        }
    }

    /// <summary>Marks a star's reward as taken.</summary>
    public void SetBoxStageStarRecord(int index)
    {
        if (starDic.TryGetValue(index, out var star))
            star.state = ClaimState.Claimed;
        OnStarDataRefreshAction.Raise();
    }

    /// <summary>How many stars of a stage are earned, claimed or not.</summary>
    public int GetStarNum(int stage) =>
        rewardConfig.GetInfoList(stage).Count(task => starDic.GetValueOrDefault(task.indexId)?.state > ClaimState.Open);

    /// <summary>Whether a star's reward can be claimed.</summary>
    public bool CheckBoxStageStarReward() => starDic.Values.Any(star => star.state == ClaimState.Done);

    /// <summary>Counts a sweep by its <see cref="PaidBy"/>.</summary>
    public void MopUp(int typeId)
    {
        if (typeId == PaidBy.Free)
            muRecord.freeNum++;
        else if (typeId == PaidBy.Video)
            muRecord.videoNum++;
        else
            muRecord.diamondNum++;
        OnMopUpRefreshAction.Raise();
    }

    /// <summary>How many free sweeps a day has. The licence adds to them.</summary>
    public int MopUpNumer_Free() => SweepRules.Free + (priRecord.isOpen ? Privilege(PetLicence.MoreSweeps) : 0);

    /// <summary>How many sweeps for a video a day has.</summary>
    public int MopUpNumer_Video() => SweepRules.Videos;

    /// <summary>How many sweeps for diamonds a day has.</summary>
    public int MopUpNumer_Diamond() => Settings.mopUpTime;
}
