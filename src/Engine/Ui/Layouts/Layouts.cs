using System.Collections.Concurrent;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// The screens as text: one XML file each in content/screens, with a class of the same name. content/screens/README.md
/// has the vocabulary.
/// </summary>
public sealed class Layouts
{
    // Files are read once for all games of the process and never written to.
    static readonly ConcurrentDictionary<string, Lazy<Dictionary<string, File>>> read = new();
    static readonly ConcurrentDictionary<Assembly, Dictionary<string, Type>> known = new();

    /// <summary>
    /// One layout as it was read: its XML, or else what is wrong with it, and the names of its holes.
    /// </summary>
    internal sealed record File(
        string Name,
        string Path,
        XElement? Root,
        string? Problem,
        HashSet<string> Holes,
        bool IsPart
    );

    readonly Dictionary<string, File> files;
    readonly Dictionary<string, File> newer = [];
    readonly Assembly[] scripts;
    readonly Ui ui;

    /// <summary>Takes the layouts of a folder; their classes are looked for in these assemblies.</summary>
    internal Layouts(Ui ui, string folder, Assembly[] scripts)
    {
        this.ui = ui;
        this.scripts = scripts;
        files = FilesOf(folder);
        foreach (var file in files.Values)
            if (file.Problem != null)
                Fault(file.Problem);
        Theme = new(files.GetValueOrDefault("theme"));
    }

    static Dictionary<string, File> FilesOf(string folder) =>
        read.GetOrAdd(folder, static f => new(() => ReadAll(f))).Value;

    /// <summary>
    /// The class that belongs to a layout. A layout in the folder "parts" has none, even if a class has its name.
    /// </summary>
    internal Type? ClassOf(File file) => file.IsPart ? null : Script(file.Name);

    /// <summary>The attributes that widgets begin with.</summary>
    internal Theme Theme { get; }

    /// <summary>One line for each name, handler, picture or word that a layout and its class do not agree on.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Notes a fault of a layout and logs it as an error.</summary>
    internal void Fault(string line)
    {
        Faults.Add(line);
        World.Current.Log.Error(line);
    }

    /// <summary>The names of all layouts, sorted.</summary>
    public IEnumerable<string> Names => files.Keys.Where(name => name != "theme").Order(StringComparer.Ordinal);

    /// <summary>
    /// Builds a screen or cell, still hidden unless asked otherwise, with its class bound to its widgets.
    /// </summary>
    public Element Make(string name, SceneObject? parent = null, bool shown = false)
    {
        ui.Canvas.HasNews = true;
        return new Maker(ui, this).Make(name, parent ?? ui.Root, shown);
    }

    /// <summary>Builds a screen whose layout may be newer than the one that came with the game.</summary>
    public Element Make(LayoutPrefab prefab, SceneObject? parent = null, bool shown = false)
    {
        if (prefab.File != null)
            newer[prefab.Name] = prefab.File;
        return Make(prefab.Name, parent, shown);
    }

    /// <summary>Builds the layout that is named after a class, and returns that class's component.</summary>
    public T Make<T>(SceneObject? parent = null, bool shown = false)
        where T : Component => Make(typeof(T).Name, parent, shown).Get<T>()!;

    /// <summary>The component class of that name in the game's assemblies; null when there is none.</summary>
    public Type? Script(string name)
    {
        foreach (var assembly in scripts)
            if (known.GetOrAdd(assembly, All).TryGetValue(name, out var type))
                return type;
        return null;

        static Dictionary<string, Type> All(Assembly assembly)
        {
            var found = new Dictionary<string, Type>();
            foreach (var type in assembly.GetTypes())
                if (type is { IsAbstract: false, IsGenericType: false } && type.IsSubclassOf(typeof(Component)))
                    found.TryAdd(type.Name, type);
            return found;
        }
    }

    /// <summary>The layout of that name, a newer one first; null when there is none.</summary>
    internal File? Find(string name) => newer.GetValueOrDefault(name) ?? files.GetValueOrDefault(name);

    static Dictionary<string, File> ReadAll(string folder)
    {
        var found = new Dictionary<string, File>();
        foreach (
            var path in Directory
                .EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
                .Order(StringComparer.Ordinal)
        )
        {
            var name = Path.GetFileNameWithoutExtension(path);
            var file = ReadOne(name, path, System.IO.File.ReadAllText(path));
            if (!found.TryAdd(name, file))
                found[name] = file with
                {
                    Problem = $"{file.Path}: a second layout of this name, beside {found[name].Path}",
                };
        }
        return found;
    }

    internal static File ReadOne(string name, string path, string text)
    {
        var shown = Path.GetFileName(path);
        var isPart = Path.GetFileName(Path.GetDirectoryName(path)) == "parts";
        try
        {
            var root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
            var holes = new HashSet<string>();
            foreach (var attribute in root.DescendantsAndSelf().Attributes())
            foreach (var (hole, _) in Holes.In(attribute.Value))
                holes.Add(hole);
            return new(name, shown, root, Problem: null, holes, isPart);
        }
        catch (XmlException e)
        {
            return new(name, shown, Root: null, $"{shown}:{e.LineNumber}: {e.Message}", [], isPart);
        }
    }
}

/// <summary>A layout by its name, or a newer text in its place.</summary>
public sealed class LayoutPrefab(string name)
{
    public string Name => name;

    internal Layouts.File? File { get; private init; }

    /// <exception cref="FormatException">The text is no layout.</exception>
    public LayoutPrefab With(string text)
    {
        var file = Layouts.ReadOne(name, name + ".xml", text);
        return file.Problem == null ? new(name) { File = file } : throw new FormatException(file.Problem);
    }
}

/// <summary>
/// The holes of a part: places such as {title} or {title|default} in its attributes, which its user fills.
/// </summary>
static class Holes
{
    public static IEnumerable<(string Name, string Whole)> In(string text)
    {
        for (var at = text.IndexOf('{'); at >= 0; at = text.IndexOf('{', at + 1))
        {
            var end = text.IndexOf('}', at);
            if (end < 0)
                yield break;
            yield return (text[(at + 1)..end].Split('|')[0], text[at..(end + 1)]);
        }
    }

    /// <summary>
    /// The text with each hole replaced by what was given for it, else by its default, else by nothing.
    /// </summary>
    public static string Fill(string text, IReadOnlyDictionary<string, string>? given)
    {
        if (given == null || !text.Contains('{'))
            return text;
        foreach (var (name, whole) in In(text).ToArray())
            text = text.Replace(
                whole,
                given.GetValueOrDefault(name) ?? (whole.IndexOf('|') is > 0 and var bar ? whole[(bar + 1)..^1] : "")
            );
        return text;
    }
}

/// <summary>
/// The attributes that every widget of a kind, or of a style, begins with. They stand in content/screens/theme.xml.
/// </summary>
sealed class Theme
{
    readonly Dictionary<(string Tag, string Style), XElement> styles = [];

    public Theme(Layouts.File? file)
    {
        foreach (var entry in file?.Root?.Elements() ?? [])
            styles[(entry.Name.LocalName, entry.Attribute("style")?.Value ?? "")] = entry;
    }

    /// <summary>Whether the theme has this style for a kind of widget.</summary>
    public bool Has(string tag, string style) => styles.ContainsKey((tag, style));

    /// <summary>The attributes of a style; "" is the style that every widget of the kind has.</summary>
    public IEnumerable<XAttribute> Of(string tag, string style) =>
        styles.TryGetValue((tag, style), out var entry) ? entry.Attributes() : [];
}
