using System.Globalization;

namespace Engine;

/// <summary>Converts pitches and levels from the way that musicians write them.</summary>
static class Tone
{
    /// <summary>The samples a second of all clips.</summary>
    public const int Rate = 44100;

    /// <summary>The factor on samples for so many dB.</summary>
    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>The factor on a pitch for so many semitones.</summary>
    public static double Shift(double semitones) => Math.Pow(2, semitones / 12);

    /// <summary>The pitch of a key, where 69 is A4 at 440 Hz.</summary>
    public static double Hertz(int key) => 440 * Shift(key - 69);

    /// <summary>Reads a number. It throws a FormatException for anything else.</summary>
    public static double Number(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"'{text}' is no number");

    /// <summary>The key of a note's name: "C4" is 60, and "A4" is 69.</summary>
    public static int Key(string note)
    {
        var digits = Name(note, out int step);
        return int.TryParse(note.AsSpan(digits), CultureInfo.InvariantCulture, out int octave)
            ? step + 12 * (octave + 1)
            : throw new FormatException($"'{note}' is no note");
    }

    /// <summary>
    /// Reads "F", "Bb" or "C#" at the start of a text as semitones above C, and returns how many characters that took.
    /// </summary>
    public static int Name(string text, out int step)
    {
        step = text.Length == 0 ? -1 : "C D EF G A B".IndexOf(text[0]);
        if (step < 0 || text[0] == ' ')
            throw new FormatException($"'{text}' starts with no note");
        int i = 1;
        for (; i < text.Length && text[i] is '#' or 'b'; i++)
            step += text[i] == '#' ? 1 : -1;
        step = (step + 12) % 12;
        return i;
    }
}
