using System.Globalization;

namespace Game;

/// <summary>Dates that are kept as text, in one form whatever the system's region is.</summary>
public static class SavedDate
{
    const string Form = "yyyy-MM-dd HH:mm:ss";

    /// <summary>Writes a date as "2024-01-31 18:05:00".</summary>
    public static string Write(DateTime date) => date.ToString(Form, CultureInfo.InvariantCulture);

    /// <summary>The date of a text, or null when it cannot be read.</summary>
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
            return DateTimeOffset.FromUnixTimeMilliseconds(milliseconds).ToLocalTime().DateTime;
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new FormatException($"{milliseconds} is no date");
        }
    }

    /// <summary>The number of midnights between two dates; below 0 when the clock was set back.</summary>
    public static int DaysUntil(this DateTime date, DateTime later) => (later.Date - date.Date).Days;

    /// <summary>Whether a time lies from the first date to before the second. False when a date is missing.</summary>
    public static bool IsBetween(this DateTime now, string start, string end) => Read(start) <= now && now < Read(end);
}
