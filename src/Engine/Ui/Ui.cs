using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The screen of one game: its root element, what is drawn in which order, and who gets the pointer.</summary>
public sealed partial class Ui
{
    /// <summary>The size of the portrait column, in canvas units.</summary>
    public const float Width = 750,
        Height = 1334;

    [ThreadStatic]
    static Ui? current;

    readonly List<Element> drawn = [];
    readonly List<(int Order, int Seen, Element Element)> raised = [];
    readonly List<IMoving> moving = [];
    bool wasCovered;

    /// <summary>The screen of the game on this thread. It throws when there is none.</summary>
    public static Ui Current =>
        current ?? throw new InvalidOperationException("No screen in this game: call Ui.Start first.");

    /// <summary>The screen of the game on this thread; null for a game without one.</summary>
    public static Ui? Find => current;

    /// <summary>The element on which all screens hang.</summary>
    public Element Root { get; }

    /// <summary>What elements draw on.</summary>
    public Canvas Canvas { get; }

    /// <summary>The named colours.</summary>
    public Palette Palette { get; }

    /// <summary>The named pictures.</summary>
    public Pictures Pictures { get; }

    /// <summary>The layouts from which screens are built.</summary>
    public Layouts Layouts { get; private set; } = null!;

    Ui(string content)
    {
        var log = World.Current.Log;
        var folder = Path.Combine(content, "pictures");
        Palette = new(Path.Combine(folder, "colours.txt"), log.Error);
        Pictures = new(folder, Palette, log.Once);
        Canvas = new(Palette, Pictures, new());
        Root = new("Ui") { Size = new(Width, Height) };
        rhythm = new(TopDrawnAt);
    }

    /// <summary>
    /// Begins the screen of the game that runs on this thread. Layouts find their classes in the given assemblies.
    /// </summary>
    public static Ui Start(string content, params Assembly[] scripts)
    {
        current = new(content);
        current.Layouts = new(current, Path.Combine(content, "screens"), [.. scripts, typeof(Ui).Assembly]);
        Singles.OnForget(() => current = null);
        World.Current.Keep(current.Root);
        World.Current.On(Phase.Input, current.HandleInput);
        World.Current.On(Phase.Layout, current.Arrange);
        Texts.Instance.LanguageChanged.Add(current.ChangeLanguage);
        return current;
    }

    /// <summary>Destroys all screens, as a change of scene does.</summary>
    public void Clear()
    {
        foreach (var screen in Root.Children.ToArray())
            screen.Destroy();
    }

    readonly Dictionary<string, Skin?> skins = [];

    /// <summary>
    /// The ground that these words describe, such as "plate white r27". The same words give the same object.
    /// </summary>
    public Skin? Skin(string text) => Skin(text, out _);

    /// <summary>The same, and says what is wrong with the words, if anything is.</summary>
    internal Skin? Skin(string text, out string? problem)
    {
        problem = null;
        if (skins.TryGetValue(text, out var skin))
            return skin;
        skin = Engine.Skin.Parse(text, Palette, out problem);
        if (problem == null)
            skins[text] = skin;
        return skin;
    }

    void ChangeLanguage()
    {
        Canvas.Faces.Script = Texts.Instance.Script;
        foreach (var label in Root.GetInChildren<Label>())
            label.LanguageChanged();
    }

    /// <summary>Moves something in every frame from now on, until it has come to rest.</summary>
    internal void Animate(IMoving thing)
    {
        if (!moving.Contains(thing))
            moving.Add(thing);
    }

    /// <summary>
    /// Moves what is animated and redoes every layout that is out of date. It runs before each drawing.
    /// </summary>
    public void Arrange()
    {
        // Buttons move under a covered game too.
        var seconds = Math.Min(World.Current.Clock.RawDelta, Clock.FrameLimit);
        for (var i = moving.Count - 1; i >= 0; i--)
            if (!moving[i].Move(seconds))
                moving.RemoveAt(i);
        Root.Arrange();
    }

    /// <summary>
    /// Draws all screens into a window of this size in pixels, with the portrait column in its middle. Without a window
    /// the calls draw nothing.
    /// </summary>
    public void Draw(float width, float height)
    {
        var scale = Math.Min(width / Width, height / Height);
        Collect();
        var cover = drawn.FindLastIndex(static element => element is { Covers: true, seen.Alpha: >= 1 });
        Canvas.HasNews |= wasCovered && cover < 0;
        wasCovered = cover >= 0;
        Canvas.Begin(new(width, height), scale);
        // What lies under a resting pointer changes too: cards slide in, dialogs close.
        if (hasMouse && !IsDown)
            Hovered = Handler<IPointed>(TopDrawnAt(Point)) as Element;
        var middle = new Vector2(width, height) / 2;
        foreach (var element in CollectionsMarshal.AsSpan(drawn)[Math.Max(cover, 0)..])
        {
            var seen = element.seen;
            if (seen.Alpha <= .002f)
                continue;
            Canvas.Place = seen.Place * new Matrix3x2(scale, 0, 0, -scale, middle.X, middle.Y);
            Canvas.Clip = new(
                middle.X + seen.Clip.X * scale,
                middle.Y - seen.Clip.W * scale,
                middle.X + seen.Clip.Z * scale,
                middle.Y - seen.Clip.Y * scale
            );
            Canvas.SoftEdge = seen.Soft * scale;
            Canvas.Alpha = seen.Alpha;
            Canvas.Grey = seen.Grey;
            Canvas.Lit = seen.Lit;
            element.Draw(Canvas);
        }
        if (HasSides)
            DrawSides(width, height, scale);
        Canvas.End();
    }

    /// <summary>
    /// Whether panels fill the window beside the column. Pictures of things that are longer than the screen switch it
    /// off.
    /// </summary>
    public bool HasSides { get; set; } = true;

    // A window of another shape shows the same column between quiet panels, so that nobody sees more of the battle than
    // others.
    void DrawSides(float width, float height, float scale)
    {
        var free = new Vector2(width / scale - Width, height / scale - Height) / 2;
        if (free.X < .5f && free.Y < .5f)
            return;
        Canvas.Alpha = 1;
        Canvas.Grey = false;
        Canvas.Lit = false;
        Canvas.SoftEdge = default;
        Canvas.Clip = new(0, 0, width, height);
        Canvas.Place = new(scale, 0, 0, scale, 0, 0);
        var side = Skin("sides")!;
        var edge = Palette["ink"];
        if (free.X >= .5f)
        {
            Canvas.Skin(side, 0, 0, free.X, height / scale);
            Canvas.Skin(side, free.X + Width, 0, free.X + 1, height / scale);
            Canvas.Box(free.X - 4, y: 0, width: 4, height / scale, edge);
            Canvas.Box(free.X + Width, y: 0, width: 4, height / scale, edge);
            return;
        }
        Canvas.Skin(side, 0, 0, width / scale, free.Y);
        Canvas.Skin(side, 0, free.Y + Height, width / scale, free.Y + 1);
    }

    /// <summary>
    /// What an element inherits from all above it. <c>Place</c> leads from its top left corner, y down, to the screen,
    /// y up.
    /// </summary>
    internal record struct Seen(
        Matrix3x2 Place,
        Vector4 Clip,
        float Alpha,
        Vector2 Soft,
        bool Grey,
        bool Lit = false,
        bool OnlySeen = false
    );

    // The painter's order: parents before children, elder before younger, raised sub-trees after all others by their
    // number.
    void Collect()
    {
        drawn.Clear();
        raised.Clear();
        // Panels may reach beyond the column only where the window does; a wide clip costs nothing.
        Walk(
            Root,
            new(Matrix3x2.Identity, new(-5000, -5000, 5000, 5000), Alpha: 1, Soft: default, Grey: false),
            Matrix3x2.Identity,
            order: null
        );
        for (var i = 0; i < raised.Count; i++)
        {
            var next = i;
            for (var k = i + 1; k < raised.Count; k++)
                if (
                    raised[k].Order < raised[next].Order
                    || raised[k].Order == raised[next].Order && raised[k].Seen < raised[next].Seen
                )
                    next = k;
            (raised[i], raised[next]) = (raised[next], raised[i]);
            var (order, _, element) = raised[i];
            Walk(element, element.seen, element.seen.Place, order);
        }
    }

    // Adds an element and all below it to the drawing order. "world" leads from the parent's pivot to the screen.
    void Walk(Element element, Seen above, Matrix3x2 world, int? order)
    {
        if (element.Order is { } own && own != order)
        {
            element.seen = above with { Place = world, OnlySeen = false };
            raised.Add((own, raised.Count, element));
            return;
        }
        var size = element.DrawnSize;
        var at = element.LocalPosition;
        var zoom = element.LocalScale;
        var swell = element.Swell;
        var turn = element.LocalRotation;
        var (cos, sin) = (1 - 2 * turn.Z * turn.Z, 2 * turn.Z * turn.W);
        world =
            new Matrix3x2(
                cos * zoom.X,
                sin * zoom.X,
                -sin * zoom.Y,
                cos * zoom.Y,
                at.X + element.Nudge.X,
                at.Y + element.Nudge.Y
            ) * world;
        if (swell != 1)
            world = Matrix3x2.CreateScale(swell, (new Vector2(.5f) - element.Pivot) * size) * world;
        var corner = new Matrix3x2(1, 0, 0, -1, -element.Pivot.X * size.X, (1 - element.Pivot.Y) * size.Y) * world;
        var seen = new Seen(
            corner,
            above.Clip,
            above.Alpha * element.Alpha,
            above.Soft,
            above.Grey || element.Grey,
            above.Lit || element.IsLit,
            above.OnlySeen || element.IsOnlySeen
        );
        element.seen = seen;
        drawn.Add(element);
        if (element.Clips)
        {
            var a = Vector2.Transform(default, corner);
            var b = Vector2.Transform(size, corner);
            var (min, max) = (Vector2.Min(a, b), Vector2.Max(a, b));
            seen.Clip = new(
                Math.Max(seen.Clip.X, min.X),
                Math.Max(seen.Clip.Y, min.Y),
                Math.Min(seen.Clip.Z, max.X),
                Math.Min(seen.Clip.W, max.Y)
            );
            seen.Soft = element.SoftEdges;
            if (seen.Clip.X >= seen.Clip.Z || seen.Clip.Y >= seen.Clip.W)
                return;
        }
        var shift = element.ChildShift;
        var inner = shift == default ? world : Matrix3x2.CreateTranslation(shift) * world;
        foreach (var child in element.children)
            if (child is Element { IsActive: true } next && !(seen.Clip.Z < 5000 && IsOutside(next, inner, seen.Clip)))
                Walk(next, seen, inner, order);
    }

    // Whether an element is scrolled out of sight, with some room for what reaches beyond its box.
    static bool IsOutside(Element element, Matrix3x2 world, Vector4 clip)
    {
        if (element.Order != null)
            return false;
        var at = Vector2.Transform(new(element.LocalPosition.X, element.LocalPosition.Y), world);
        var reach = element.DrawnSize.Length() + 60;
        return at.X + reach < clip.X || at.X - reach > clip.Z || at.Y + reach < clip.Y || at.Y - reach > clip.W;
    }
}
