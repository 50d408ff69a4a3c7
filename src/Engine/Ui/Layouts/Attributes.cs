/*
 * Turns the attributes of one layout tag into the state of its element. Add gathers names and
 * values into given, where later ones replace earlier ones, and Take removes what its caller uses
 * itself. Apply then works in a fixed order: Place decides anchor, size and position, the skin
 * follows, buttons get their contents and texts their colours. What is left goes through the
 * static setters table or, failing that, into a field of a script on the element. Words that fit
 * nothing known are reported through layouts.Fault, together with where.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>The attributes of one tag of a layout, and what each does to its widget.</summary>
sealed class Attributes(Maker maker, Layouts layouts, string where)
{
    /// <summary>
    /// The setters are static and shared by all tags, so each is handed the tag it works for;
    /// through that it reaches Number, Flag and the other readers, which need the tag's maker and
    /// where.
    /// </summary>
    delegate void Setter(Element element, string value, Attributes all);

    /// <summary>
    /// One name can serve several types, as "text" does for Label and InputField. SetterOf takes
    /// the first entry that fits the element, so where one type derives from another, the narrower
    /// one must be registered first.
    /// </summary>
    static readonly Dictionary<string, List<(Type Type, Setter Set)>> setters = [];
    /// <summary>
    /// Holds one value for each name: what Add has put in, less what Take has removed since.
    /// </summary>
    readonly Dictionary<string, string> given = [];

    /// <summary>The tag's name, for messages.</summary>
    public required string Tag { get; init; }

    /// <summary>
    /// Wraps the typed action in one that casts. The cast holds because SetterOf has tested the
    /// element against the stored type before it hands the setter out.
    /// </summary>
    static void On<T>(string name, Action<T, string, Attributes> set)
        where T : Element
    {
        // The first registration of a name creates its list, later ones append to it, which keeps
        // the order that SetterOf searches in.
        if (!setters.TryGetValue(name, out var list))
        {
            list = [];
            setters[name] = list;
        }
        list.Add((typeof(T), (element, value, all) => set((T)element, value, all)));
    }

    static Attributes()
    {
        On<Element>("hidden", (e, v, a) => e.Shown = !a.Flag(v));
        On<Element>("mosth", (e, v, a) => e.MostHeight = a.Number(v));
        On<Element>("alpha", (e, v, a) => e.Alpha = a.Number(v));
        On<Element>("covers", (e, v, a) => e.Covers = a.Flag(v));
        On<Element>("grey", (e, v, a) => e.Grey = a.Flag(v));
        On<Element>("clip", (e, v, a) => e.Clips = a.Flag(v));
        On<Element>("soft", (e, v, a) => e.SoftEdge = a.Number(v));
        On<Element>("rays", (e, v, a) => e.ReceivesRays = a.Flag(v));
        // The cast drops any fraction, so 2.9 becomes order 2; the other whole numbers below are
        // cut in the same way.
        On<Element>("order", (e, v, a) => e.Order = (int)a.Number(v));
        On<Element>("turn", (e, v, a) => e.Turn = a.Number(v));
        On<Element>("zoom", (e, v, a) => e.Zoom = a.Number(v));

        On<Group>("gap", (e, v, a) => e.Spacing = a.Number(v));
        On<Group>("padding", (e, v, a) => e.Padding = a.Edges(v));
        On<Group>("spread", (e, v, a) => e.Spread = a.Word<Spread>(v));
        On<Grid>("columns", (e, v, a) => e.Columns = (int)a.Number(v));
        On<Grid>("rowgap", (e, v, a) => e.RowSpacing = a.Number(v));
        On<Grid>("cellsize", (e, v, a) => e.Cell = a.Pair(v));

        On<ScrollView>(
            "way",
            (e, v, a) =>
            {
                // Both axes are set every time: "across" switches Vertical off, "down" switches
                // Horizontal off, and a word other than these and "both" switches off both.
                e.Horizontal = v is "across" or "both";
                e.Vertical = v is "down" or "both";
            }
        );

        On<Picture>("sprite", (e, v, a) => e.Sprite = a.Picture(v));
        On<Picture>("round", (e, v, a) => e.Round = a.Number(v));
        On<Picture>("tint", (e, v, a) => e.Tint = a.Tint(v));
        On<Picture>("mark", (e, v, a) => e.Mark = a.Tint(v));
        On<Picture>("ink", (e, v, a) => e.Ink = a.Tint(v));
        On<Picture>("fill", (e, v, a) => e.Fill = a.Number(v));
        On<Picture>("fillway", (e, v, a) => e.FillWay = a.Word<FillWay>(v));
        On<Bar>("track", (e, v, a) => e.Track = a.Skin(v));

        On<Label>("font", (e, v, a) => e.FontSize = a.Number(v));
        // Each style attribute replaces one member and keeps the others, so their order in the tag
        // does not matter, and the colours that Colour has set before stay.
        On<Label>("align", (e, v, a) => e.Style = e.Style with { Align = a.Word<TextAlign>(v) });
        On<Label>("wrap", (e, v, a) => e.Style = e.Style with { Wrap = a.Flag(v) });
        On<Label>("least", (e, v, a) => e.Style = e.Style with { Least = a.Number(v) });
        On<Label>("light", (e, v, a) => e.Style = e.Style with { Light = a.Flag(v) });
        On<Label>("leading", (e, v, a) => e.Style = e.Style with { Leading = a.Number(v) });
        On<Label>("digits", (e, v, a) => e.Style = e.Style with { EvenDigits = v == "even" });
        On<Label>("tags", (e, v, a) => e.Style = e.Style with { Tags = a.Flag(v) });
        On<Label>("accent", (e, v, a) => e.Style = e.Style with { Accent = a.Tint(v) });
        On<Label>(
            "text",
            (e, v, a) =>
            {
                // A text of seven figures, such as 1234567, is looked up by its id. In any other
                // text a backslash followed by n becomes a line break.
                if (TextId(v) is { } id)
                    e.TextId = id;
                else
                    e.Text = v.Replace("\\n", "\n");
            }
        );

        On<Button>("enabled", (e, v, a) => e.Enabled = a.Flag(v));
        On<Button>("closes", (e, v, a) => e.ClosesScreen = a.Flag(v));
        On<Button>("gives", (e, v, a) => e.OnlyGives = a.Flag(v));

        On<Toggle>("isOn", (e, v, a) => e.IsOn = a.Flag(v));
        On<SliderBar>("value", (e, v, a) => e.Fill = a.Number(v));
        On<InputField>("text", (e, v, a) => e.Text = v);
        On<InputField>(
            "hint",
            (e, v, a) =>
            {
                if (TextId(v) is { } id)
                    e.HintId = id;
                else
                    e.Hint = v;
            }
        );
        On<InputField>("caret", (e, v, a) => e.TakesCaret = a.Flag(v));
        On<InputField>("most", (e, v, a) => e.MostLetters = (int)a.Number(v));
    }

    // Attributes that have no setter above, because Place, Colour or the Maker read them.
    static readonly HashSet<string> placing =
    [
        "at",
        "x",
        "y",
        "w",
        "h",
        "size",
        "box",
        "margin",
        "free",
        "color",
        "oncream",
        "ondark",
        "outline",
        "foot",
        "style",
        "count",
        "if",
    ];

    /// <summary>Whether the tag has this attribute.</summary>
    public bool Has(string name) => given.ContainsKey(name);

    /// <summary>The value of an attribute, which is then removed; null when the tag lacks it.</summary>
    public string? Take(string name) => given.Remove(name, out var value) ? value : null;

    /// <summary>Adds attributes from a file, with their holes filled.</summary>
    public void Add(IEnumerable<XAttribute> attributes, IReadOnlyDictionary<string, string>? filling) =>
        Add(
            attributes
                .Select(a => KeyValuePair.Create(a.Name.LocalName, Holes.Fill(a.Value, filling)))
                // An empty hole leaves what the style says.
                .Where(a => a.Value != "" || attributes.First(b => b.Name.LocalName == a.Key).Value == "")
                .ToList()
        );

    /// <summary>
    /// Adds attributes. Later ones win over earlier ones, also where they give the size in another way.
    /// </summary>
    public void Add(List<KeyValuePair<string, string>> words)
    {
        // Clears older sizes in a pass of its own, before any new word is stored, so that words of
        // the same list do not remove each other. With w="100" from before, size="200 80" drops
        // that w, which Place would otherwise let win over the new size. Given together, at="fill"
        // and h="40" both stay.
        foreach (var (name, value) in words)
            if (name is "size" or "box" || name == "at" && value.Contains("fill"))
                foreach (var other in (ReadOnlySpan<string>)["size", "box", "w", "h"])
                    given.Remove(other);
        // Plain names are overwritten, scripts are joined: "A" and then "B" give "A B".
        foreach (var (name, value) in words)
            // Scripts add up, unless "none" removes those before it.
            given[name] =
                name == "script" && value != "none" && given.TryGetValue(name, out var before)
                    ? before + " " + value
                    : value;
    }

    /// <summary>Applies all attributes to the widget, and reports each that it does not know.</summary>
    public void Apply(Element element, Element? parent)
    {
        // Must come first: FillButton measures its pictures by the button's height, which is set
        // here.
        Place(element, parent);
        // The skin has to be on the element before the steps below, since OnGround picks text
        // colours by it. Take also keeps it out of the loop at the end.
        if (Take("skin") is { } skin)
            element.Skin = Skin(skin);
        if (element is Button button)
            FillButton(button);
        if (element is Label label)
            Colour(label);
        if (element is InputField input)
            Colour(input);
        // Scripts must be on the element by now, or their fields are not found and their
        // attributes are reported as unknown.
        foreach (var (name, value) in given)
        {
            // These names were read but not removed. A script's own field named "size" can
            // therefore not be set by an attribute, while "data.size" gets through.
            if (placing.Contains(name))
                continue;
            // A setter goes before a script's field of the same name, which is tried only when no
            // setter fits this type of element.
            if (SetterOf(element, name) is { } set)
                set(element, value, this);
            else if (!SetField(element, name, value))
                layouts.Fault($"{where}: {Tag} knows no \"{name}\"");
        }
    }

    /// <summary>
    /// Null when the name is unknown or belongs to other types only: "gap" finds a setter on a
    /// Group but none on a plain Element.
    /// </summary>
    static Setter? SetterOf(Element element, string name)
    {
        if (setters.TryGetValue(name, out var list))
            foreach (var (type, set) in list)
                if (type.IsInstanceOfType(element))
                    return set;
        return null;
    }

    // Sets a field of a script on the element from an attribute of its name; "data.size" is a field of the object in
    // its field "data". False when no script has one.
    bool SetField(Element element, string name, string value)
    {
        var path = name.Split('.');
        // The first script that has the field gets the value; later scripts with the same field
        // are left alone.
        foreach (var script in element.Components)
        {
            object? owner = script;
            var field = Binder.Fields(script.GetType()).FirstOrDefault(field => field.Name == path[0]);
            // Goes one step down for each further part. For "data.size" the owner becomes the
            // object in "data", and the field becomes "size" of that field's declared type. Both
            // right-hand sides are worked out before either is assigned, so GetValue still uses
            // the old pair. A missing part makes the field null, and it stays null to the end.
            foreach (var part in path.Skip(1))
                (owner, field) = (field?.GetValue(owner), field?.FieldType.GetField(part));
            if (field == null)
                continue;
            if (Binder.TryRead(value, field.FieldType, out var read))
                field.SetValue(owner, read);
            else
                layouts.Fault($"{where}: {name} of {script.GetType().Name} cannot be \"{value}\"");
            // Also true when the value could not be read: the name was known, and Apply must not
            // report it as unknown on top.
            return true;
        }
        return false;
    }

    /// <summary>
    /// Works from general to particular: first sizing from "at", the kind of element and its
    /// parent, then size, then w and h, and last box, each overriding what came before.
    /// </summary>
    void Place(Element element, Element? parent)
    {
        var free = given.TryGetValue("free", out var f) ? Flag(f) : element.Free;
        element.Free = free;
        var inColumn = !free && parent is Column;
        var inGroup = !free && parent is Group;
        // Compares the exact type, since only a plain Element counts as a container here and not
        // the widgets derived from it.
        var container = element is Group or ScrollView || element.GetType() == typeof(Element);
        var line = element is Label or Bar or InputField;

        var at = given.GetValueOrDefault("at") ?? "";
        var anchor = new Vector2(.5f);
        // Each word moves one axis and the rest stays in the middle: "top left" gives 0,1 and
        // "top" gives .5,1. "center" and "fill" move nothing, so "left center" is the same as
        // "left".
        foreach (var word in at.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (word)
            {
                case "left":
                    anchor.X = 0;
                    break;
                case "right":
                    anchor.X = 1;
                    break;
                case "top":
                    anchor.Y = 1;
                    break;
                case "bottom":
                    anchor.Y = 0;
                    break;
                case "center" or "fill":
                    break;
                default:
                    layouts.Fault($"{where}: no place \"{word}\"");
                    break;
            }

        var (wide, high) = (Sizing.Fit, Sizing.Fit);
        // "fill" wins over everything, and in a group the other words have no say in the size.
        // Elsewhere a container without "at" fills both axes, "top" fills only the width, "left"
        // only the height, and "top left" or exactly "center" fits both to the contents.
        if (at.Contains("fill"))
        {
            wide = Sizing.Fill;
            high = Sizing.Fill;
        }
        else if (inGroup)
            wide = inColumn && (container || line) ? Sizing.Fill : Sizing.Fit;
        else if (container && at != "center")
        {
            // A strip along the top fills the width, one along the side the height.
            if (!at.Contains("left") && !at.Contains("right"))
                wide = Sizing.Fill;
            if (!at.Contains("top") && !at.Contains("bottom"))
                high = Sizing.Fill;
        }
        if (element is ScrollView && inColumn)
            high = Sizing.Fill;

        var size = Vector2.Zero;
        // Layouts count y downwards and elements upwards, hence the minus: y="20" becomes -20.
        var offset = new Vector2(
            given.TryGetValue("x", out var x) ? Number(x) : 0,
            given.TryGetValue("y", out var y) ? -Number(y) : 0
        );
        // Read before w and h, so that each of these can still change its own axis: size="100 50"
        // with h="fit" keeps the width at 100 and fits the height.
        if (given.TryGetValue("size", out var both))
        {
            size = Pair(both);
            wide = Sizing.Fixed;
            high = Sizing.Fixed;
        }
        if (given.TryGetValue("w", out var w))
            wide = Length(w, ref size.X);
        if (given.TryGetValue("h", out var h))
            high = Length(h, ref size.Y);
        // Only exactly four numbers count. They are taken from the parent's top left corner and
        // replace whatever at, x, y, size, w and h have said.
        if (given.TryGetValue("box", out var box) && Numbers(box) is [var left, var top, var width, var height])
        {
            anchor = new(0, 1);
            offset = new(left, -top);
            size = new(width, height);
            wide = Sizing.Fixed;
            high = Sizing.Fixed;
        }

        if (given.TryGetValue("margin", out var margin))
            element.Margin = Edges(margin);
        // PlaceFree takes the margins off a filling child's size, and only from the middle does it
        // land between them. In a parent 200 wide, margins of 30 left and 10 right give a width of
        // 160 and a shift of 10, so it runs from 30 to 190. In a group the anchor stays as named,
        // for the group to read.
        if (wide == Sizing.Fill && !inGroup)
            anchor.X = .5f;
        if (high == Sizing.Fill && !inGroup)
            anchor.Y = .5f;
        element.Anchor = anchor;
        if (!inGroup)
        {
            // What has a size of its own turns and grows about its middle; what follows its contents grows away from
            // its anchor.
            var pivot = new Vector2(wide == Sizing.Fixed ? .5f : anchor.X, high == Sizing.Fixed ? .5f : anchor.Y);
            element.Pivot = pivot;
            // Moves the offset from the anchor's corner or side to the pivot. A box of "10 20 100
            // 40" has anchor 0,1 and pivot .5,.5, so 10,-20 becomes 60,-40, the middle of that
            // box. Where pivot and anchor agree, nothing is added.
            offset += (pivot - anchor) * size;
        }
        element.SetSize(size, wide, high);
        // Set as the bare distance from the anchor, which relies on the zero reference that
        // PutInto leaves. The parent's next layout adds the anchor's place to it, so this has to
        // run before that layout.
        element.LocalPosition = new(offset, 0);
    }

    /// <summary>
    /// The words "fit" and "fill" leave the length as it was; a number such as "120" is stored in
    /// it and makes the axis fixed.
    /// </summary>
    Sizing Length(string text, ref float length)
    {
        if (text is "fit" or "fill")
            return text == "fit" ? Sizing.Fit : Sizing.Fill;
        length = Number(text);
        return Sizing.Fixed;
    }

    // Text follows the ground it stands on, unless its own colours are given.
    void Colour(Label label)
    {
        // A ground without an outline reads "oncream", one with an outline "ondark". "color" goes
        // before both, and without any of them the ground's own text colour is used.
        var (text, outline) = OnGround(label);
        var named = outline == null ? given.GetValueOrDefault("oncream") : given.GetValueOrDefault("ondark");
        named = given.GetValueOrDefault("color") ?? named;
        var style = label.Style with { Tint = named != null ? Tint(named) : text, Outline = outline };
        if (given.TryGetValue("outline", out var line))
            style.Outline = line switch
            {
                "none" => null,
                _ when maker.Ui.Palette.TryRamp(line, out var ramp) => ramp.Out,
                _ => Tint(line),
            };
        // Asks for the ground's outline, not for the one chosen just above, so outline="none" does
        // not switch the foot off.
        if (outline != null && given.TryGetValue("foot", out var foot))
            style.Foot = Tint(foot);
        label.Style = style;
    }

    /// <summary>
    /// Uses two fixed palette colours and does not look at the ground.
    /// </summary>
    void Colour(InputField input)
    {
        input.Style = input.Style with { Tint = maker.Ui.Palette["ink"] };
        input.HintStyle = input.HintStyle with { Tint = maker.Ui.Palette["cream500"] };
    }

    (Tint Text, Tint? Outline) OnGround(Element element)
    {
        // Climbs from the element itself to the nearest ground that has a say about text. A bar's
        // track goes before its skin, and a skin for which TextOn gives null is passed over.
        // Parents must therefore have their skins before their children are coloured.
        for (var at = element; at != null; at = at.Outer)
            if (((at as Bar)?.Track ?? at.Skin)?.TextOn(maker.Ui.Palette) is { } found)
                return found;
        // The namespace is spelled out because Tint alone would mean the method of that name here.
        return (Engine.Tint.White, maker.Ui.Palette["ink"]);
    }

    // Builds a button's contents from its attributes: picture, label, and a smaller line below.
    void FillButton(Button button)
    {
        // These are taken, not just read, so that Apply's loop does not meet them again as
        // attributes of the button itself.
        var text = Take("text");
        var icon = Take("icon");
        var mark = Take("mark");
        var note = Take("note");
        var font = Take("font") is { } f ? Number(f) : 32;
        if (text == null && icon == null && mark == null)
            return;
        // The text cannot be null in here, since the check above has returned when picture, mark
        // and text are all missing.
        if (icon == null && mark == null && note == null)
        {
            // A label that stands alone has the whole button, so that a long text may break into two lines.
            AddLabel(button, "text", text!, font).Margin = new(Left: 16, Top: 0, Right: 16, Bottom: 0);
            return;
        }
        var column = new Column
        {
            Name = "contents",
            Spread = Spread.Center,
            Padding = new(Left: 12, Top: 0, Right: 12, Bottom: 0),
        };
        column.PutInto(button, default);
        column.SetSize(default, Sizing.Fill, Sizing.Fill);
        var row = new Row
        {
            Name = "line",
            Spread = Spread.Center,
            Spacing = 8,
        };
        row.PutInto(column, default);
        row.SetSize(default, Sizing.Fill, Sizing.Fit);
        // Without a text the picture is measured by the button, .6 of a height of 100 being 60;
        // beside one it is measured by the letters, 1.2 times 32 being 38.4. DrawnSize gives the
        // height that Place has just set, without starting a layout.
        if (mark != null)
            AddPicture(mark, text == null ? button.DrawnSize.Y * .6f : font * 1.2f, OnGround(button));
        if (icon != null)
            AddPicture(icon, text == null ? button.DrawnSize.Y * .62f : font * 1.3f, flat: null);
        if (text != null)
            AddLabel(row, "text", text, font);
        if (note != null)
            AddLabel(column, "note", note, font * .62f);

        // Adds a square picture to the row. A mark gets the ground's text and outline colours; an
        // icon passes null and so is given neither.
        void AddPicture(string sprite, float size, (Tint Text, Tint? Outline)? flat)
        {
            var picture = new Picture
            {
                Name = "icon",
                Sprite = Picture(sprite),
                Mark = flat?.Text,
                Ink = flat?.Outline,
            };
            picture.PutInto(row, default);
            picture.SetSize(new(size), Sizing.Fixed, Sizing.Fixed);
        }

        Label AddLabel(Element into, string name, string words, float size)
        {
            var label = new Label { Name = name };
            // Has to be hung up before OnGround is asked, which climbs through the parents to the
            // button's skin.
            label.PutInto(into, default);
            // Directly in the button it fills both axes, in the row it fits both, and in the
            // column it takes the full width and fits its height.
            label.SetSize(default, into is Row ? Sizing.Fit : Sizing.Fill, into is Button ? Sizing.Fill : Sizing.Fit);
            var (tint, outline) = OnGround(label);
            label.Style = new()
            {
                Size = size,
                Tint = tint,
                Outline = outline,
                Leading = 1.16f,
            };
            if (TextId(words) is { } id)
                label.TextId = id;
            else
                label.Text = words;
            return label;
        }
    }

    // Seven figures are a text's id, anything else stands as written.
    static int? TextId(string text) => text.Length == 7 && int.TryParse(text, out var id) ? id : null;

    /// <summary>
    /// Only these four words in small letters are known. Any other gives false besides the report.
    /// </summary>
    bool Flag(string text)
    {
        if (text is not ("yes" or "no" or "true" or "false"))
            layouts.Fault($"{where}: \"{text}\" is neither yes nor no");
        return text is "yes" or "true";
    }

    float Number(string text) => maker.Number(text, where);

    float[] Numbers(string text) => maker.Numbers(text, where);

    Vector2 Pair(string text) => maker.Pair(text, where);

    /// <summary>
    /// Two numbers mean sides and then top and bottom: "16 8" gives 16 left and right, 8 above and
    /// below. Four run left, top, right, bottom, and any other count gives zero widths.
    /// </summary>
    Edges Edges(string text) =>
        Numbers(text) switch
        {
            [var all] => new(all),
            [var across, var along] => new(across, along, across, along),
            [var left, var top, var right, var bottom] => new(left, top, right, bottom),
            _ => default,
        };

    /// <summary>
    /// Capitals do not matter, so "center" finds Spread.Center. A word that does not parse gives
    /// the enum's zero value besides the report.
    /// </summary>
    T Word<T>(string text)
        where T : struct, Enum
    {
        if (!Enum.TryParse<T>(text, true, out var word))
            layouts.Fault($"{where}: \"{text}\" is none of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
        return word;
    }

    Tint Tint(string text)
    {
        if (!maker.Ui.Palette.TryTint(text, out var tint))
            layouts.Fault($"{where}: no colour \"{text}\"");
        return tint;
    }

    /// <summary>
    /// Only checks the name and hands it back unchanged, also when the picture is missing. Names
    /// that stand for no picture pass without a report.
    /// </summary>
    string Picture(string name)
    {
        if (!Pictures.IsNone(name) && !maker.Ui.Pictures.Has(name))
            layouts.Fault($"{where}: no picture \"{name}\"");
        return name;
    }

    Skin? Skin(string text)
    {
        // Lets a tag take away the ground that a style has given, without a report.
        if (text == "none")
            return null;
        var skin = maker.Ui.Skin(text, out var problem);
        if (problem != null)
            layouts.Fault($"{where}: {problem}");
        return skin;
    }
}
