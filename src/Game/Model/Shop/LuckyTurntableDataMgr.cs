using Engine;
using Protocol;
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
        var wheel = reply.As<GetLuckyTurntableDataReply>();
        turntableData = new()
        {
            configPickedTimes = wheel.configPickedTimes,
            itemId = wheel.itemId,
            currentPickedTimes = wheel.currentPickedTimes,
            baseNum = wheel.baseNum,
            vipLevel = wheel.vipLevel,
            vipPickedTimes = wheel.vipPickedTimes,
            activityType = wheel.itemId.ToString(),
            activityStart = wheel.activityStart.DateText(),
            activityEnd = wheel.activityEnd.DateText(),
            multiple = turntableData.multiple,
            rewardItemList = turntableData.rewardItemList,
        };
        ActionBack.Raise();
        OnRefreshRedPointAction.Raise();
    }

    /// <summary>Takes a spin's result. The dialog grants the prize when the wheel has stopped.</summary>
    public void BuyLuckyTurntableBack(Json reply)
    {
        var spin = reply.As<BuyLuckyTurntableReply>();
        turntableData.currentPickedTimes = spin.currentPickedTimes;
        turntableData.multiple = spin.multiple;
        turntableData.rewardItemList = RewardItemData.ReadAll(spin.items);
        OnRefreshRedPointAction.Raise();
    }

    /// <summary>Whether a spin is on offer.</summary>
    public bool IsCheckRedPoint() =>
        redBool = turntableData.currentPickedTimes <= (turntableData.vipLevel >= WheelRules.VipOfExtraSpin ? 1 : 0);
}
