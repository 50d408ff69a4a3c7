using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Small helpers for the whole game: numbers and times as text, and angles on the ground.</summary>
public sealed class Common : Tables.Common
{
    /// <summary>A number in short: 9999, 12.3k, 2.3m.</summary>
    public static string ConvertIntToString(int number) => NumberText.Short(number);

    /// <summary>Writes a date in the form that the save and analytics use.</summary>
    public static string TimeFormatConversion(DateTime time) => SavedDate.Write(time);

    public static string TimeFormatConversion(int seconds) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{seconds / 86400:D2}天 {seconds / 3600 % 24:D2}:{seconds / 60 % 60:D2}:{seconds % 60:D2}"
        );

    public static string GetIndexString(int number) => number.ToString("D3", CultureInfo.InvariantCulture);

    /// <summary>The present time in Unix milliseconds.</summary>
    public static string GetMilliTimeStamp() =>
        World.Current.Clock.Device().ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);

    /// <summary>The seconds that a model's clip takes; 0 without the model or the clip.</summary>
    public static float GetClipLength(Figure? animator, string clipName)
    {
        var models = LookBook.Shared.Models;
        if (animator == null || !models.Has(animator.Name))
            return 0;
        return models.Get(animator.Name).Clips.FirstOrDefault(clip => clip.Name == clipName)?.Length ?? 0;
    }

    /// <summary>The time from the first stamp to the second, both in Unix milliseconds.</summary>
    public static TimeSpan GetTwoTimeSpan(string first, string second) =>
        TimeSpan.FromMilliseconds(
            long.Parse(second, CultureInfo.InvariantCulture) - long.Parse(first, CultureInfo.InvariantCulture)
        );

    /// <summary>
    /// Degrees about the vertical, clockwise from above; 0 for a vector without a direction on the ground.
    /// </summary>
    public static float AngleBetweenTwoPos(Vector3 from, Vector3 to) => from.AngleTo(to);

    public static float AngleWithVector(Vector3 way) => AngleBetweenTwoPos(Vector3.UnitZ, way);

    /// <summary>The device's language as two letters, such as "en".</summary>
    public static string GetLanguage() => Device.Instance.Language;

    /// <summary>The device's region as two letters, such as "US".</summary>
    public static string GetCountry() => Device.Instance.Region;
}
