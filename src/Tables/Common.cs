using System.Globalization;

namespace Tables;

/// <summary>
/// Takes apart the lists that tables, saves and replies keep as text. The game's own Common builds on it.
/// </summary>
public class Common
{
    /// <summary>The whole numbers of a list such as "1,2,3".</summary>
    public static List<int> ParseCommaStringToInt(string text, char separator) =>
        ParseCommaStringToString(text, separator).ConvertAll(ToInt);

    /// <summary>The numbers of a list such as "0.5,2".</summary>
    public static List<float> ParseCommaStringToFloat(string text, char separator) =>
        ParseCommaStringToString(text, separator).ConvertAll(part => float.Parse(part, CultureInfo.InvariantCulture));

    /// <summary>The parts of a list. Empty parts are left out, so a stray separator does no harm.</summary>
    public static List<string> ParseCommaStringToString(string text, char separator) =>
        [.. text.Split(separator, StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>The lists of a list of lists such as "1,2/3,4".</summary>
    public static List<List<int>> ParseMoreCommonString(string text, char outer, char inner) =>
        ParseCommaStringToString(text, outer).ConvertAll(part => ParseCommaStringToInt(part, inner));

    /// <summary>Parses a whole number, whatever the player's language.</summary>
    internal static int ToInt(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
