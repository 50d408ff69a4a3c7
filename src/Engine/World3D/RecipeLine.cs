using System.Globalization;
using System.Numerics;

namespace Engine;

internal sealed class RecipeError(string message) : Exception(message);

// One line of a recipe as words, read from left to right; it knows where it stands for messages.
internal sealed class RecipeLine(string file, int number, string text)
{
    readonly string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    int next;

    public string First => words[0];
    public bool Ended => next >= words.Length;

    public static IEnumerable<RecipeLine> Read(string path) =>
        Read(Path.GetFileName(Path.GetDirectoryName(path)) + "/" + Path.GetFileName(path), File.ReadLines(path));

    public static IEnumerable<RecipeLine> Read(string name, IEnumerable<string> lines)
    {
        int number = 0;
        foreach (var line in lines)
        {
            number++;
            string text = line.Split('#')[0].Trim();
            if (text != "")
                yield return new RecipeLine(name, number, text);
        }
    }

    public string Problem(string message) => $"{file}:{number}: {message}";

    public RecipeLine With(string other) => new(file, number, other);

    public RecipeLine Restart()
    {
        next = 0;
        return this;
    }

    public string Word() => Ended ? throw new RecipeError($"'{words[^1]}' lacks something after it") : words[next++];

    public string Rest()
    {
        var rest = string.Join(' ', words.Skip(next));
        next = words.Length;
        return rest;
    }

    public bool IsNumber => !Ended && LooksLikeNumber(words[next]);

    public float Number() => Parse(Word());

    public Vector3 Vector() => new(Number(), Number(), Number());

    public float NumberOr(float missing) => IsNumber ? Number() : missing;

    static bool LooksLikeNumber(string word) => (char.IsDigit(word[0]) || word[0] is '-' or '.') && !word.Contains(',');

    public static float Parse(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value
            : throw new RecipeError($"'{word}' is no number");

    public static float[] Numbers(string word) => [.. word.Split(',').Select(Parse)];

    public static Vector3 Triple(string word) =>
        Numbers(word) is [var x, var y, var z]
            ? new Vector3(x, y, z)
            : throw new RecipeError($"'{word}' needs three numbers");
}
