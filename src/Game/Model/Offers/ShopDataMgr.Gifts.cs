using Engine;
using Protocol;
using Tables;

namespace Game;

// The gifts of the day, the week and the month, and the rewards for days with a purchase.
public partial class ShopDataMgr
{
    /// <summary>One page of gifts: those of the day, the week or the month.</summary>
    public sealed class NormalGiftRecord(GiftPage page)
    {
        public List<int> usedIdList = page.id; // taken in this period
        public int cd = page.offsetSeconds; // seconds to its end, as received
        readonly DateTime received = Now;

        public int SecondsLeft => Replies.LeftOf(cd, received);
    }

    // What a page shows as its time left when a gift is booked on it before it has been loaded.
    const int SecondsOfUnloadedPage = 34 * 3600 + 17 * 60 + 36;

    int giftRechargeDays; // days with a purchase here

    /// <summary>On how many days of this month a gift was bought.</summary>
    public int GetGiftRechargeDays() => giftRechargeDays;

    public List<int> usedRechargeAwardList { get; private set; } = []; // the day counts whose reward was taken
    public Dictionary<int, NormalGiftRecord> giftRecordDic { get; private set; } = []; // by NormalGiftPageId

    /// <summary>Raised when the pages were loaded, or a gift or a reward for days was taken.</summary>
    public readonly Signal OnNormalGiftRefreshAction = new();

    /// <summary>Replaces the three pages and the days with the server's.</summary>
    public void LoadingNormalGiftData(Json reply)
    {
        var gifts = reply.As<NormalDailyGiftDataReply>();
        giftRechargeDays = gifts.dayNum;
        usedRechargeAwardList = gifts.dayReward;
        giftRecordDic = new()
        {
            [NormalGiftPageId.Daily] = new(gifts.day),
            [NormalGiftPageId.Weekly] = new(gifts.week),
            [NormalGiftPageId.Monthly] = new(gifts.month),
        };
        OnNormalGiftRefreshAction.Raise();
    }

    public void SetGiftRechargeDays(int day) => giftRechargeDays = day;

    /// <summary>Takes the count from the delivery of a paid gift.</summary>
    public void SetGiftRechargeDays(Json delivery) => SetGiftRechargeDays(delivery["buyDayGiftCount"].Int);

    /// <summary>Seconds from now until the page begins anew.</summary>
    public int GetGiftCdTime(int pageId) => giftRecordDic.GetValueOrDefault(pageId)?.SecondsLeft ?? 0;

    /// <summary>Whether the reward for so many days with a purchase has been taken.</summary>
    public bool IsCheckRechargeAward(int dayNum) => usedRechargeAwardList.Contains(dayNum);

    /// <summary>Marks the reward for so many days as taken.</summary>
    public void RecordRechargeAward(int dayNum)
    {
        if (IsCheckRechargeAward(dayNum))
            return;
        usedRechargeAwardList.Add(dayNum);
        RefreshRedPoints();
        OnNormalGiftRefreshAction.Raise();
    }

    /// <summary>Whether a gift on the page of that <see cref="NormalGiftPageId"/> was taken in this period.</summary>
    public bool IsCheckGiftBuy(int keyId, int giftId) =>
        giftRecordDic.GetValueOrDefault(keyId)?.usedIdList.Contains(giftId) ?? false;

    /// <summary>
    /// Whether a gift for a video waits on that page. A page that has not been loaded counts as having one.
    /// </summary>
    public bool IsCheckNormalGiftVideo(int keyId) =>
        !giftRecordDic.ContainsKey(keyId)
        || n_GiftConfig
            .GetInfoList(Enums.GiftType.Permanent, keyId)
            .Exists(gift => gift.payType == GiftPayType.Video && !IsCheckGiftBuy(keyId, gift.id));

    /// <summary>Books a gift that was taken, however it was paid for.</summary>
    public void GiftBuySuccess(int pageId, int giftId)
    {
        if (!giftRecordDic.TryGetValue(pageId, out var page))
            giftRecordDic.Add(pageId, page = new(new(SecondsOfUnloadedPage, [])));
        if (!page.usedIdList.Contains(giftId))
            page.usedIdList.Add(giftId);
        Save.buyNormalGiftTimes++;
        Save.SaveData();
        Report("total_gift_num", Save.buyNormalGiftTimes);
        RefreshRedPoints();
        OnNormalGiftRefreshAction.Raise();
    }

    public bool IsCheckAccumulateBuyReward() =>
        GiftRules.RewardDays.Any(day => day <= giftRechargeDays && !IsCheckRechargeAward(day));

    /// <summary>Whether a gift for a video or a reward for days waits.</summary>
    public bool CheckNormalGiftRedPoint() =>
        IsCheckAccumulateBuyReward()
        || IsCheckNormalGiftVideo(NormalGiftPageId.Daily)
        || IsCheckNormalGiftVideo(NormalGiftPageId.Weekly)
        || IsCheckNormalGiftVideo(NormalGiftPageId.Monthly);
}
