using Protocol;
using Tables;

namespace Server;

/// <summary>How long the player's cards last.</summary>
public sealed class CardsState
{
    public Dictionary<int, DateOnly> Ends = []; // by pay id, the first day without the card
}

/// <summary>The cards whose diamonds were taken today, by pay id.</summary>
public sealed class CardsToday
{
    public SortedSet<int> Taken = [];
}

/// <summary>Cards that give diamonds each day and privileges while they last.</summary>
public sealed class Cards(Player player) : Feature(player), ISells
{
    CardsState State => player.Get<CardsState>();
    CardsToday Today => player.Daily<CardsToday>();

    int Days(int card) =>
        State.Ends.TryGetValue(card, out var end) ? Math.Max(0, end.DayNumber - player.Today.DayNumber) : 0;

    // The high card includes the week card.
    bool IsActive(int card) => Days(card) > 0 || card == FixedPayIds.WeekCard && Days(FixedPayIds.HighMonthCard) > 0;

    /// <summary>How much of a <see cref="MonthCardSkillId"/> all active cards give together.</summary>
    internal int Privilege(int id) =>
        Tables
            ._monthConfig.Rows.Where(card => IsActive(card.payId))
            .Sum(card => card.awardList.Where(privilege => privilege.itemId == id).Sum(privilege => privilege.number));

    public MonthCardStatueReply MonthCardStatue() =>
        new(
            activeMonthCard1: Days(FixedPayIds.MonthCard) > 0,
            daysMonCard1: Days(FixedPayIds.MonthCard),
            pickTodayMonCard1: Today.Taken.Contains(FixedPayIds.MonthCard),
            activeMonthCard2: Days(FixedPayIds.HighMonthCard) > 0,
            daysMonCard2: Days(FixedPayIds.HighMonthCard),
            pickTodayMonCard2: Today.Taken.Contains(FixedPayIds.HighMonthCard),
            activeWeekCard: Days(FixedPayIds.WeekCard) > 0,
            daysWeekCard: Days(FixedPayIds.WeekCard)
        );

    public ItemsReply GetMothlyCardAward(int mothType)
    {
        var card = Known(Tables._monthConfig.GetInfo(mothType));
        Require(
            card.payId is FixedPayIds.MonthCard or FixedPayIds.HighMonthCard && Days(card.payId) > 0,
            ServerError.WrongState
        );
        Require(Today.Taken.Add(card.payId), ServerError.NothingToDo);
        return new(Bag.Gain(Item.Diamonds, card.diamondAward));
    }

    Offer? ISells.Offer(int payId)
    {
        if (payId is not (FixedPayIds.MonthCard or FixedPayIds.HighMonthCard or FixedPayIds.WeekCard))
            return null;
        return new Offer(
            AwardsOf(payId),
            SoldOutIf(IsActive(payId)),
            Paid: () =>
            {
                Extend(payId, payId == FixedPayIds.WeekCard ? CardDays.Week : CardDays.Month);
                if (payId == FixedPayIds.HighMonthCard && Days(FixedPayIds.WeekCard) > 0)
                    Extend(FixedPayIds.WeekCard, CardDays.Month);
                Today.Taken.Remove(payId);
            }
        );
    }

    void Extend(int card, int days) => State.Ends[card] = player.Today.AddDays(Days(card) + days);
}
