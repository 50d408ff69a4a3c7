using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Builds the elements of one layout with all the parts and cells it uses, then ties them to their classes.
/// </summary>
sealed class Maker(Ui ui, Layouts layouts)
{
    /// <summary>
    /// The widgets and scripts of one layout with a class. That class's fields are looked up here and nowhere else.
    /// </summary>
    internal sealed class Scope
    {
        /// <summary>The widgets that have a name. One that may not stand alone must have a field.</summary>
        public readonly List<(string Name, Element Element, string Where, bool MayStandAlone)> Named = [];

        /// <summary>The scripts, each with the file and line that added it.</summary>
        public readonly List<(Component Script, string Where)> Scripts = [];
    }

    /// <summary>
    /// Where an element is being built: the names' scope, the file for messages, what fills its holes, what fills its
    /// Slot.
    /// </summary>
    sealed record Place(
        Scope Scope,
        string File,
        IReadOnlyDictionary<string, string>? Given,
        Action<Element>? Slot,
        bool IsPart = false
    );

    static readonly Dictionary<string, Func<Element>> widgets = new()
    {
        ["Element"] = () => new Element(),
        ["Row"] = () => new Row(),
        ["Column"] = () => new Column(),
        ["Grid"] = () => new Grid(),
        ["ScrollView"] = () => new ScrollView(),
        ["Picture"] = () => new Picture(),
        ["Bar"] = () => new Bar(),
        ["Label"] = () => new Label(),
        ["Button"] = () => new Button(),
        ["Toggle"] = () => new Toggle(),
        ["SliderBar"] = () => new SliderBar(),
        ["InputField"] = () => new InputField(),
        ["ModelPicture"] = () => new ModelPicture(),
    };

    readonly List<Scope> scopes = [];
    readonly List<(Element Element, string Event, string Call, string Where)> calls = [];
    int depth;

    /// <summary>The screen for which it builds.</summary>
    public Ui Ui => ui;

    /// <summary>Builds a layout below a parent. One that is missing is reported and gives an empty element.</summary>
    public Element Make(string name, SceneObject parent, bool shown)
    {
        var scope = new Scope();
        var root = layouts.Find(name) is { Root: not null } file
            ? BuildFile(
                file,
                parent: null,
                use: null,
                new(scope, file.Path, Given: null, Slot: null),
                Where(file.Path, file.Root),
                []
            )
            : StandIn($"no layout {name}.xml");
        root ??= StandIn($"{name}.xml is empty");
        root.Name = name;
        foreach (var one in scopes)
            Binder.Bind(one, layouts.Fault);
        foreach (var (element, happening, call, where) in calls)
            Binder.Connect(element, parent, happening, call, where, layouts.Fault);
        root.Shown = shown;
        if (parent is Element into)
            root.PutInto(into, new(root.LocalPosition.X, root.LocalPosition.Y));
        else
            root.SetParent(parent, keepWorldPlace: false);
        return root;

        Element StandIn(string problem)
        {
            layouts.Fault(problem);
            return new();
        }
    }

    static string Where(string file, XObject at) => $"{file}:{((IXmlLineInfo)at).LineNumber}";

    // Builds a layout file. Attributes that fill none of its holes go to its root element, and so do the classes of all
    // files that share that root.
    Element? BuildFile(
        Layouts.File file,
        Element? parent,
        XElement? use,
        Place outer,
        string where,
        List<(Type Type, Scope Scope, string Where)> scripts
    )
    {
        if (file.Root == null)
            return null;
        if (depth > 20)
        {
            layouts.Fault($"{where}: {file.Name} contains itself");
            return null;
        }
        depth++;
        var type = layouts.ClassOf(file);
        var scope = outer.Scope;
        if (type != null)
        {
            scopes.Add(scope = new());
            scripts.Add((type, scope, Where(file.Path, file.Root)));
        }
        var given = new Dictionary<string, string>();
        var rest = new List<KeyValuePair<string, string>>();
        foreach (var attribute in use?.Attributes() ?? [])
        {
            var key = attribute.Name.LocalName;
            var value = Holes.Fill(attribute.Value, outer.Given);
            if (file.Holes.Contains(key))
                given[key] = value;
            else if (key is not ("count" or "if" or "name"))
                rest.Add(new(key, value));
        }
        Action<Element>? slot = use is { HasElements: true } ? into => BuildChildren(use, into, outer) : null;
        var slotted = file.Root.DescendantsAndSelf("Slot").Any();
        // The names inside a part need no field in the class that uses it.
        var inner = new Place(scope, file.Path, given, slotted ? slot : null, IsPart: type == null && use != null);
        var element = Build(file.Root, parent, inner, rest, where, scripts);
        depth--;
        if (element == null)
            return null;
        if (!slotted)
            slot?.Invoke(element);
        // The name given by the user is one of the user's own widgets.
        if (use?.Attribute("name")?.Value is { } name)
        {
            element.Name = Holes.Fill(name, outer.Given);
            outer.Scope.Named.Add((element.Name, element, where, use.Attribute("click") != null));
        }
        return element;
    }

    void BuildChildren(XElement node, Element parent, Place place)
    {
        foreach (var child in node.Elements())
        {
            if (child.Name.LocalName == "Slot")
            {
                place.Slot?.Invoke(parent);
                continue;
            }
            var count = child.Attribute("count") is { } c
                ? (int)Number(Holes.Fill(c.Value, place.Given), Where(place.File, child))
                : 1;
            for (var i = 0; i < count; i++)
                Build(child, parent, place, extra: null, Where(place.File, child), []);
        }
    }

    // Extra attributes come from whoever uses the file that this element opens.
    Element? Build(
        XElement node,
        Element? parent,
        Place place,
        List<KeyValuePair<string, string>>? extra,
        string where,
        List<(Type Type, Scope Scope, string Where)> scripts
    )
    {
        var tag = node.Name.LocalName;
        if (node.Attribute("if") is { } condition && Holes.Fill(condition.Value, place.Given) is "" or "no")
            return null;
        if (!widgets.TryGetValue(tag, out var create))
            return Use(node, parent, place, extra, where, scripts);

        var element = create();
        var attributes = new Attributes(this, layouts, where) { Tag = tag };
        attributes.Add(layouts.Theme.Of(tag, ""), filling: null);
        var style =
            extra?.FindLast(a => a.Key == "style").Value
            ?? Holes.Fill(node.Attribute("style")?.Value ?? "", place.Given);
        if (style != "")
        {
            if (!layouts.Theme.Has(tag, style))
                layouts.Fault($"{where}: no style \"{style}\" for {tag} in theme.xml");
            attributes.Add(layouts.Theme.Of(tag, style), filling: null);
        }
        attributes.Add(node.Attributes(), place.Given);
        attributes.Add(extra ?? []);

        element.Name = attributes.Take("name") ?? tag;
        if (parent != null)
            element.PutInto(parent, default);
        // Scripts first: attributes that the widget does not know are their fields.
        foreach (var (type, scope, from) in scripts)
            AddScript(element, type, scope, from);
        foreach (var name in (attributes.Take("script") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (layouts.Script(name.TrimEnd('?')) is { } type)
                AddScript(element, type, place.Scope, where);
            else if (name != "none" && !name.EndsWith('?'))
                layouts.Fault($"{where}: no class {name}");
        if (element.Name != tag)
            place.Scope.Named.Add(
                (
                    element.Name,
                    element,
                    where,
                    place.IsPart || attributes.Has("click") || element.Components.Count > 0 || parent is Toggle
                )
            );
        foreach (var happening in (ReadOnlySpan<string>)["click", "change", "submit"])
            if (attributes.Take(happening) is { Length: > 0 } call)
                calls.Add((element, happening, call, where));
        var cell = attributes.Take("cell");
        var count = attributes.Take("cells");
        attributes.Apply(element, parent);

        BuildChildren(node, element, place);
        if (cell != null)
            AddCells(element, cell, count, place, where);
        (element as Toggle)?.ShowState();
        return element;
    }

    // A tag that is no widget is a layout file of that name.
    Element? Use(
        XElement node,
        Element? parent,
        Place place,
        List<KeyValuePair<string, string>>? extra,
        string where,
        List<(Type Type, Scope Scope, string Where)> scripts
    )
    {
        var tag = node.Name.LocalName;
        if (layouts.Find(tag) is not { } file)
        {
            layouts.Fault($"{where}: neither a widget nor a layout is called {tag}");
            return null;
        }
        if (extra is { Count: > 0 })
        {
            // Attributes that were handed on from outside count as if they stood on this tag.
            node = new(node);
            foreach (var (key, value) in extra)
                node.SetAttributeValue(key, value);
        }
        return BuildFile(file, parent, node, place, where, scripts);
    }

    void AddCells(Element parent, string cell, string? count, Place place, string where)
    {
        if (layouts.Find(cell) is not { } file)
        {
            layouts.Fault($"{where}: no layout {cell}");
            return;
        }
        for (var i = count == null ? 1 : (int)Number(count, where); i > 0; i--)
            if (BuildFile(file, parent, use: null, place, where, []) is { } made)
            {
                made.Name = cell;
                // A cell without a count is the hidden template that code copies.
                if (count == null)
                    made.Shown = false;
            }
    }

    static void AddScript(Element element, Type type, Scope scope, string where)
    {
        var script = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        element.Add(script);
        scope.Scripts.Add((script, where));
    }

    /// <summary>Reads a number; anything else is reported and gives 0.</summary>
    public float Number(string text, string where)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n))
            return n;
        layouts.Fault($"{where}: \"{text}\" is no number");
        return 0;
    }

    /// <summary>Reads numbers that are divided by spaces or commas.</summary>
    public float[] Numbers(string text, string where) =>
        [.. text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(n => Number(n, where))];

    /// <summary>Reads two numbers, or one that stands for both.</summary>
    public Vector2 Pair(string text, string where) =>
        Numbers(text, where) is [var a, .. var rest] ? new(a, rest.Length > 0 ? rest[0] : a) : default;
}
