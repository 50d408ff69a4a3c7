namespace Server;

/// <summary>When things begin and end for this player. Events of the calendar repeat without a gap.</summary>
public sealed class Events(Player player)
{
    Clock Clock => player.Clock;

    /// <summary>Today.</summary>
    public Period Day => Clock.Day(player.Today);

    /// <summary>This week, from Monday on.</summary>
    public Period Week => Clock.Week(player.Today);

    /// <summary>This calendar month.</summary>
    public Period Month => Clock.Month(player.Today);

    /// <summary>The running season of the pass.</summary>
    public Period Pass => Clock.Event(player.Today, 30);

    /// <summary>The running event with tokens.</summary>
    public Period Activity => ActivityOn(player.Today);

    /// <summary>The running event of the surprise box.</summary>
    public Period SurpriseBox => Clock.Event(player.Today, 14);

    /// <summary>The running ticket raffle.</summary>
    public Period TicketRaffle => Clock.Event(player.Today, 14);

    /// <summary>The running week of the lucky wheel.</summary>
    public Period Wheel => Clock.Event(player.Today, 7);

    /// <summary>The running week of the ranking.</summary>
    public Period Leaderboard => Clock.Event(player.Today, 7);

    /// <summary>The running week of the star chest.</summary>
    public Period StarChest => Clock.Event(player.Today, 7);

    /// <summary>The running week of the golden egg.</summary>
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

    /// <summary>The event with tokens that ran on that day.</summary>
    public Period ActivityOn(DateOnly day) => Clock.Event(day, 14);

    /// <summary>Whether a period has not ended yet.</summary>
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
