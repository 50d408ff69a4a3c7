using Engine;

namespace Game;

/// <summary>
/// The level page's offers and events, in a grid. With many of them the player can fold it to the first.
/// </summary>
public sealed class UIButtonStorageGroup : Component
{
    // The lower edge of a plate: with room for the clocks, and where there are none.
    const int ClockLip = 26,
        PlainLip = 10,
        Gap = 6; // between a plate and the row that hangs below it

    /// <summary>The grid's columns, and the number of buttons from which it can be folded.</summary>
    public int maxTuckNum = 5;
    public Column loadGroup;
    public Element tuckBtnGo,
        tuckSignGo,
        redPointGo,
        moreText,
        lessText;
    public Grid gridGroup;

    /// <summary>The ground, in two pieces, so that empty places hide nothing of the chapter's picture.</summary>
    public Element fullRowsPlate,
        lastRowPlate;

    [NonSerialized]
    List<UIButtonStorageItem>? items;

    [NonSerialized]
    bool isTuckOpen = true;

    List<UIButtonStorageItem> storgeList => items ??= [.. gridGroup.GetInChildren<UIButtonStorageItem>()];

    protected override void Created()
    {
        foreach (var (id, item) in storgeList.Index())
            item.InitIndex(id);
    }

    protected override void Enabled()
    {
        Hear(MainWindow.RedPoints, RefreshRedPoint);
        Refresh();
    }

    /// <summary>Finds out anew which buttons the account has, and lays them out.</summary>
    public void Refresh()
    {
        foreach (var item in storgeList)
            item.CheckButton();
        RefreshSwitch(isTuckOpen);
    }

    public void Btn_OnSelectClick() => RefreshSwitch(!isTuckOpen);

    public void RefreshSwitch(bool isOpen)
    {
        isTuckOpen = isOpen;
        tuckSignGo.Turn = isOpen ? 0 : 180;
        moreText.Shown = !isOpen;
        lessText.Shown = isOpen;
        OnRefreshButton();
        RefreshRedPoint();
    }

    void OnRefreshButton()
    {
        var available = storgeList.FindAll(item => item.GetShowState);
        tuckBtnGo.Shown = available.Count >= maxTuckNum;
        // Without its toggle a folded grid could never be opened again.
        var isOpen = isTuckOpen || !tuckBtnGo.Shown;
        var first = available is [var top, ..] ? top.indexId : -1;
        foreach (var item in storgeList)
            item.RealyShowButton(isOpen || item.indexId == first);

        LayOut(storgeList.FindAll(item => item.Object.Shown));
    }

    // A last row that is not full hangs below the lip of the others' plate, on a narrower one.
    void LayOut(List<UIButtonStorageItem> shown)
    {
        loadGroup.Shown = shown.Count > 0;
        gridGroup.Columns = Math.Clamp(shown.Count, 1, maxTuckNum);
        var hanging = shown.Count % gridGroup.Columns;
        var full = shown.SkipLast(hanging).ToList();
        var fullLip = LipBelow(full.TakeLast(gridGroup.Columns));
        var depth = fullLip + Gap;
        full.ForEach(item => item.Lower(0));
        foreach (var item in shown.TakeLast(hanging))
            item.Lower(depth);
        loadGroup.Padding = loadGroup.Padding with
        {
            Bottom = hanging > 0 ? depth + LipBelow(shown.TakeLast(hanging)) : fullLip,
        };
        lastRowPlate.Shown = hanging > 0;
        lastRowPlate.Margin = new(0, 0, (gridGroup.Columns - hanging) * gridGroup.Cell.X, 0);
        var below = loadGroup.Padding.Bottom - fullLip + gridGroup.Cell.Y + gridGroup.RowSpacing;
        fullRowsPlate.Margin = new(0, 0, 0, hanging > 0 ? below : 0);
    }

    static int LipBelow(IEnumerable<UIButtonStorageItem> row) => row.Any(item => item.HasClock) ? ClockLip : PlainLip;

    void RefreshRedPoint() => redPointGo.Shown = !isTuckOpen && storgeList.Exists(item => item.IsRed);
}
