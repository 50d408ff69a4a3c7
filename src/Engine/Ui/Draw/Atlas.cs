using System.Diagnostics;
using SkiaSharp;

namespace Engine;

// A painted picture on one of the atlas pages, in pixels. Left and Top: from the place where it is drawn to its corner.
public readonly record struct Sprite(int Page, int Life, float X, float Y, float Width, float Height, float Left, float Top)
{
    public bool IsNone => Width <= 0;
}

// Paints each plate, picture and letter once, at the window's real size, and remembers where it lies.
public sealed class Atlas(IScreen screen) : IDisposable
{
    public const int PageSize = 2048;
    const int MostPages = 10, Gap = 2;
    static readonly TimeSpan perFrame = TimeSpan.FromMilliseconds(4);

    sealed class Page
    {
        public int Texture, Life, X, Y, Row;
        public long Used;
    }

    readonly List<Page> pages = [];
    readonly Dictionary<Key, Sprite> sprites = [];
    readonly Dictionary<Letter, Sprite> letters = [];
    long frame;
    TimeSpan spent;

    // A ground or picture by name, at a size in pixels.
    public readonly record struct Key(string Name, int Width, int Height, Look Look = default, Tint? Mark = null, Tint? Ink = null);

    // A letter of a face at a size in quarter pixels, with an outline of as many.
    public readonly record struct Letter(byte Face, ushort Glyph, ushort Size, ushort Line, bool Light);

    // Paint everything at once, however long it takes: for pictures of a screen.
    public bool Unhurried { get; set; }

    // Something could not be painted within this frame's time and comes with the next.
    public bool Behind { get; private set; }

    public int Count => sprites.Count + letters.Count;

    public void BeginFrame()
    {
        frame++;
        (spent, Behind) = (default, false);
    }

    public int Texture(int page) => pages[page].Texture;

    public bool Find(Key key, out Sprite sprite) => sprites.TryGetValue(key, out sprite) && Alive(sprite);
    public bool Find(Letter key, out Sprite sprite) => letters.TryGetValue(key, out sprite) && Alive(sprite);

    bool Alive(Sprite sprite)
    {
        if (sprite.IsNone) return true;
        var page = pages[sprite.Page];
        if (page.Life != sprite.Life) return false;
        page.Used = frame;
        return true;
    }

    public Sprite Paint(Key key, int width, int height, float left, float top, Action<SKCanvas> draw) =>
        Paint(width, height, left, top, draw) is { } sprite ? sprites[key] = sprite : default;

    public Sprite Paint(Letter key, int width, int height, float left, float top, Action<SKCanvas> draw) =>
        Paint(width, height, left, top, draw) is { } sprite ? letters[key] = sprite : default;

    // Null when this frame has no time left.
    Sprite? Paint(int width, int height, float left, float top, Action<SKCanvas> draw)
    {
        if (width <= 0 || height <= 0) return default(Sprite);
        if (spent > perFrame && !Unhurried) { Behind = true; return null; }
        var started = Stopwatch.GetTimestamp();
        (width, height) = (Math.Min(width, PageSize - 2 * Gap), Math.Min(height, PageSize - 2 * Gap));
        var index = Place(width, height, out var x, out var y);
        // The colour order is said outright, since the platform's own differs.
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap)) draw(canvas);
        screen.Upload(pages[index].Texture, x, y, width, height, bitmap.GetPixels());
        spent += Stopwatch.GetElapsedTime(started);
        return new(index, pages[index].Life, x, y, width, height, left, top);
    }

    int Place(int width, int height, out int x, out int y)
    {
        for (var i = 0; i < pages.Count; i++)
            if (Fits(pages[i], width, height, out x, out y)) return i;
        var at = pages.Count;
        if (at < MostPages) pages.Add(new() { Texture = screen.NewPage(PageSize), Used = frame, X = Gap, Y = Gap });
        else
        {
            // The page that was looked at longest ago starts anew; what stood on it is painted again when wanted.
            for (var i = at = 0; i < pages.Count; i++)
                if (pages[i].Used < pages[at].Used) at = i;
            Empty(pages[at]);
        }
        Fits(pages[at], width, height, out x, out y);
        return at;
    }

    // Rows from the top, each as high as its highest picture.
    static bool Fits(Page page, int width, int height, out int x, out int y)
    {
        if (page.X + width + Gap > PageSize)
        {
            if (page.Y + page.Row + height + Gap > PageSize) { x = y = 0; return false; }
            (page.X, page.Y, page.Row) = (Gap, page.Y + page.Row, 0);
        }
        (x, y) = (page.X, page.Y);
        if (page.Y + height + Gap > PageSize) return false;
        page.X += width + Gap;
        page.Row = Math.Max(page.Row, height + Gap);
        return true;
    }

    void Empty(Page page)
    {
        page.Life++;
        (page.X, page.Y, page.Row, page.Used) = (Gap, Gap, 0, frame);
        screen.Clear(page.Texture, PageSize);
    }

    // The window has another size: everything is painted anew.
    public void Forget()
    {
        sprites.Clear();
        letters.Clear();
        foreach (var page in pages) Empty(page);
    }

    public void Dispose()
    {
        foreach (var page in pages) screen.DropPage(page.Texture);
        pages.Clear();
    }
}
