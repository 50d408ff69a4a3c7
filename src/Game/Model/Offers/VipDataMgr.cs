using Engine;
using Tables;

namespace Game;

/// <summary>The VIP level, what it adds to other features, and its rewards.</summary>
public sealed class VipDataMgr : Model<VipDataMgr>
{
    public sealed class VipData
    {
        public bool activated;
        public int currentLevel = -1; // until the first reply
        public int currentExp;
        public List<PickedRecordsData> pickedRecordsData = [];
        public List<RewardItemData> rewardItemList = []; // of the last claim
    }

    /// <summary>What has been claimed and bought of one VIP level.</summary>
    public sealed class PickedRecordsData
    {
        public int giftId,
            level;
        public int expPickupStatus,
            giftPickupStatus; // of the level's reward and its pack, a ClaimState each
        public int vipUpLvTip; // 1 while the player was not told of the level
    }

    public sealed class VipAdData
    {
        public int dailyAdWatchTimes;
        public string prevAdWatchTime = "0"; // Unix milliseconds
    }

    public VipData vipData { get; private set; } = new();
    public VipAdData vipAdData { get; private set; } = new();
    int maxVipNum;

    public readonly Signal ActionBack1 = new(); // after every reply with all VIP data

    /// <summary>The last answer of <see cref="IsCheckRedPoint"/>.</summary>
    public bool redBool { get; private set; }

    public readonly Signal OnRefreshRedPointAction = new();
    public readonly Signal OnRefreshMaxVipNumAction = new();

    public void GetVipDataBack(Json reply)
    {
        var level = new VipData
        {
            activated = reply["activated"].Bool,
            currentLevel = reply["currentLevel"].Int,
            currentExp = reply["currentExp"].Int,
            pickedRecordsData = Records(reply, entry => entry["vipUpLvTip"].Int),
        };
        var videos = new VipAdData
        {
            dailyAdWatchTimes = reply["dailyAdWatchTimes"].Int,
            prevAdWatchTime = reply["prevAdWatchTime"].Text,
        };

        vipData = level;
        vipAdData = videos;
        ActionBack1.Raise();
        Changed();
        Report("vip_level", vipData.currentLevel.ToString());
    }

    static List<PickedRecordsData> Records(Json reply, Func<Json, int> tip) =>
        [
            .. reply["pickedRecords"]
                .Select(entry => new PickedRecordsData
                {
                    giftId = entry["giftId"].Int,
                    level = entry["level"].Int,
                    expPickupStatus = entry["expPickupStatus"].Int,
                    giftPickupStatus = entry["giftPickupStatus"].Int,
                    vipUpLvTip = tip(entry),
                }),
        ];

    void Changed()
    {
        OnRefreshRedPointAction.Raise();
        OnRefreshMaxVipNumAction.Raise();
    }

    /// <summary>Takes the reply to a claim. After it, no level's tip is pending.</summary>
    public void BuyVipDataBack(Json reply)
    {
        var records = Records(reply, _ => 0);
        var rewards = RewardItemData.ReadAll(reply["items"]);

        vipData.pickedRecordsData = records;
        vipData.rewardItemList = rewards;
        Changed();
    }

    /// <summary>Takes the reply to an acknowledged level without reading it, so that later levels stay pending.</summary>
    public void BuyVipDataBack2(Json reply) { }

    public void GetVipAdDataBack(Json reply)
    {
        var videos = new VipAdData
        {
            dailyAdWatchTimes = reply["dailyAdWatchTimes"].Int,
            prevAdWatchTime = reply["prevAdWatchTime"].Text,
        };
        var points = reply["currentExp"].Int;

        vipAdData = videos;
        vipData.currentExp = points;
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

    public bool IsCheckRedPoint() =>
        redBool = vipData.pickedRecordsData.Exists(record => record.expPickupStatus == ClaimState.Done);

    /// <summary>The highest level reached, or the last answer while no records are loaded.</summary>
    public int IsCheckMaxVipNum() =>
        maxVipNum =
            vipData.pickedRecordsData.FindLast(record => record.expPickupStatus != ClaimState.Open)?.level ?? maxVipNum;

    /// <summary>How much of a <see cref="VipPrivilegeId"/> the current level gives.</summary>
    public int GetVIPAddValue(int addId)
    {
        if (vipData.currentLevel <= 0 || Config.vipLevelConfig.GetInfo(vipData.currentLevel) is not { } level)
            return 0;
        return level.f_privilege.Find(privilege => privilege.id == addId)?.num ?? 0;
    }
}
