using Engine;
using Protocol;
using Tables;

namespace Game;

// The reward for the first purchase, and the packs that pay a new player for some days.
public partial class ShopDataMgr
{
    /// <summary>How far one of the new player's packs has paid out.</summary>
    public sealed class NewRoleGiftRecord
    {
        public int payId;
        public bool isBuy;
        public int days; // how many of its days are claimed
        public int logInDays; // login days since the purchase
    }

    const int DaysOfReward = 3;

    int firstRechargeState;

    /// <summary>The <see cref="ClaimState"/> of the first gift. It is done with the first payment.</summary>
    public int GetFirstRechargeState => firstRechargeState;

    public Dictionary<int, NewRoleGiftRecord> nrgrDic { get; private set; } = [];

    /// <summary>Raised when the packs were loaded, one was bought or a day claimed.</summary>
    public readonly Signal OnNewRoleGiftRefreshAction = new();

    /// <summary>Whether the account has never bought anything for money.</summary>
    public bool HasNeverPaid => firstRechargeState == ClaimState.Open;

    /// <summary>Whether the first gift has been claimed.</summary>
    public bool IsFirstRechargeTaken => firstRechargeState == ClaimState.Claimed;

    /// <summary>Takes the first gift's <see cref="ClaimState"/> from the sign-in.</summary>
    public void LoadingFirstRechargeData(int state)
    {
        firstRechargeState = state;
        Save.isBuyFirstGift = !HasNeverPaid;
        Analytics.SetSuperProperties();
        Report("current_firstgift", state);
        RefreshRedPoints();
    }

    /// <summary>Marks the reward for the first purchase as taken.</summary>
    public void GetFirstRechargeReward()
    {
        if (firstRechargeState != ClaimState.Done)
            return;
        firstRechargeState = ClaimState.Claimed;
        RefreshRedPoints();
    }

    /// <summary>Replaces both packs with the server's.</summary>
    public void LoadingNewRoleGiftData(Json reply)
    {
        nrgrDic = reply
            .As<GetNewRoleDaysGiftDataReply>()
            .ToDictionary(
                pack => pack.Key,
                pack => new NewRoleGiftRecord
                {
                    payId = pack.Key,
                    isBuy = pack.Value.buy == 1,
                    days = pack.Value.days,
                    logInDays = pack.Value.totalDays,
                }
            );
        AreNewRoleGiftsKnown = true;
        OnNewRoleGiftRefreshAction.Raise();
        RefreshRedPoints();
    }

    /// <summary>Whether the server has said which packs are bought. None is sold before that.</summary>
    public bool AreNewRoleGiftsKnown { get; private set; }

    /// <summary>The pack's record. A missing one is made.</summary>
    public NewRoleGiftRecord GetNewRoleGiftRecord(int payId)
    {
        if (!nrgrDic.TryGetValue(payId, out var pack))
            nrgrDic.Add(payId, pack = new() { payId = payId });
        return pack;
    }

    /// <summary>The packs never ask for attention: neither their tabs nor their button get a red point.</summary>
    public bool CheckNewDaysGiftRedPoint(int payId = 0) => false;

    /// <summary>Whether that pack is bought.</summary>
    public bool CheckNewGiftBuy(int payId) => nrgrDic.GetValueOrDefault(payId) is { isBuy: true };

    /// <summary>The <see cref="ClaimState"/> of a pack's day. The days are claimed in their order.</summary>
    public int CheckRoleGiftDayRewardState(int payId, int day)
    {
        if (!CheckNewGiftBuy(payId))
            return ClaimState.Open;
        var pack = nrgrDic[payId];
        if (pack.days >= day)
            return ClaimState.Claimed;
        return day == pack.days + 1 && pack.logInDays >= day ? ClaimState.Done : ClaimState.Open;
    }

    /// <summary>Books a bought pack. Its first day can be claimed at once.</summary>
    public void BuyNewRoleGift(int payId)
    {
        var pack = GetNewRoleGiftRecord(payId);
        if (pack.isBuy)
            Log.Info($"bought twice: {payId}");
        else
        {
            pack.isBuy = true;
            pack.days = 0;
            pack.logInDays = 1;
            OnNewRoleGiftRefreshAction.Raise();
        }
        RefreshRedPoints();
    }

    /// <summary>Marks a day's reward as taken.</summary>
    public void GetNewRoleGiftDaysReward(int payId, int day)
    {
        if (CheckRoleGiftDayRewardState(payId, day) == ClaimState.Done)
        {
            nrgrDic[payId].days++;
            OnNewRoleGiftRefreshAction.Raise();
        }
        RefreshRedPoints();
    }

    /// <summary>When the new player's packs go off sale.</summary>
    public DateTime NewRoleGiftEnd => Account.GetRegisterDateTime.AddHours(Settings.DaysGiftDuration);

    /// <summary>Whether the packs can still be bought.</summary>
    public bool IsNewRoleGiftOnSale => Now < NewRoleGiftEnd;

    /// <summary>
    /// Whether the packs have an entry: while they are on sale, and for a buyer while a day's reward waits.
    /// </summary>
    public bool CheckNewDaysGiftEnter() =>
        IsNewRoleGiftOnSale
        || FixedPayIds.NewPlayerPacks.Any(payId =>
            nrgrDic.GetValueOrDefault(payId) is { isBuy: true, days: < DaysOfReward } pack && pack.days < pack.logInDays
        );
}
