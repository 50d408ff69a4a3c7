using System.Collections.Concurrent;
using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Every picture by name, from the text files of content/pictures. A line is "name = icon recipe", "name = other name"
/// or "name = drawing(filling, ...)". A drawing begins with "name WIDTHxHEIGHT", and its strokes are indented.
/// </summary>
public sealed class Pictures
{
    readonly Dictionary<string, (string Recipe, string File, int Line)> recipes = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Drawing> drawings = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<string, Icon?> icons = []; // pictures are painted on many threads

    public Palette Palette { get; }

    /// <summary>Hears of every picture that is missing or cannot be read.</summary>
    public Action<string> Problem { get; }

    /// <summary>The names of all pictures in the folder.</summary>
    public IEnumerable<string> Names => recipes.Keys;

    /// <summary>Reads the pictures of a folder. They are only painted when they are drawn.</summary>
    public Pictures(string folder, Palette palette, Action<string> problem)
    {
        Palette = palette;
        Problem = problem;
        foreach (var file in Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            if (Path.GetFileName(file) != "colours.txt")
                Read(file);
    }

    void Read(string path)
    {
        var file = Path.GetFileName(path);
        Drawing? drawing = null;
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (line.Trim() is not { Length: > 0 } text || text.StartsWith('#'))
                continue;
            if (char.IsWhiteSpace(line[0]))
            {
                if (drawing == null)
                    Problem($"{file}:{number}: a stroke outside a drawing");
                drawing?.Add(number, text);
            }
            else if (text.IndexOf('=') is > 0 and var at)
            {
                drawing = null;
                if (!recipes.TryAdd(text[..at].Trim(), (text[(at + 1)..].Trim(), file, number)))
                    Problem($"{file}:{number}: {text[..at].Trim()} stands twice");
            }
            else if ((drawing = Head(file, text)) == null)
                Problem($"{file}:{number}: neither \"name = recipe\" nor \"name WIDTHxHEIGHT\"");
        }
    }

    // name WIDTHxHEIGHT [@x,y] [names to fill in]
    Drawing? Head(string file, string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 2 || Pair(words[1], 'x') is not { } size)
            return null;
        var origin = words.Length > 2 && words[2][0] == '@' ? Pair(words[2][1..], ',') : null;
        return drawings[words[0]] = new(
            file,
            words[0],
            new(size.X, size.Y),
            origin ?? default,
            words[(origin == null ? 2 : 3)..]
        );
    }

    static SKPoint? Pair(string text, char mark) =>
        text.Split(mark) is [var a, var b] && Parse(a, out var x) && Parse(b, out var y) ? new SKPoint(x, y) : null;

    static bool Parse(string text, out float n) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out n);

    /// <summary>Whether a name asks for no picture on purpose: "UI_None", or none at all.</summary>
    public static bool IsNone(string? name) => string.IsNullOrEmpty(name) || name == "UI_None";

    /// <summary>Whether something can be drawn for this name.</summary>
    public bool Has(string name) =>
        recipes.ContainsKey(name)
        || name.StartsWith("skin ", StringComparison.Ordinal)
        || drawings.ContainsKey(Split(name).Name)
        || Icon(name, quiet: true) != null;

    /// <summary>Whether the picture ends at its frame.</summary>
    public bool IsScene(string name) =>
        drawings.TryGetValue(Split(Resolve(name)).Name, out var drawing) && drawing.Origin == default;

    // "chest(gold,berry,ice)"; what fills a hole may itself have holes to fill.
    static (string Name, string[] Filling) Split(string name)
    {
        var open = name.IndexOf('(');
        if (open < 0 || !name.EndsWith(')'))
            return (name, []);
        var filling = new List<string>();
        var depth = 0;
        var from = open + 1;
        for (var i = from; i < name.Length; i++)
        {
            if (name[i] == '(')
                depth++;
            if (i == name.Length - 1 || name[i] == ',' && depth == 0)
            {
                filling.Add(name[from..i].Trim());
                from = i + 1;
            }
            if (name[i] == ')')
                depth--;
        }
        return (name[..open], [.. filling]);
    }

    string Resolve(string name)
    {
        for (var i = 0; i < 8 && recipes.TryGetValue(name, out var found); i++)
        {
            if (found.Recipe == name)
                break;
            name = found.Recipe;
        }
        return name;
    }

    Icon? Icon(string recipe, bool quiet = false)
    {
        if (icons.TryGetValue(recipe, out var icon))
            return icon;
        icon = Engine.Icon.Parse(recipe, Palette, out var problem);
        if (quiet && icon == null)
            return null;
        if (icon == null)
        {
            var from = recipes.Values.FirstOrDefault(r => r.Recipe == recipe);
            Problem(
                from.File == null ? $"Cannot find Sprite with name {recipe}" : $"{from.File}:{from.Line}: {problem}"
            );
        }
        return icons.GetOrAdd(recipe, icon);
    }

    /// <summary>
    /// Draws a picture, fitted into the middle of a box. A missing one gives one line in the log and a neutral
    /// stand-in.
    /// </summary>
    public void Draw(Brush brush, string name, SKRect box, Tint? ink = null, bool shadow = true, int depth = 0)
    {
        var (drawn, filling) = Split(Resolve(name));
        if (drawn.StartsWith("skin ", StringComparison.Ordinal) && Skin.Parse(drawn[5..], Palette, out _) is { } skin)
        {
            skin.Kind.Paint(brush, box, skin, WidgetState.Normal);
            return;
        }
        if (!drawings.TryGetValue(drawn, out var drawing))
        {
            var size = Math.Min(box.Width, box.Height);
            if (Icon(drawn) is { } icon)
                icon.Draw(brush, box.MidX, box.MidY, size, ink, shadow);
            else
                StandIn(brush, box.MidX, box.MidY, size);
            return;
        }
        var scale = Math.Min(box.Width / drawing.Size.Width, box.Height / drawing.Size.Height);
        var canvas = brush.Canvas;
        canvas.Save();
        canvas.Translate(box.MidX - drawing.Size.Width * scale / 2, box.MidY - drawing.Size.Height * scale / 2);
        canvas.Scale(scale);
        // Scenes end at their frame; single things may reach beyond it with outline and shadow.
        if (drawing.Origin == default)
            canvas.ClipRect(new(0, 0, drawing.Size.Width, drawing.Size.Height));
        canvas.Translate(drawing.Origin.X, drawing.Origin.Y);
        drawing.Draw(brush, this, filling, depth);
        canvas.Restore();
    }

    /// <summary>
    /// Draws a picture inside another drawing: with its origin at zero, or an icon 100 units large around zero.
    /// </summary>
    internal void DrawAtOrigin(Brush brush, string name, int depth)
    {
        var (drawn, filling) = Split(Resolve(name));
        if (drawings.TryGetValue(drawn, out var drawing))
            drawing.Draw(brush, this, filling, depth);
        else if (Icon(drawn) is { } icon)
            icon.Draw(brush, x: 0, y: 0, size: 100);
    }

    /// <summary>
    /// Draws an icon in one colour, as on buttons and empty slots. Any other picture gives the stand-in.
    /// </summary>
    public void Mark(Brush brush, string name, SKRect box, Tint tint, Tint? ink)
    {
        if (Icon(Resolve(name)) is { } icon)
            icon.Mark(brush, box.MidX, box.MidY, Math.Min(box.Width, box.Height), tint, ink);
        else
            StandIn(brush, box.MidX, box.MidY, Math.Min(box.Width, box.Height));
    }

    static void StandIn(Brush brush, float x, float y, float size)
    {
        var r = Brush.Box(x - size * .35f, y - size * .35f, size * .7f, size * .7f);
        brush.Fill(r, size * .16f, brush.Palette.Ramp("stone").Mid.Fade(.6f));
        brush.Fill(Brush.Inset(r, size * .03f), size * .14f, Brush.Line(Tint.White.Fade(.5f), size * .04f));
    }
}
