using System.Globalization;

namespace Tables;

/// <summary>
/// Takes apart the lists that tables, saves and replies keep as text. The game's own Common builds on it.
/// </summary>
public class Common
{
    public static List<int> ParseCommaStringToInt(string text, char separator) =>
        ParseCommaStringToString(text, separator).ConvertAll(ToInt);

    public static List<float> ParseCommaStringToFloat(string text, char separator) =>
        ParseCommaStringToString(text, separator).ConvertAll(part => float.Parse(part, CultureInfo.InvariantCulture));

    /// <summary>Empty parts count for nothing: a stray separator does no harm.</summary>
    public static List<string> ParseCommaStringToString(string text, char separator) =>
        [.. text.Split(separator, StringSplitOptions.RemoveEmptyEntries)];

    public static List<List<int>> ParseMoreCommonString(string text, char outer, char inner) =>
        ParseCommaStringToString(text, outer).ConvertAll(part => ParseCommaStringToInt(part, inner));

    internal static int ToInt(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
