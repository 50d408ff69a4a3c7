using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A mistake in the recipe of a model, an effect or a land.</summary>
internal sealed class RecipeError(string message) : Exception(message);

/// <summary>One line of a recipe as words, read from left to right; it knows where it stands for messages.</summary>
internal sealed class RecipeLine(string file, int number, string text)
{
    readonly string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    int next;

    /// <summary>Its first word, however far it has been read.</summary>
    public string First => words[0];

    /// <summary>True when all its words have been read.</summary>
    public bool Ended => next >= words.Length;

    /// <summary>The lines of a file, without comments and empty lines.</summary>
    public static IEnumerable<RecipeLine> Read(string path) =>
        Read(Path.GetFileName(Path.GetDirectoryName(path)) + "/" + Path.GetFileName(path), File.ReadLines(path));

    /// <summary>The lines of a text, without comments and empty lines. The name is only used in messages.</summary>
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

    /// <summary>The message with this line's file and number before it.</summary>
    public string Problem(string message) => $"{file}:{number}: {message}";

    /// <summary>Another text that counts as standing on this line.</summary>
    public RecipeLine With(string other) => new(file, number, other);

    /// <summary>Goes back to the first word.</summary>
    public RecipeLine Restart()
    {
        next = 0;
        return this;
    }

    /// <summary>Reads the next word. It throws when none is left.</summary>
    public string Word() => Ended ? throw new RecipeError($"'{words[^1]}' lacks something after it") : words[next++];

    /// <summary>Reads all words that are left, as one text.</summary>
    public string Rest()
    {
        var rest = string.Join(' ', words.Skip(next));
        next = words.Length;
        return rest;
    }

    /// <summary>Whether the next word is a single number.</summary>
    public bool IsNumber => !Ended && LooksLikeNumber(words[next]);

    /// <summary>Reads the next word as a number.</summary>
    public float Number() => Parse(Word());

    /// <summary>Reads the next three words as a vector.</summary>
    public Vector3 Vector() => new(Number(), Number(), Number());

    /// <summary>
    /// Reads the next word if it is a number; else it stays, and <paramref name="missing"/> is returned.
    /// </summary>
    public float NumberOr(float missing) => IsNumber ? Number() : missing;

    static bool LooksLikeNumber(string word) => (char.IsDigit(word[0]) || word[0] is '-' or '.') && !word.Contains(',');

    /// <summary>The number that a word says. It throws for any other word.</summary>
    public static float Parse(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value
            : throw new RecipeError($"'{word}' is no number");

    /// <summary>The numbers of a word such as "1,2".</summary>
    public static float[] Numbers(string word) => [.. word.Split(',').Select(Parse)];

    /// <summary>The vector of a word such as "1,2,3".</summary>
    public static Vector3 Triple(string word) =>
        Numbers(word) is [var x, var y, var z]
            ? new Vector3(x, y, z)
            : throw new RecipeError($"'{word}' needs three numbers");
}
