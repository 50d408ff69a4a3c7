using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Where a painted picture lies on a page of the atlas, in the page's pixels. <c>Left</c> and <c>Top</c> lead from the
/// place at which it is drawn to its corner. <c>Sharpness</c> is the share of its real size at which it is painted.
/// </summary>
public readonly record struct Patch(
    int Page,
    int Life,
    float X,
    float Y,
    float Width,
    float Height,
    float Left,
    float Top,
    float Sharpness
)
{
    /// <summary>True for a picture with nothing in it, or one that is not painted yet.</summary>
    public bool IsNone => Width <= 0;
}

/// <summary>
/// Paints each plate, picture and letter once, at the window's real size, and remembers where it lies.
/// </summary>
public sealed class Atlas(IScreen screen) : IDisposable
{
    /// <summary>The width and height of a page, in pixels.</summary>
    public const int PageSize = 2048;

    /// <summary>The longest picture that a page can hold at its real size, in pixels.</summary>
    public const int Longest = PageSize - 2 * Gap;
    const int UsualPages = 10,
        ManyPages = 16,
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

    sealed record Job(int Texture, int X, int Y, int Width, int Height, float Sharpness, Action<SKCanvas> Draw)
    {
        /// <summary>
        /// Paints the picture with its clear gap all round. That covers what stood on the page before, which would show
        /// along the edges of a picture that is drawn smaller.
        /// </summary>
        public SKBitmap Paint()
        {
            // The colour order is said outright, since the platform's own differs.
            var bitmap = new SKBitmap(
                new SKImageInfo(Width + 2 * Gap, Height + 2 * Gap, SKColorType.Rgba8888, SKAlphaType.Premul)
            );
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            canvas.Translate(Gap, Gap);
            canvas.ClipRect(new(0, 0, Width, Height));
            canvas.Scale(Sharpness);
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

    /// <summary>What a painted ground or picture is found by: its name, its size in pixels and its look.</summary>
    public readonly record struct Key(
        string Name,
        int Width,
        int Height,
        WidgetState WidgetState = default,
        Tint? Mark = null,
        Tint? Ink = null
    );

    /// <summary>
    /// What a painted letter is found by. Its size, its outline and its shift to the right are in quarters of a pixel.
    /// </summary>
    public readonly record struct Letter(byte Face, ushort Glyph, ushort Size, ushort Line, bool Light, byte Quarter);

    /// <summary>True paints everything at once, however long that takes, as pictures of a screen need.</summary>
    public bool Unhurried { get; set; }

    /// <summary>How many pictures and letters have been painted.</summary>
    public int Count => patches.Count + letters.Count;

    /// <summary>
    /// Starts a frame's allowance of painting time. With <paramref name="atOnce"/>, or while the atlas is empty, there
    /// is no limit.
    /// </summary>
    public void BeginFrame(bool atOnce)
    {
        frame++;
        spent = default;
        // In a long sitting pages add up of which only a few letters are still shown. A new screen takes a moment anyway.
        if (atOnce && pages.Count > ManyPages)
            Forget();
        this.atOnce = atOnce || Count == 0;
    }

    /// <summary>The texture of a page.</summary>
    public int Texture(int page) => pages[page].Texture;

    /// <summary>Finds a painted picture. False when it was never painted, or its page has been emptied since.</summary>
    public bool Find(Key key, out Patch patch) => patches.TryGetValue(key, out patch) && Alive(patch);

    /// <summary>Finds a painted letter. False when it was never painted, or its page has been emptied since.</summary>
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
    /// Paints a picture of this size in pixels onto a page, and remembers it by its key. While a whole screen comes up,
    /// the painting waits for <see cref="Finish"/> and may be done on any thread. Soft light needs less sharpness than 1.
    /// </summary>
    public Patch Paint(
        Key key,
        int width,
        int height,
        float left,
        float top,
        Action<SKCanvas> draw,
        float sharpness = 1
    ) => patches[key] = Paint(width, height, left, top, draw, sharpness, mayWait: atOnce);

    /// <summary>Paints a letter of this size in pixels onto a page, and remembers it by its key.</summary>
    public Patch Paint(Letter key, int width, int height, float left, float top, Action<SKCanvas> draw) =>
        letters[key] = Paint(width, height, left, top, draw, sharpness: 1, mayWait: false);

    Patch Paint(int width, int height, float left, float top, Action<SKCanvas> draw, float sharpness, bool mayWait)
    {
        if (width <= 0 || height <= 0)
            return default;
        var started = Stopwatch.GetTimestamp();
        // What is longer than a page is painted smaller, as the grounds of large windows are.
        sharpness = Math.Min(sharpness, Longest / (float)Math.Max(width, height));
        width = Math.Min((int)MathF.Ceiling(width * sharpness), Longest);
        height = Math.Min((int)MathF.Ceiling(height * sharpness), Longest);
        var index = Place(width, height, out var x, out var y);
        var job = new Job(pages[index].Texture, x, y, width, height, sharpness, draw);
        if (mayWait)
            waiting.Add(job);
        else
            Upload(job, job.Paint());
        spent += Stopwatch.GetElapsedTime(started);
        return new(index, pages[index].Life, x, y, width, height, left * sharpness, top * sharpness, sharpness);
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
            screen.Upload(job.Texture, job.X - Gap, job.Y - Gap, painted.Width, painted.Height, painted.GetPixels());
    }

    int Place(int width, int height, out int x, out int y)
    {
        for (var i = 0; i < pages.Count; i++)
            if (Fits(pages[i], width, height, out x, out y))
                return i;
        // All pages are full: the one that was used longest ago is emptied. What stood on it is painted again when it is
        // wanted. A page that the open screen shows is never taken, or that screen would be painted anew in every frame.
        var at = 0;
        for (var i = 1; i < pages.Count; i++)
            if (pages[i].Used < pages[at].Used)
                at = i;
        if (pages.Count >= UsualPages && pages[at].Used < frame - 1)
            Empty(pages[at]);
        else
        {
            at = pages.Count;
            pages.Add(
                new()
                {
                    Texture = screen.NewPage(PageSize),
                    Used = frame,
                    X = Gap,
                    Y = Gap,
                }
            );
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
                y = 0;
                x = 0;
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

    /// <summary>
    /// Frees all pages, so that everything is painted anew, as in a window that has changed its size.
    /// </summary>
    public void Forget()
    {
        patches.Clear();
        letters.Clear();
        waiting.Clear();
        foreach (var page in pages)
            screen.DropPage(page.Texture);
        pages.Clear();
    }

    /// <summary>Frees the textures of all pages.</summary>
    public void Dispose() => Forget();
}
