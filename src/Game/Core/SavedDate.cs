using System.Globalization;

namespace Game;

// Dates that are kept as text, in one form whatever the system's region is.
public static class SavedDate
{
    const string Form = "yyyy-MM-dd HH:mm:ss";

    public static string Write(DateTime date) => date.ToString(Form, CultureInfo.InvariantCulture);

    // An unreadable date counts as none.
    public static DateTime? Read(string? text) =>
        DateTime.TryParseExact(text, Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
}
