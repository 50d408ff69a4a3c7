using Engine;

namespace Game;

/// <summary>A piece or a pet in the list of a merge page, with the marks for picked, unfit and mergeable.</summary>
public abstract class MergeCell : Component
{
    /// <summary>The marks for unfit or picked, picked, worn, and mergeable.</summary>
    public Element maskGo,
        selectedGo,
        onWearGo,
        redPointGo;

    protected MergePage? Page { get; private set; }

    /// <summary>The unique id of the piece or pet.</summary>
    public abstract int OnlyId { get; }
    protected abstract bool IsWorn { get; }

    /// <summary>The highest grade cannot be merged any further.</summary>
    protected abstract bool IsHighest { get; }

    /// <summary>Ties the cell to its page, with nothing picked.</summary>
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

    /// <summary>Shows the red point if that is allowed and the bag has material for this one.</summary>
    public void RefreshRedPoint(bool isShow) => redPointGo.Shown = isShow && Page!.CanMerge(OnlyId);

    /// <summary>Moves the cell to a place in the list, from 0.</summary>
    public void SetSiblingIndex(int index) => Object.SiblingIndex = index;

    /// <summary>Picks this cell, or drops it if it is picked.</summary>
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
