using Engine;
using Tables;

namespace Game;

/// <summary>The lucky wheel: a paid spin multiplies a reward.</summary>
public sealed class LuckyTurntableDataMgr : Model<LuckyTurntableDataMgr>
{
    public sealed class TurntableData
    {
        public int configPickedTimes; // spins that the event allows
        public int itemId,
            baseNum; // the reward before it is multiplied
        public int currentPickedTimes; // spins made
        public int multiple; // of the last one
        public int vipLevel,
            vipPickedTimes;
        public List<RewardItemData> rewardItemList = [];
        public string activityStart = "",
            activityEnd = "";
        public string activityType = "0"; // the reward's item id, which picks the wheel's look
    }

    public TurntableData turntableData { get; private set; } = new();

    public readonly Signal ActionBack = new(); // after every reply with the event's data

    /// <summary>The last answer of <see cref="IsCheckRedPoint"/>.</summary>
    public bool redBool { get; private set; }

    public readonly Signal OnRefreshRedPointAction = new();

    public bool IsRunning => SurpriseBoxDataMgr.IsBetween(turntableData.activityStart, turntableData.activityEnd);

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
