namespace Server;

// When things begin and end for this player. Events of the calendar repeat without a gap.
public sealed class Events(Player player)
{
    public Period Day => Period.Day(player.Today);
    public Period Week => Period.Week(player.Today);
    public Period Month => Period.Month(player.Today);

    public Period Pass => Period.Event(player.Today, 30);
    public Period Activity => Period.Event(player.Today, 14);
    public Period SurpriseBox => Period.Event(player.Today, 14);
    public Period TicketRaffle => Period.Event(player.Today, 14);
    public Period Wheel => Period.Event(player.Today, 7);
    public Period Leaderboard => Period.Event(player.Today, 7);
    public Period StarChest => Period.Event(player.Today, 7);
    public Period GoldEgg => Period.Event(player.Today, 7);

    // The first seven days of an account, from midnight to midnight; never again.
    public Period SevenDays
    {
        get
        {
            var first = Clock.DayOf(player.Get<RoleState>().Registered);
            return new Period("seven", Clock.StartOf(first), Clock.StartOf(first.AddDays(7)));
        }
    }

    public bool IsRunning(Period period) => player.Now < period.End;

    // Those with tasks.
    public IEnumerable<Period> Counted
    {
        get
        {
            yield return Day;
            yield return Activity; // the ticket raffle has the same dates
            if (IsRunning(SevenDays))
                yield return SevenDays;
        }
    }
}
