namespace Tables;

/// <summary>The names of all models, lands and pictures that the content folder describes.</summary>
public sealed class ContentNames
{
    readonly HashSet<string> templates = [],
        pictures = [];

    /// <summary>The names that the folder makes more than once.</summary>
    public List<string> Doubles { get; } = [];

    /// <summary>Collects the names from the files of a content folder.</summary>
    public ContentNames(string content)
    {
        foreach (var line in LinesOf(Path.Combine(content, "models")))
            if (line.StartsWith("model "))
                Add(
                    templates,
                    line.Split(' ')
                        .Skip(1)
                        .Where((word, i) => i == 0 || word.StartsWith("as="))
                        .SelectMany(word => word.Replace("as=", "").Split(','))
                );
        foreach (var line in LinesOf(content, "lands.txt"))
            if (line.StartsWith("land "))
                Add(templates, line.Split(' ').Skip(1));
        foreach (var line in LinesOf(Path.Combine(content, "pictures"), except: "colours.txt"))
            if (!char.IsWhiteSpace(line[0]))
                Add(pictures, [line.Contains('=') ? line[..line.IndexOf('=')].Trim() : line.Split(' ')[0]]);
    }

    /// <summary>Whether a model, a land or a picture has this name.</summary>
    public bool Has(string name) => templates.Contains(name) || pictures.Contains(name);

    // Models and lands share one set of names, since pools tell templates apart by name alone.
    void Add(HashSet<string> made, IEnumerable<string> names)
    {
        foreach (var name in names)
            if (!made.Add(name))
                Doubles.Add(name);
    }

    static IEnumerable<string> LinesOf(string folder, string files = "*.txt", string except = "") =>
        !Directory.Exists(folder)
            ? []
            : Directory
                .GetFiles(folder, files)
                .Where(file => Path.GetFileName(file) != except)
                .SelectMany(File.ReadLines)
                .Where(line => line.Trim() != "" && line[0] != '#');
}
