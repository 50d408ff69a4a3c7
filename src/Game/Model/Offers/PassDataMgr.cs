using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The season pass: its level, and how far each of its three tracks was claimed.</summary>
public sealed class PassDataMgr : Model<PassDataMgr>
{
    /// <summary>The player's season.</summary>
    public sealed class PassRecord
    {
        /// <summary>When it ends, in the device's time.</summary>
        public DateTime closeTime = Now;

        /// <summary>The level, from 0, and the points towards the next one.</summary>
        public int lv,
            curExp;

        /// <summary>Whether the gold track is bought.</summary>
        public bool isGoldPass;

        /// <summary>The level up to which each track is claimed.</summary>
        public int freeRewardIndex,
            goldRewardIndex,
            boxRewardIndex;
    }

    // GetRewardByType counts the tracks from 1, the server from 0.
    const int Free = PassTrack.Free + 1,
        Gold = PassTrack.Gold + 1;

    PassRecord pRecord;

    /// <summary>The present season.</summary>
    public PassRecord GetPassRecord() => pRecord;

    /// <summary>Raised after every change of the season.</summary>
    public readonly Signal OnPassRefreshAction = new();

    PassConfig passConfig = null!;

    public PassDataMgr()
    {
        LoadingConfig();
        pRecord = new() { boxRewardIndex = freeMaxLevel };
    }

    /// <summary>Takes the tables from their holder: at creation, and again whenever they have been replaced.</summary>
    public void LoadingConfig() => passConfig = Config._PassConfig;

    /// <summary>The last level with a reward of its own. After it come the boxes.</summary>
    public int freeMaxLevel => passConfig.GetMaxLevel(PassRowType.Level);

    /// <summary>Replaces the season with the server's.</summary>
    public void LoadingData(Json reply)
    {
        var (user, time) = reply.As<GetPassDataReply>();
        pRecord = new()
        {
            closeTime = Now + (time.endTime - time.nowTime),
            lv = user.userLevel,
            curExp = user.userExp,
            isGoldPass = user.buyGold,
            freeRewardIndex = user.freeLevel,
            goldRewardIndex = user.goldLevel,
            boxRewardIndex = user.boxLevel,
        };
        OnPassRefreshAction.Raise();
        Report("current_pass", pRecord.isGoldPass ? 1 : 0);
    }

    /// <summary>Adds points, and the levels that they complete.</summary>
    public void AddExp(int number)
    {
        pRecord.curExp += number;
        var needed = Settings.PassLvExp;
        if (needed > 0 && pRecord.curExp >= needed)
        {
            pRecord.lv += pRecord.curExp / needed;
            pRecord.curExp %= needed;
        }
        OnPassRefreshAction.Raise();
    }

    /// <summary>Marks a whole track as claimed up to a level: 1 the free one, 2 the gold one.</summary>
    public void GetRewardByType(int type, int reached)
    {
        if (type == Free)
            pRecord.freeRewardIndex = reached;
        if (type == Gold && pRecord.isGoldPass)
            pRecord.goldRewardIndex = reached;
        OnPassRefreshAction.Raise();
    }

    /// <summary>Marks all boxes up to the current level as claimed.</summary>
    public void GetBoxReward()
    {
        pRecord.boxRewardIndex = Math.Max(pRecord.boxRewardIndex, pRecord.lv);
        OnPassRefreshAction.Raise();
    }

    /// <summary>Books the bought gold track, with the levels that came with it.</summary>
    public void BuyGoldPass(int addLv)
    {
        if (!pRecord.isGoldPass)
        {
            pRecord.isGoldPass = true;
            pRecord.lv += addLv;
            Report("current_pass", 1);
        }
        OnPassRefreshAction.Raise();
    }

    /// <summary>Books a level that was bought for diamonds.</summary>
    public void LevelUpDiamond()
    {
        pRecord.lv++;
        pRecord.curExp = 0;
        OnPassRefreshAction.Raise();
    }

    /// <summary>Whether any track has something to claim.</summary>
    public bool CheckPassRedPoint()
    {
        var reached = Math.Min(pRecord.lv, freeMaxLevel);
        return pRecord.freeRewardIndex < reached
            || pRecord.isGoldPass && pRecord.goldRewardIndex < reached
            || pRecord.boxRewardIndex < pRecord.lv;
    }

    /// <summary>Whether a season runs and the account has come far enough for it.</summary>
    public bool CheckButtonShow() => pRecord.closeTime > Now && Account.CurChapterId >= OpenFrom.Pass;
}
