using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Texts of numbers and times, and angles on the ground, as all rooms of the game want them.
public sealed class Common : Tables.Common
{
    // 9999, 12.3k, 2.3m.
    public static string ConvertIntToString(int number) => NumberText.Short(number);

    public static string TimeFormatConversion(DateTime time) => SavedDate.Write(time);

    public static string TimeFormatConversion(int seconds) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{seconds / 86400:D2}天 {seconds / 3600 % 24:D2}:{seconds / 60 % 60:D2}:{seconds % 60:D2}"
        );

    public static string GetIndexString(int number) => number.ToString("D3", CultureInfo.InvariantCulture);

    // From the first stamp to the second, both in Unix milliseconds.
    public static TimeSpan GetTwoTimeSpan(string first, string second) =>
        TimeSpan.FromMilliseconds(
            long.Parse(second, CultureInfo.InvariantCulture) - long.Parse(first, CultureInfo.InvariantCulture)
        );

    // Degrees about the vertical, clockwise from above; 0 for a vector without a direction on the ground.
    public static float AngleBetweenTwoPos(Vector3 from, Vector3 to) => from.AngleTo(to);

    public static float AngleWithVector(Vector3 way) => AngleBetweenTwoPos(Vector3.UnitZ, way);

    public static string GetLanguage() => Device.Instance.Language;

    public static string GetCountry() => Device.Instance.Region;
}
