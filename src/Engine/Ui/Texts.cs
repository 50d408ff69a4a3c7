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

    // With its blanks filled in.
    public static string Format(int id, params ReadOnlySpan<object?> filling) =>
        string.Format(NumberText.Plain, Lookup(id), filling);

    public void Change(Script script)
    {
        Script = script;
        Version++;
        LanguageChanged.Raise();
    }
}
