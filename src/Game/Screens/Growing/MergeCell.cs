using Engine;

namespace Game;

/// <summary>A piece or a pet in the list of a merge page, with the marks for picked, unfit and mergeable.</summary>
public abstract class MergeCell : Component
{
    public Element maskGo,
        selectedGo,
        onWearGo,
        redPointGo;

    protected MergePage? Page { get; private set; }

    public abstract int OnlyId { get; }
    protected abstract bool IsWorn { get; }

    /// <summary>The highest grade cannot be merged any further.</summary>
    protected abstract bool IsHighest { get; }

    protected void InitMerge(MergePage dlg)
    {
        Page = dlg;
        maskGo.Hide();
        selectedGo.Hide();
        onWearGo.Shown = IsWorn;
    }

    /// <summary>Darkens this cell when it is picked or cannot feed the first pick.</summary>
    public virtual void RefreshSelectInfo(List<int> selected)
    {
        var isTaken = selected.Contains(OnlyId);
        selectedGo.Shown = isTaken;
        maskGo.Shown = isTaken || selected.Count > 0 && !Page!.CanFeed(selected[0], OnlyId);
    }

    public void RefreshRedPoint(bool isShow) => redPointGo.Shown = isShow && Page!.CanMerge(OnlyId);

    public void SetSiblingIndex(int index) => Object.SiblingIndex = index;

    protected void Select()
    {
        if (Page == null || IsHighest)
            return;
        if (Page.CheckSelectId(OnlyId) is > 0 and var place)
            Page.OnCanelClick(place);
        else
            Page.OnSelectClick(OnlyId);
    }
}
