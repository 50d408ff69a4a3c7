using System.Globalization;

namespace Engine;

/// <summary>Numbers as the player reads them, the same on every system.</summary>
public static class NumberText
{
    /// <summary>The culture in which numbers are written, whatever the system's is.</summary>
    public static CultureInfo Plain => CultureInfo.InvariantCulture;

    /// <summary>
    /// "9999", "12.3k", "2.3m", "2.1b", written into a buffer: damage numbers need hundreds a second.
    /// </summary>
    public static int Short(Span<char> text, int number)
    {
        long size = Math.Abs((long)number);
        if (size < 10_000)
        {
            number.TryFormat(text, out int digits, provider: Plain);
            return digits;
        }
        var (unit, sign) = size switch
        {
            < 1_000_000 => (1e3f, 'k'),
            < 1_000_000_000 => (1e6f, 'm'),
            _ => (1e9f, 'b'),
        };
        (number / unit).TryFormat(text, out int length, "N1", Plain);
        text[length] = sign;
        return length + 1;
    }

    /// <summary>A number as a short text: "9999", "12.3k", "2.3m".</summary>
    public static string Short(int number)
    {
        Span<char> text = stackalloc char[16];
        return new string(text[..Short(text, number)]);
    }
}
