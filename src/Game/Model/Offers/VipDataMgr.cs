using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The VIP level, what it adds to other features, and its rewards.</summary>
public sealed class VipDataMgr : Model<VipDataMgr>
{
    /// <summary>The player's VIP level and what he has taken at each level.</summary>
    public sealed class VipData
    {
        public bool activated;
        public int currentLevel = -1; // until the first reply

        /// <summary>All VIP points so far.</summary>
        public int currentExp;

        /// <summary>One record for each level, lowest first.</summary>
        public List<PickedRecordsData> pickedRecordsData = [];

        public List<RewardItemData> rewardItemList = []; // of the last claim
    }

    /// <summary>The videos that bring VIP points.</summary>
    /// <param name="dailyAdWatchTimes">How many were watched today.</param>
    /// <param name="prevAdWatchTime">When the last one was watched.</param>
    public sealed record VipAdData(int dailyAdWatchTimes, ServerTime prevAdWatchTime);

    /// <summary>The level, points and records, as of the last reply.</summary>
    public VipData vipData { get; private set; } = new();

    /// <summary>Today's videos, as of the last reply.</summary>
    public VipAdData vipAdData { get; private set; } = new(0, default);

    /// <summary>A video has brought points, and the level that they may have reached is not loaded yet.</summary>
    public bool IsBehind { get; private set; }

    int maxVipNum;

    /// <summary>Raised after every reply that holds all VIP data.</summary>
    public readonly Signal ActionBack1 = new();

    /// <summary>The last answer of <see cref="IsCheckRedPoint"/>.</summary>
    public bool redBool { get; private set; }

    /// <summary>Raised when what can be claimed may have changed.</summary>
    public readonly Signal OnRefreshRedPointAction = new();

    /// <summary>Raised when the level may have changed.</summary>
    public readonly Signal OnRefreshMaxVipNumAction = new();

    /// <summary>Replaces all VIP data with the server's.</summary>
    public void GetVipDataBack(Json reply)
    {
        var vip = reply.As<GetVipDataReply>();
        vipData = new()
        {
            activated = vip.activated,
            currentLevel = vip.currentLevel,
            currentExp = vip.currentExp,
            pickedRecordsData = vip.pickedRecords,
        };
        vipAdData = new(vip.dailyAdWatchTimes, vip.prevAdWatchTime);
        IsBehind = false;
        ActionBack1.Raise();
        Changed();
        Report("vip_level", vipData.currentLevel.ToString());
    }

    void Changed()
    {
        OnRefreshRedPointAction.Raise();
        OnRefreshMaxVipNumAction.Raise();
    }

    /// <summary>Takes the reply to a claim. After it, no level's tip is pending.</summary>
    public void BuyVipDataBack(Json reply)
    {
        var claim = reply.As<BuyVipDataReply>();
        vipData.pickedRecordsData = claim.pickedRecords.ConvertAll(record => record with { vipUpLvTip = 0 });
        vipData.rewardItemList = RewardItemData.ReadAll(claim.items);
        Changed();
    }

    /// <summary>
    /// Takes the reply to an acknowledged level without reading it, so that later levels stay pending.
    /// </summary>
    public void BuyVipDataBack2(Json reply) { }

    /// <summary>Books a watched video and its points.</summary>
    public void GetVipAdDataBack(Json reply)
    {
        var watched = reply.As<GetVipAdDataReply>();
        vipAdData = new(watched.dailyAdWatchTimes, watched.prevAdWatchTime);
        vipData.currentExp = watched.currentExp;
        IsBehind = true;
    }

    /// <summary>The lowest level that is reached and that the player has not been told of yet.</summary>
    public PickedRecordsData? UntoldLevel => vipData.pickedRecordsData.Find(record => record.vipUpLvTip == 1);

    /// <summary>Shows the next level that the player has not been told of, and tells the server so.</summary>
    public void RefreshUpTip(Component host)
    {
        if (UntoldLevel is not { } reached)
            return;
        Send.BuyVipData(host, reached.level, VipPickup.TipSeen, BuyVipDataBack);
        Notices.Instance.ShowVipLevel.Raise(reached.level);
    }

    /// <summary>Whether a level's reward can be claimed.</summary>
    public bool IsCheckRedPoint() =>
        redBool = vipData.pickedRecordsData.Exists(record => record.expPickupStatus == ClaimState.Done);

    /// <summary>The highest level reached, or the last answer while no records are loaded.</summary>
    public int IsCheckMaxVipNum() =>
        maxVipNum =
            vipData.pickedRecordsData.FindLast(record => record.expPickupStatus != ClaimState.Open)?.level ?? maxVipNum;

    /// <summary>How much of a <see cref="VipPrivilegeId"/> the current level gives.</summary>
    public int GetVIPAddValue(int addId) => Config.vipLevelConfig.Privilege(vipData.currentLevel, addId);
}
