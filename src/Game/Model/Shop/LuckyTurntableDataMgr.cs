using Engine;
using Tables;

namespace Game;

/// <summary>The lucky wheel: a paid spin multiplies a reward.</summary>
public sealed class LuckyTurntableDataMgr : Model<LuckyTurntableDataMgr>
{
    /// <summary>The wheel of this event.</summary>
    public sealed class TurntableData
    {
        /// <summary>How many spins the event sells to everybody.</summary>
        public int configPickedTimes;

        /// <summary>The prize before it is multiplied.</summary>
        public int itemId,
            baseNum;

        /// <summary>How many spins were made.</summary>
        public int currentPickedTimes;

        /// <summary>The multiple on which the last spin stopped.</summary>
        public int multiple;

        /// <summary>The player's VIP level, and how many extra spins he has made with it.</summary>
        public int vipLevel,
            vipPickedTimes;

        /// <summary>The last spin's prize before it is multiplied.</summary>
        public List<RewardItemData> rewardItemList = [];

        /// <summary>When the event begins and ends, each as a <see cref="SavedDate"/>.</summary>
        public string activityStart = "",
            activityEnd = "";

        public string activityType = "0"; // the reward's item id, which picks the wheel's look
    }

    /// <summary>The wheel, as of the last reply.</summary>
    public TurntableData turntableData { get; private set; } = new();

    /// <summary>Raised after every reply with the event's data.</summary>
    public readonly Signal ActionBack = new();

    /// <summary>The last answer of <see cref="IsCheckRedPoint"/>.</summary>
    public bool redBool { get; private set; }

    /// <summary>Raised when the spins that are left may have changed.</summary>
    public readonly Signal OnRefreshRedPointAction = new();

    /// <summary>Whether the event runs now.</summary>
    public bool IsRunning => SurpriseBoxDataMgr.IsBetween(turntableData.activityStart, turntableData.activityEnd);

    /// <summary>Replaces the event's data with the server's. The last spin's result stays.</summary>
    public void GetLuckyTurntableDataBack(Json reply)
    {
        turntableData = new()
        {
            configPickedTimes = reply["configPickedTimes"].Int,
            itemId = reply["itemId"].Int,
            currentPickedTimes = reply["currentPickedTimes"].Int,
            baseNum = reply["baseNum"].Int,
            vipLevel = reply["vipLevel"].Int,
            vipPickedTimes = reply["vipPickedTimes"].Int,
            activityType = reply["itemId"].Text,
            activityStart = reply["activityStart"].DateString(),
            activityEnd = reply["activityEnd"].DateString(),
            multiple = turntableData.multiple,
            rewardItemList = turntableData.rewardItemList,
        };
        ActionBack.Raise();
        OnRefreshRedPointAction.Raise();
    }

    /// <summary>Takes a spin's result. The dialog grants the prize when the wheel has stopped.</summary>
    public void BuyLuckyTurntableBack(Json reply)
    {
        var spins = reply["currentPickedTimes"].Int;
        var multiple = reply["multiple"].Int;
        var rewards = RewardItemData.ReadAll(reply["items"]);

        turntableData.currentPickedTimes = spins;
        turntableData.multiple = multiple;
        turntableData.rewardItemList = rewards;
        OnRefreshRedPointAction.Raise();
    }

    /// <summary>Whether a spin is on offer.</summary>
    public bool IsCheckRedPoint() =>
        redBool = turntableData.currentPickedTimes <= (turntableData.vipLevel >= WheelRules.VipOfExtraSpin ? 1 : 0);
}
