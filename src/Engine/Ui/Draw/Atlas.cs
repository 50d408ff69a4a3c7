using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Engine;

// A painted picture on one of the atlas pages, in pixels. Left and Top: from the place where it is drawn to its corner.
public readonly record struct Patch(
    int Page,
    int Life,
    float X,
    float Y,
    float Width,
    float Height,
    float Left,
    float Top
)
{
    public bool IsNone => Width <= 0;
}

// Paints each plate, picture and letter once, at the window's real size, and remembers where it lies.
public sealed class Atlas(IScreen screen) : IDisposable
{
    public const int PageSize = 2048;
    const int MostPages = 10,
        Gap = 2;
    static readonly TimeSpan perFrame = TimeSpan.FromMilliseconds(4);

    sealed class Page
    {
        public int Texture,
            Life,
            X,
            Y,
            Row;
        public long Used;
    }

    sealed record Job(int Texture, int X, int Y, int Width, int Height, Action<SKCanvas> Draw)
    {
        // With a clear pixel all round, its half of the gap: pages are never wiped.
        public SKBitmap Paint()
        {
            // The colour order is said outright, since the platform's own differs.
            var bitmap = new SKBitmap(new SKImageInfo(Width + 2, Height + 2, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            canvas.Translate(1, 1);
            canvas.ClipRect(new(0, 0, Width, Height));
            Draw(canvas);
            return bitmap;
        }
    }

    readonly List<Page> pages = [];
    readonly List<Job> waiting = [];
    readonly Dictionary<Key, Patch> patches = [];
    readonly Dictionary<Letter, Patch> letters = [];
    long frame;
    TimeSpan spent;
    bool atOnce;

    // A ground or picture by name, at a size in pixels.
    public readonly record struct Key(
        string Name,
        int Width,
        int Height,
        WidgetState WidgetState = default,
        Tint? Mark = null,
        Tint? Ink = null
    );

    // A letter of a face at a size in quarter pixels, with an outline of as many, so many quarters to the right.
    public readonly record struct Letter(byte Face, ushort Glyph, ushort Size, ushort Line, bool Light, byte Quarter);

    // Paint everything at once, however long it takes: for pictures of a screen.
    public bool Unhurried { get; set; }

    public int Count => patches.Count + letters.Count;

    // All at once in the first frame at a new size, however long it takes; later a little each frame.
    public void BeginFrame(bool atOnce)
    {
        frame++;
        spent = default;
        this.atOnce = atOnce || Count == 0;
    }

    public int Texture(int page) => pages[page].Texture;

    public bool Find(Key key, out Patch patch) => patches.TryGetValue(key, out patch) && Alive(patch);

    public bool Find(Letter key, out Patch patch) => letters.TryGetValue(key, out patch) && Alive(patch);

    bool Alive(Patch patch)
    {
        if (patch.IsNone)
            return true;
        var page = pages[patch.Page];
        if (page.Life != patch.Life)
            return false;
        page.Used = frame;
        return true;
    }

    /// <summary>Whether this frame can afford to paint something that could also wait for the next one.</summary>
    public bool HasTime => spent <= perFrame || Unhurried || atOnce;

    /// <summary>
    /// Where a whole screen comes up, the painting waits for <see cref="Finish"/> and is done on any thread.
    /// </summary>
    public Patch Paint(Key key, int width, int height, float left, float top, Action<SKCanvas> draw) =>
        patches[key] = Paint(width, height, left, top, draw, mayWait: atOnce);

    public Patch Paint(Letter key, int width, int height, float left, float top, Action<SKCanvas> draw) =>
        letters[key] = Paint(width, height, left, top, draw, mayWait: false);

    Patch Paint(int width, int height, float left, float top, Action<SKCanvas> draw, bool mayWait)
    {
        if (width <= 0 || height <= 0)
            return default;
        var started = Stopwatch.GetTimestamp();
        width = Math.Min(width, PageSize - 2 * Gap);
        height = Math.Min(height, PageSize - 2 * Gap);
        var index = Place(width, height, out var x, out var y);
        var job = new Job(pages[index].Texture, x, y, width, height, draw);
        if (mayWait)
            waiting.Add(job);
        else
            Upload(job, job.Paint());
        spent += Stopwatch.GetElapsedTime(started);
        return new(index, pages[index].Life, x, y, width, height, left, top);
    }

    /// <summary>Paints what waits, on all cores. Call before anything is drawn from the pages.</summary>
    public void Finish()
    {
        if (waiting.Count == 0)
            return;
        Job[] jobs = [.. waiting.OrderByDescending(job => job.Width * job.Height)];
        waiting.Clear();
        var painted = new SKBitmap[jobs.Length];
        var order = Partitioner.Create(Enumerable.Range(0, jobs.Length), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(order, i => painted[i] = jobs[i].Paint());
        foreach (var (job, bitmap) in jobs.Zip(painted))
            Upload(job, bitmap);
    }

    void Upload(Job job, SKBitmap painted)
    {
        using (painted)
            screen.Upload(job.Texture, job.X - 1, job.Y - 1, painted.Width, painted.Height, painted.GetPixels());
    }

    int Place(int width, int height, out int x, out int y)
    {
        for (var i = 0; i < pages.Count; i++)
            if (Fits(pages[i], width, height, out x, out y))
                return i;
        var at = pages.Count;
        if (at < MostPages)
            pages.Add(
                new()
                {
                    Texture = screen.NewPage(PageSize),
                    Used = frame,
                    X = Gap,
                    Y = Gap,
                }
            );
        else
        {
            // The page that was looked at longest ago starts anew; what stood on it is painted again when wanted.
            for (var i = at = 0; i < pages.Count; i++)
                if (pages[i].Used < pages[at].Used)
                    at = i;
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
            if (page.Y + page.Row + height + Gap > PageSize)
            {
                x = y = 0;
                return false;
            }
            page.X = Gap;
            page.Y = page.Y + page.Row;
            page.Row = 0;
        }
        (x, y) = (page.X, page.Y);
        if (page.Y + height + Gap > PageSize)
            return false;
        page.X += width + Gap;
        page.Row = Math.Max(page.Row, height + Gap);
        return true;
    }

    void Empty(Page page)
    {
        waiting.RemoveAll(job => job.Texture == page.Texture);
        page.Life++;
        page.X = Gap;
        page.Y = Gap;
        page.Row = 0;
        page.Used = frame;
    }

    // The window has another size: everything is painted anew.
    public void Forget()
    {
        patches.Clear();
        letters.Clear();
        foreach (var page in pages)
            Empty(page);
    }

    public void Dispose()
    {
        foreach (var page in pages)
            screen.DropPage(page.Texture);
        pages.Clear();
    }
}
