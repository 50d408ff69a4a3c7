using System.Globalization;
using Engine;

namespace Game;

// Dates that are kept as text, in one form whatever the system's region is.
public static class SavedDate
{
    const string Form = "yyyy-MM-dd HH:mm:ss";

    public static string Write(DateTime date) => date.ToString(Form, CultureInfo.InvariantCulture);

    // An unreadable date counts as none.
    public static DateTime? Read(string? text) =>
        DateTime.TryParseExact(text, Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : null;

    /// <summary>Unix milliseconds as a time of the device's own zone.</summary>
    /// <exception cref="FormatException">The number lies beyond the range of dates.</exception>
    public static DateTime Local(long milliseconds)
    {
        try
        {
            return DateTimeOffset
                .FromUnixTimeMilliseconds(milliseconds)
                .ToOffset(World.Current.Clock.Device().Offset)
                .DateTime;
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new FormatException($"{milliseconds} is no date");
        }
    }

    // Midnights between two dates; below 0 when the clock was set back.
    public static int DaysUntil(this DateTime date, DateTime later) => (later.Date - date.Date).Days;

    // From the first date to before the second. A date that is missing is no event.
    public static bool IsBetween(this DateTime now, string start, string end) => Read(start) <= now && now < Read(end);
}
