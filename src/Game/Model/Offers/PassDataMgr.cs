using Engine;
using Tables;

namespace Game;

/// <summary>The season pass: its level, and how far each of its three tracks was claimed.</summary>
public sealed class PassDataMgr : Model<PassDataMgr>
{
    public sealed class PassRecord
    {
        public DateTime closeTime = Now;
        public int lv,
            curExp;
        public bool isGoldPass;
        public int freeRewardIndex,
            goldRewardIndex,
            boxRewardIndex; // levels claimed
    }

    // GetRewardByType counts the tracks from 1, the server from 0.
    const int Free = PassTrack.Free + 1,
        Gold = PassTrack.Gold + 1;

    PassRecord pRecord;

    public PassRecord GetPassRecord() => pRecord;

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

    public void LoadingData(Json reply)
    {
        var user = reply["userInfo"];
        var time = reply["timeInfo"];
        pRecord = new()
        {
            closeTime = Now + Common.GetTwoTimeSpan(time["nowTime"].Text, time["endTime"].Text),
            lv = user["userLevel"].Int,
            curExp = user["userExp"].Int,
            isGoldPass = user["buyGold"].Bool,
            freeRewardIndex = user["freeLevel"].Int,
            goldRewardIndex = user["goldLevel"].Int,
            boxRewardIndex = user["boxLevel"].Int,
        };
        OnPassRefreshAction.Raise();
        Report("current_pass", pRecord.isGoldPass ? 1 : 0);
    }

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

    /// <summary>Marks a whole track as claimed up to the current level: 1 the free one, 2 the gold one.</summary>
    public void GetRewardByType(int type)
    {
        var reached = Math.Min(pRecord.lv, freeMaxLevel);
        if (type == Free)
            pRecord.freeRewardIndex = reached;
        if (type == Gold && pRecord.isGoldPass)
            pRecord.goldRewardIndex = reached;
        OnPassRefreshAction.Raise();
    }

    public void GetBoxReward()
    {
        pRecord.boxRewardIndex = Math.Max(pRecord.boxRewardIndex, pRecord.lv);
        OnPassRefreshAction.Raise();
    }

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

    public void LevelUpDiamond()
    {
        pRecord.lv++;
        pRecord.curExp = 0;
        OnPassRefreshAction.Raise();
    }

    public bool CheckPassRedPoint()
    {
        var reached = Math.Min(pRecord.lv, freeMaxLevel);
        return pRecord.freeRewardIndex < reached
            || pRecord.isGoldPass && pRecord.goldRewardIndex < reached
            || pRecord.boxRewardIndex < pRecord.lv;
    }

    /// <summary>Whether a season runs and the account has come far enough for it.</summary>
    public bool CheckButtonShow() => pRecord.closeTime > Now && Account.CurChapterId > GameParam.UnLockChapter_Pass;
}
