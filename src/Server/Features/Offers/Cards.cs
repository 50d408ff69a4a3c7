using Protocol;
using Tables;

namespace Server;

public sealed class CardsState
{
    public Dictionary<int, DateOnly> Ends = []; // by pay id, the first day without the card
}

public sealed class CardsToday
{
    public SortedSet<int> Taken = [];
}

/// <summary>Cards that give diamonds each day and privileges while they last.</summary>
public sealed class Cards(Player player) : Feature(player), ISells
{
    const int MonthDays = 30,
        WeekDays = 7;

    CardsState State => player.Get<CardsState>();
    CardsToday Today => player.Daily<CardsToday>();

    int Days(int card) =>
        State.Ends.TryGetValue(card, out var end) ? Math.Max(0, end.DayNumber - player.Today.DayNumber) : 0;

    /// <summary>How much of a <see cref="MonthCardSkillId"/> all active cards give together.</summary>
    internal int Privilege(int id) =>
        Tables
            ._monthConfig.Rows.Where(card => Days(card.payId) > 0)
            .Sum(card => card.awardList.Where(privilege => privilege.itemId == id).Sum(privilege => privilege.number));

    public object MonthCardStatue() =>
        new
        {
            activeMonthCard1 = Days(PayId.MonthCard) > 0,
            daysMonCard1 = Days(PayId.MonthCard),
            pickTodayMonCard1 = Today.Taken.Contains(PayId.MonthCard),
            activeMonthCard2 = Days(PayId.HighMonthCard) > 0,
            daysMonCard2 = Days(PayId.HighMonthCard),
            pickTodayMonCard2 = Today.Taken.Contains(PayId.HighMonthCard),
            activeWeekCard = Days(PayId.WeekCard) > 0,
            daysWeekCard = Days(PayId.WeekCard),
        };

    public object GetMothlyCardAward(int mothType)
    {
        var card = Known(Tables._monthConfig.GetInfo(mothType));
        Require(card.payId is PayId.MonthCard or PayId.HighMonthCard && Days(card.payId) > 0, ServerError.WrongState);
        Require(Today.Taken.Add(card.payId), ServerError.NothingToDo);
        return new { items = Bag.Gain(Item.Diamonds, card.diamondAward) };
    }

    Offer? ISells.Offer(int payId)
    {
        if (payId is not (PayId.MonthCard or PayId.HighMonthCard or PayId.WeekCard))
            return null;
        var isActive = Days(payId) > 0 || payId == PayId.WeekCard && Days(PayId.HighMonthCard) > 0;
        return new Offer(
            IdNum.Of(Known(Tables._payConfig.GetInfo(payId)).awardList),
            isActive ? ServerError.Limit : 0,
            Paid: () =>
            {
                Extend(payId, payId == PayId.WeekCard ? WeekDays : MonthDays);
                if (payId == PayId.HighMonthCard && Days(PayId.WeekCard) > 0)
                    Extend(PayId.WeekCard, MonthDays);
                Today.Taken.Remove(payId);
            }
        );
    }

    void Extend(int card, int days) => State.Ends[card] = player.Today.AddDays(Days(card) + days);
}
