using System.Globalization;

namespace Server;

// The one time that decides what is over, due or new. Days begin at midnight of the machine's time zone.
public sealed class Clock(Func<DateTimeOffset>? source = null)
{
    public TimeSpan Offset { get; private set; }

    public DateTimeOffset Now => (source?.Invoke() ?? DateTimeOffset.UtcNow) + Offset;

    // For tests. Null returns to the real time.
    public void Set(DateTime? local)
    {
        Offset = TimeSpan.Zero;
        if (local is { } time)
            Offset = new DateTimeOffset(DateTime.SpecifyKind(time, DateTimeKind.Local)) - Now;
    }

    public static DateOnly DayOf(DateTimeOffset time) => DateOnly.FromDateTime(time.LocalDateTime);

    public static DateTimeOffset StartOf(DateOnly day) => new(day.ToDateTime(TimeOnly.MinValue, DateTimeKind.Local));

    public static bool TryRead(string text, out DateTime time) =>
        DateTime.TryParseExact(
            text,
            "yyyy-MM-dd HH:mm:ss",
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out time
        );
}

// A stretch of time with a name: whatever a feature keeps for it starts afresh when the name changes.
public sealed record Period(string Name, DateTimeOffset Start, DateTimeOffset End)
{
    static readonly DateOnly firstMonday = new(2024, 1, 1);

    public static Period Day(DateOnly today) => Of("d", today, today.AddDays(1));

    public static Period Week(DateOnly today)
    {
        var monday = today.AddDays(-((int)today.DayOfWeek + 6) % 7);
        return Of("w", monday, monday.AddDays(7));
    }

    public static Period Month(DateOnly today)
    {
        var first = today.AddDays(1 - today.Day);
        return Of("m", first, first.AddMonths(1));
    }

    // Events follow one another without a gap.
    public static Period Event(DateOnly today, int days)
    {
        var start = firstMonday.AddDays((today.DayNumber - firstMonday.DayNumber) / days * days);
        return Of("e" + days + "-", start, start.AddDays(days));
    }

    static Period Of(string kind, DateOnly start, DateOnly end) =>
        new(
            kind + start.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
            Clock.StartOf(start),
            Clock.StartOf(end)
        );
}
