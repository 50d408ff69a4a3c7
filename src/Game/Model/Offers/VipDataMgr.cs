using Engine;
using Tables;

namespace Game;

// The VIP level, what it adds to other features, and its rewards.
public sealed class VipDataMgr : Model<VipDataMgr>
{
    public sealed class VipData
    {
        public bool activated;
        public int currentLevel = -1; // until the first reply
        public int currentExp;
        public List<PickedRecordsData> pickedRecordsData = [];
        public List<PropItem> rewardItemList = []; // of the last claim
    }

    // One for each level.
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

    /// <summary>What the claim command is sent with to say that the player was told of a level.</summary>
    public const int TipSeen = 2;

    public VipData vipData { get; private set; } = new();
    public VipAdData vipAdData { get; private set; } = new();
    int maxVipNum;

    public Action? ActionBack1; // after every reply with all VIP data
    public readonly Signal OnRefreshRedPointAction = new();
    public readonly Signal OnRefreshMaxVipNumAction = new();

    public void GetVipDataBack(Json reply)
    {
        (vipData, vipAdData) = (
            new()
            {
                activated = reply["activated"].Bool,
                currentLevel = reply["currentLevel"].Int,
                currentExp = reply["currentExp"].Int,
                pickedRecordsData = Records(reply, entry => entry["vipUpLvTip"].Int),
            },
            new()
            {
                dailyAdWatchTimes = reply["dailyAdWatchTimes"].Int,
                prevAdWatchTime = reply["prevAdWatchTime"].Text,
            }
        );
        ActionBack1?.Invoke();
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

    // A claim. The player has been told of all levels then.
    public void BuyVipDataBack(Json reply)
    {
        (vipData.pickedRecordsData, vipData.rewardItemList) = (Records(reply, _ => 0), reply["items"].Items());
        Changed();
    }

    /// <summary>Takes the reply to an acknowledged level without reading it, so that later levels stay pending.</summary>
    public void BuyVipDataBack2(Json reply) { }

    public void GetVipAdDataBack(Json reply) =>
        (vipAdData, vipData.currentExp) = (
            new()
            {
                dailyAdWatchTimes = reply["dailyAdWatchTimes"].Int,
                prevAdWatchTime = reply["prevAdWatchTime"].Text,
            },
            reply["currentExp"].Int
        );

    // Shows the next level that the player was not told of.
    public void RefreshUpTip(Component host)
    {
        if (vipData.pickedRecordsData.Find(record => record.vipUpLvTip == 1) is not { } reached)
            return;
        Send.BuyVipData(host, reached.level, TipSeen, BuyVipDataBack);
        Notices.Instance.ShowVipLevel.Raise(reached.level);
    }

    public bool IsCheckRedPoint() =>
        vipData.pickedRecordsData.Exists(record => record.expPickupStatus == ClaimState.Done);

    // The highest level reached, as long as nothing newer is known.
    public int IsCheckMaxVipNum() =>
        maxVipNum =
            vipData.pickedRecordsData.FindLast(record => record.expPickupStatus != ClaimState.Open)?.level ?? maxVipNum;

    /// <summary>How much of a <see cref="VipPrivilegeId"/> the current level gives.</summary>
    public int GetVIPAddValue(int addId) =>
        vipData.currentLevel <= 0
            ? 0
            : Config
                .vipLevelConfig.GetInfo(vipData.currentLevel)
                ?.f_privilege.Find(privilege => privilege.id == addId)
                ?.num
                ?? 0;
}
