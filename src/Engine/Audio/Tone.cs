using System.Globalization;

namespace Engine;

// Pitches and levels the way musicians write them.
static class Tone
{
    public const int Rate = 44100;

    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    public static double Shift(double semitones) => Math.Pow(2, semitones / 12);

    public static double Hertz(int key) => 440 * Shift(key - 69);

    public static double Number(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"'{text}' is no number");

    // "C4" is 60, "A4" 69.
    public static int Key(string note)
    {
        var digits = Name(note, out int step);
        return int.TryParse(note.AsSpan(digits), CultureInfo.InvariantCulture, out int octave)
            ? step + 12 * (octave + 1)
            : throw new FormatException($"'{note}' is no note");
    }

    // Reads "F", "Bb" or "C#" at the start of a text and returns how many characters that took.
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
