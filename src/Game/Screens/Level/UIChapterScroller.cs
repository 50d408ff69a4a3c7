using Engine;

namespace Game;

// Snaps a horizontal scroll view to whole pages.
public sealed class UIChapterScroller : Component
{
    public float smooting = 4,
        sensitivity = .5f;

    public Action<int>? OnPageChanged;
    public Action<float, List<float>>? OnScrollValueChange;

    [NonSerialized]
    public int currentPageIndex = -1;

    [NonSerialized]
    List<float>? posList;

    [NonSerialized]
    bool isDrag,
        stopMove = true;

    [NonSerialized]
    float targethorizontal,
        startTime,
        startDragHorizontal;

    ScrollView rect => (ScrollView)Object;
    float Position
    {
        get => rect.Share.X;
        set => rect.Share = new(value, 0);
    }

    // Evenly from 0 to 1; the hidden template is no page.
    List<float> Positions
    {
        get
        {
            if (posList is { Count: > 0 })
                return posList;
            var pages = rect.Contents?.Children.Count(child => child.Shown) ?? 0;
            return posList = [.. Enumerable.Range(0, pages).Select(i => pages > 1 ? i / (pages - 1f) : 0)];
        }
    }

    // Pages came or went.
    public void Recount() => posList = null;

    protected override void Created()
    {
        rect.Moved += () => OnScrollValueChange?.Invoke(Position, Positions);
        rect.DragBegan += () =>
        {
            isDrag = true;
            startDragHorizontal = Position;
        };
        rect.DragEnded += EndDrag;
    }

    void EndDrag()
    {
        rect.Stop();
        isDrag = false;
        var target = Math.Clamp(Position + (Position - startDragHorizontal) * sensitivity, 0, 1);
        GlideTo(Enumerable.Range(0, Positions.Count).MinBy(i => MathF.Abs(Positions[i] - target)));
    }

    public void GlideTo(int index)
    {
        if (index < 0 || index >= Positions.Count)
            return;
        startTime = 0;
        stopMove = false;
        targethorizontal = Positions[index];
        SetPageIndex(index);
    }

    // At once.
    public void PageTo(int index)
    {
        if (index < 0 || index >= Positions.Count)
            return;
        stopMove = true;
        Position = Positions[index];
        SetPageIndex(index);
        OnScrollValueChange?.Invoke(Position, Positions);
    }

    public void SetPageIndex(int index)
    {
        if (currentPageIndex == index)
            return;
        currentPageIndex = index;
        OnPageChanged?.Invoke(index);
    }

    // A card is smaller and fainter the further it is from the middle.
    public static void Recede(Element card, float distance)
    {
        var c = Math.Min(MathF.Abs(distance), 1);
        card.Alpha = (1 - c) * .5f + .5f;
        card.Zoom = (1 - c) * .25f + .75f;
    }

    protected override void Frame()
    {
        if (isDrag || stopMove)
            return;
        startTime += Clock.Delta;
        var share = Math.Min(startTime * smooting, 1);
        Position += (targethorizontal - Position) * share;
        stopMove = share == 1;
    }
}
