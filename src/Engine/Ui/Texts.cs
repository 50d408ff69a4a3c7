namespace Engine;

// Where widgets find their words. The game says how; a change of language reaches every label, hidden ones too.
public sealed class Texts : Single<Texts>
{
    public Func<int, string> Source { get; set; } = id => id.ToString();

    // Which face draws Han letters first.
    public Script Script { get; private set; }

    // Counts changes, for whoever keeps a text that was looked up.
    public int Version { get; private set; }

    public readonly Signal LanguageChanged = new();

    public static string Lookup(int id) => Instance.Source(id);

    /// <summary>The text with its blanks filled in. "chest(s)" and "box(es)" follow the number in the first blank.</summary>
    public static string Format(int id, params ReadOnlySpan<object?> filling)
    {
        var text = Lookup(id);
        if (text.Contains("s)"))
        {
            var isOne = filling is [1 or 1L, ..];
            text = text.Replace("(s)", isOne ? "" : "s").Replace("(es)", isOne ? "" : "es");
        }
        return string.Format(NumberText.Plain, text, filling);
    }

    public void Change(Script script)
    {
        Script = script;
        Version++;
        LanguageChanged.Raise();
    }
}
