namespace Server;

/// <summary>When things begin and end for this player. Events of the calendar repeat without a gap.</summary>
public sealed class Events(Player player)
{
    Clock Clock => player.Clock;

    public Period Day => Clock.Day(player.Today);
    public Period Week => Clock.Week(player.Today);
    public Period Month => Clock.Month(player.Today);

    public Period Pass => Clock.Event(player.Today, 30);
    public Period Activity => ActivityOn(player.Today);
    public Period SurpriseBox => Clock.Event(player.Today, 14);
    public Period TicketRaffle => Clock.Event(player.Today, 14);
    public Period Wheel => Clock.Event(player.Today, 7);
    public Period Leaderboard => Clock.Event(player.Today, 7);
    public Period StarChest => Clock.Event(player.Today, 7);
    public Period GoldEgg => Clock.Event(player.Today, 7);

    /// <summary>The first seven days of an account, from midnight to midnight; never again.</summary>
    public Period SevenDays
    {
        get
        {
            var first = Clock.DayOf(player.Get<RoleState>().Registered);
            return new Period("seven", Clock.StartOf(first), Clock.StartOf(first.AddDays(7)));
        }
    }

    public Period ActivityOn(DateOnly day) => Clock.Event(day, 14);

    public bool IsRunning(Period period) => player.Now < period.End;

    /// <summary>The running periods that have tasks, and so count what the player does.</summary>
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
