namespace Protocol;

/// <summary>
/// Answers <see cref="ServerCommand.MonthCardStatue"/>. Of each card it tells whether it is active, the days that it has
/// left and, where it gives diamonds each day, whether today's are taken. Card 2 is the high one.
/// </summary>
public sealed record MonthCardStatueReply(
    bool activeMonthCard1,
    int daysMonCard1,
    bool pickTodayMonCard1,
    bool activeMonthCard2,
    int daysMonCard2,
    bool pickTodayMonCard2,
    bool activeWeekCard,
    int daysWeekCard
);
