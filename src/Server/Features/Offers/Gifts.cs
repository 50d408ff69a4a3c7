using Protocol;
using Tables;

namespace Server;

/// <summary>The gifts of one page that were taken in its period.</summary>
public class GiftsTaken
{
    public SortedSet<int> Taken = [];
}

/// <summary>Today's gifts.</summary>
public sealed class GiftsOfDay : GiftsTaken;

/// <summary>This week's gifts.</summary>
public sealed class GiftsOfWeek : GiftsTaken;

/// <summary>This month's gifts, and its days with a purchase.</summary>
public sealed class GiftsOfMonth : GiftsTaken
{
    public int Days; // on which a gift was bought
    public DateOnly Last;
    public SortedSet<int> Rewards = []; // taken for these days
}

/// <summary>How many days of the first gift were claimed, and the date of the last.</summary>
public sealed class FirstGiftState
{
    public int Days;
    public DateOnly Last;
}

/// <summary>Whether today's piggy bank is sold.</summary>
public sealed class PiggyBankToday
{
    public bool IsSold;
}

/// <summary>Gifts of the day, week and month, and what a first purchase brings.</summary>
public sealed class Gifts(Player player) : Feature(player), ISells
{
    GiftsOfMonth Month => player.Get<GiftsOfMonth>(player.Events.Month);

    (GiftsTaken State, Period Period) Page(int page) =>
        page switch
        {
            NormalGiftPageId.Daily => (player.Get<GiftsOfDay>(player.Events.Day), player.Events.Day),
            NormalGiftPageId.Weekly => (player.Get<GiftsOfWeek>(player.Events.Week), player.Events.Week),
            _ => (Month, player.Events.Month),
        };

    public NormalDailyGiftDataReply NormalDailyGiftData()
    {
        return new(
            Month.Days,
            [.. Month.Rewards],
            day: Show(NormalGiftPageId.Daily),
            week: Show(NormalGiftPageId.Weekly),
            month: Show(NormalGiftPageId.Monthly)
        );

        GiftPage Show(int page)
        {
            var (state, period) = Page(page);
            return new(player.Seconds(period.End), [.. state.Taken]);
        }
    }

    public ItemsReply GetDailyGiftPayAward(int dayNum)
    {
        var place = Array.IndexOf(GiftRules.RewardDays, dayNum);
        Require(place >= 0 && place < Common.giftReward.Count, ServerError.NoSuchId);
        Require(Month.Days >= dayNum, ServerError.WrongState);
        Require(Month.Rewards.Add(dayNum), ServerError.NothingToDo);
        return new(Bag.Gain([Common.giftReward[place]]));
    }

    public ItemsReply BuyNormalGiftByVedioOrFree(int fIndex)
    {
        var gift = Known(Tables._giftConfig.GetInfo(fIndex));
        Require(gift.payType != GiftPayType.Money, ServerError.WrongState);
        Require(Page(gift.pageId).State.Taken.Add(gift.id), ServerError.NothingToDo);
        if (gift.payType == GiftPayType.Video)
            Progress.Count(TaskKind.Videos);
        return new(Bag.Gain(Contents(gift)));
    }

    List<IdNum> Contents(GiftInfo gift) =>
        gift.Awards(Known(Tables._offlineConfig.GetInfo(player.Get<StagesState>().MaxStage)).goldEarn).ToItems();

    Offer? ISells.Offer(int payId)
    {
        if (Tables._giftConfig.GetInfo(payId) is { payType: GiftPayType.Money } gift)
            return new Offer(
                Contents(gift),
                SoldOutIf(Page(gift.pageId).State.Taken.Contains(payId)),
                Paid: () => Buy(gift),
                GiftDays: () => Month.Days
            );

        if (Tables._piggyBankConfig.Rows.Find(row => row.id == payId) is { } bank)
        {
            var today = player.Daily<PiggyBankToday>();
            return new Offer(
                [new(Item.Diamonds, bank.targetValue)],
                SoldOutIf(today.IsSold),
                Paid: () => today.IsSold = true
            );
        }

        return Tables._timeGiftConfig.GetInfo(payId) is { } soon ? new Offer(soon.awardList.ToItems()) : null;
    }

    void Buy(GiftInfo gift)
    {
        Page(gift.pageId).State.Taken.Add(gift.id);
        if (Month.Last == player.Today)
            return;
        Month.Last = player.Today;
        Month.Days++;
    }

    public ItemsReply GetFirstRechargeReward()
    {
        var state = player.Get<FirstRecharge>();
        Require(state.State != ClaimState.Open, ServerError.WrongState);
        Require(state.State == ClaimState.Done, ServerError.NothingToDo);
        state.State = ClaimState.Claimed;
        return new(Bag.Gain(Common.FristGift));
    }

    public ItemsReply GetFirstBuyGift(int index)
    {
        var state = player.Get<FirstGiftState>();
        var gift = Known(Tables._firstGiftConfig.GetInfo(index));
        Require(
            player.Get<FirstRecharge>().State != ClaimState.Open && index <= state.Days + 1,
            ServerError.WrongState
        );
        Require(index == state.Days + 1 && state.Last < player.Today, ServerError.NothingToDo);
        state.Days = index;
        state.Last = player.Today;
        return new(Bag.Gain(gift.awardList));
    }
}
