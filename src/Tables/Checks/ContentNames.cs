namespace Tables;

// The names of all models, lands and pictures that the content folder describes.
public sealed class ContentNames
{
    readonly HashSet<string> templates = [],
        pictures = [];

    public List<string> Doubles { get; } = [];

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

    public bool Has(string name) => templates.Contains(name) || pictures.Contains(name);

    // Templates share one room whatever they are, since pools know them by name.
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
