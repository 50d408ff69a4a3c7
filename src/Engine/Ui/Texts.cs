namespace Engine;

/// <summary>
/// Where widgets find their words. The game says how; a change of language reaches every label, hidden ones too.
/// </summary>
public sealed class Texts : Single<Texts>
{
    /// <summary>Turns a text's id into its words in the present language.</summary>
    public Func<int, string> Source { get; set; } = id => id.ToString();

    /// <summary>Whether the machine has a font for a script; tests say so themselves.</summary>
    public Func<Script, bool> HasFont { get; set; } = Faces.Has;

    /// <summary>The script whose font is asked first for a letter.</summary>
    public Script Script { get; private set; }

    /// <summary>
    /// Goes up with each change of language, so that whoever keeps a text knows when to look it up again.
    /// </summary>
    public int Version { get; private set; }

    /// <summary>Raised after the language has changed.</summary>
    public readonly Signal LanguageChanged = new();

    /// <summary>The text of this id in the present language.</summary>
    public static string Lookup(int id) => Instance.Source(id);

    /// <summary>
    /// The text with its blanks filled in. "chest(s)" and "box(es)" follow the number in the first blank.
    /// </summary>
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

    /// <summary>Tells all labels that the language has changed, and which script it is written in.</summary>
    public void Change(Script script)
    {
        Script = script;
        Version++;
        LanguageChanged.Raise();
    }
}
